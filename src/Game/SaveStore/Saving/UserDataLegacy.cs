using System.Globalization;

namespace Gildenrow;

/// <summary>Makes the account and the permanent progression out of the one object that older builds saved.</summary>
sealed class UserDataLegacy(GSObject old)
{
    static readonly string[] AccountKeys =
    [
        "musicOn", "sfxOn", "dazeVodazTestGroup", "dazeVodazTestName",
        "lastScreenID", "limitAppEventUsage", "rateGameReminder", "claimedCreditIDs",
    ];

    // The old end of the ad bonus is read, and moved to universal time, by the progression itself.
    static readonly string[] ProgressKeys =
    [
        "isFirstStart", "cash", "liquors", "season", "cashCrateLevel", "secondsSinceLastTimerTrunk",
        "easyGoalState", "mediumGoalState", "hardGoalState", "cashEarnedSinceAscension", "lifeTimeCashEarned", "adBonusEndTime",
        "liquorAdAvailableTime", "cashWhileAway", "tradeState", "finaleBossState", "storeState", "notificationState",
        "highestCharacterLevel", "cards", "didPurchaseFirstTimeBuyerPack", "businesses", "characters",
    ];

    public DateTime lastModifiedTime { get; set; }

    /// <returns>None when the root is no save of an older build.</returns>
    public static UserDataLegacy? In(GSObject? root)
    {
        if ((root?.data.GetValueOrDefault("user") as GSObject)?.data.GetValueOrDefault("userData") is not GSObject account)
            return null;

        return new(account)
        {
            lastModifiedTime = root.data.GetValueOrDefault(GenericStore.LAST_MODIFIED) switch
            {
                DateTime time => time,
                string text when DateTime.TryParse(text, CultureInfo.InvariantCulture, out var time) => time,
                _ => DateTime.MinValue,
            },
        };
    }

    public User GenerateUser()
    {
        var user = new User { isNew = false };
        Copy(AccountKeys, user.userData);
        user.userData.AddHardCurrency(old.GetProperty(0.0, "dazeVodaz"));
        return user;
    }

    public UserProgressData GeneratePermanentProgressData()
    {
        // Setting the time of the last trunk also counts the seconds since then, which the old count replaces.
        var progress = new UserProgressData
        {
            lastActiveTime = lastModifiedTime,
            lastCrateCollectTime = UnixTimerService.ConvertTime(old.GetProperty(DateTime.MinValue, "lastCrateCollectTime"), false),
        };
        Copy(ProgressKeys, progress);
        progress.Clean();
        return progress;
    }

    void Copy(string[] keys, GSObject to)
    {
        foreach (var key in keys.Where(old.data.ContainsKey))
            to.data[key] = old.data[key];
    }
}
