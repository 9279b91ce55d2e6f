using System.IO;

namespace Gildenrow;

/// <summary>The single file of older builds, which kept the account and the one game in the same object. Converted once.</summary>
sealed class LegacySave
{
    const string AccountNode = "userData";

    static readonly string[] AccountKeys =
    [
        "musicOn", "sfxOn", "dazeVodazTestGroup", "dazeVodazTestName",
        "lastScreenID", "limitAppEventUsage", "rateGameReminder", "claimedCreditIDs",
    ];

    // The old end of the ad bonus is read, and moved to universal time, by the progression itself.
    static readonly string[] ProgressKeys =
    [
        "isFirstStart", "cash", "liquors", "season", "cashCrateLevel", "lastCrateCollectTime", "secondsSinceLastTimerTrunk",
        "easyGoalState", "mediumGoalState", "hardGoalState", "cashEarnedSinceAscension", "lifeTimeCashEarned", "adBonusEndTime",
        "liquorAdAvailableTime", "cashWhileAway", "tradeState", "finaleBossState", "storeState", "notificationState",
        "highestCharacterLevel", "cards", "didPurchaseFirstTimeBuyerPack", "businesses", "characters",
    ];

    static string path => Path.Combine(Machine.dataFolder, "localDataStore.json");

    public GSObject? Convert()
    {
        if (!File.Exists(path))
            return null;

        try
        {
            var file = JsonData.Parse(File.ReadAllText(path));
            var old = new JSONParser().RootDeserialize(file);
            if ((old?.data.GetValueOrDefault("user") as GSObject)?.data.GetValueOrDefault(AccountNode) is not GSObject account)
                return null;
            if (!IsSigned(file["user"]))
            {
                Debug.LogError("Local save file has been tampered with.");
                return null;
            }

            var root = new GSObject();
            root.data["user"] = MakeUser(account);
            root.data["progress"] = MakeProgress(account, old!.data.GetValueOrDefault(GenericStore.LAST_MODIFIED));
            return root;
        }
        catch (Exception exception)
        {
            Debug.LogException(exception);
            return null;
        }
    }

    static bool IsSigned(JsonData user) =>
        user.ContainsKey("signature") && new SaveSigner(Machine.dataFolder).FitsLegacy(user[AccountNode], user["signature"].ToString());

    /// <summary>
    /// Call only once the new files exist. The old file is renamed, or its outdated progress could be loaded again one day.
    /// </summary>
    public void Retire()
    {
        if (File.Exists(path))
            File.Move(path, path + ".converted", overwrite: true);
    }

    public void Clear() => SafeFile.DeleteAll(path);

    static User MakeUser(GSObject old)
    {
        var user = new User { isNew = false };
        Copy(old, user.userData, AccountKeys);
        user.userData.AddHardCurrency(old.GetProperty(0.0, "dazeVodaz"));
        return user;
    }

    static UserProgressData MakeProgress(GSObject old, object? lastModified)
    {
        var progress = new UserProgressData();
        Copy(old, progress, ProgressKeys);
        if (lastModified is DateTime time)
            progress.lastActiveTime = time;
        progress.Clean();
        return progress;
    }

    static void Copy(GSObject from, GSObject to, string[] keys)
    {
        foreach (var key in keys.Where(from.data.ContainsKey))
            to.data[key] = from.data[key];
    }
}
