/*
 * Turns replies of the backend into buckets, players and user names, and guards the feature
 * switches of the bucket boards. TryGetBucket is the entry for an answered call: it turns a
 * refusal or an unreadable reply into an error, and otherwise passes the reply to GetBucketData,
 * which reads the players one by one. Refusals also write to the shared FeatureSettings, so one
 * failed call can change what isBoardShown and isBoardEnabled say everywhere.
 */
using System.Diagnostics.CodeAnalysis;

namespace Gildenrow;

/// <summary>Reads the server's buckets, live and final alike.</summary>
public static class GlobalLeaderboardServiceUtils
{
    public const string BUCKET_ID_KEY = "bucketId", BUCKET_DATA_KEY = "bucketData", BUCKET_SIZE = "maxBucketSize", NAME_KEY = "name",
        EXTERNAL_NAME_KEY = "externalName", LIFETIME_CASH_KEY = "lifeTimeCashEarned", CASH_PER_SECOND_KEY = "cashPerSecond",
        AD_BONUS_TIME_KEY = "adBonusEndTime", AD_BONUS_VALUE_KEY = "adBonusValue", UPDATED_KEY = "updatedAt", USERNAME_KEY = "username",
        DATETICKS_KEY = "~dateTicks", EVENT_ID_KEY = "eventId", EVENT_STARTDATE_KEY = "eventStartDate", EVENT_ENDDATE_KEY = "eventEndDate",
        AVATAR_URL_KEY = "avatarUrl", UID_KEY = "uid";

    /// <summary>The server may have switched the bucket boards off, or only their display.</summary>
    public static bool isBoardShown => isBoardEnabled && features.GetFeature(FeatureSettings.Feature.NonFriendLeaderboardShow);
    /// <summary>
    /// Enough by itself for seating the player; showing the board needs the second switch as well.
    /// </summary>
    public static bool isBoardEnabled => features.GetFeature(FeatureSettings.Feature.NonFriendLeaderboardEnabled);

    static FeatureSettings features => FeatureSettings.instance;

    /// <summary>Throws when a key of the bucket itself is missing. A player who can't be read is skipped.</summary>
    public static BucketData GetBucketData(JsonData reply)
    {
        // Read before the check for the players, so a reply lacking one of these keys throws even
        // if it has no players either.
        var (id, size, eventId) = ((int)reply[BUCKET_ID_KEY], (int)reply[BUCKET_SIZE], (string)reply[EVENT_ID_KEY]);
        var (start, end) = (Date(reply[EVENT_STARTDATE_KEY]), Date(reply[EVENT_ENDDATE_KEY]));
        // This one key may be missing without an exception. The result is the default bucket, with
        // id 0 and no players, and TryGetBucket returns true for it.
        if (!reply.ContainsKey(BUCKET_DATA_KEY))
            return default;
        var players = new List<BucketPlayerData>();
        foreach (var element in reply[BUCKET_DATA_KEY].elements)
        {
            // Inside the loop, so that one bad element costs one player: of 50 elements with one
            // unreadable, 49 remain.
            try
            {
                players.Add(GetPlayerData(element));
            }
            catch (Exception failure)
            {
                Log.Warning($"Error parsing leaderboardResults player. Continue parsing. {failure}");
            }
        }
        return new(id, players, eventId, start, end) { MaxBucketSize = size };
    }

    /// <summary>The bucket of an answered call, or what went wrong. A refusal may switch the boards off.</summary>
    public static bool TryGetBucket(Awaited<JsonData, BackendError> call, string errorMessage, out BucketData bucket,
        [NotNullWhen(false)] out LeaderboardServiceError? error)
    {
        (bucket, error) = (default, null);
        if (call.error is { } refusal)
        {
            // A dry run hides the board but leaves it enabled, so players still get their seats.
            // The killed feature below turns off both, because isBoardShown includes
            // isBoardEnabled.
            if (refusal.type == BackendError.BackendErrorTypeKey.FEATURE_DRYRUN)
                features.SetFeature(FeatureSettings.Feature.NonFriendLeaderboardShow, false);
            if (refusal.type == BackendError.BackendErrorTypeKey.FEATURE_KILLED)
                features.SetFeature(FeatureSettings.Feature.NonFriendLeaderboardEnabled, false);
            error = new(refusal, errorMessage);
            return false;
        }
        try
        {
            // Missing keys and failed casts surface here as exceptions, so callers need no try of
            // their own.
            bucket = GetBucketData(call.value);
            return true;
        }
        catch (Exception failure)
        {
            error = new(failure, errorMessage);
            return false;
        }
    }

    /// <summary>
    /// The external name may be absent or null and becomes empty, and a null ad bonus becomes 0.
    /// The key of the ad bonus must still be there, like the remaining ones; otherwise this throws
    /// and GetBucketData skips the player.
    /// </summary>
    static BucketPlayerData GetPlayerData(JsonData player) => new((string)player[NAME_KEY],
        player.ContainsKey(EXTERNAL_NAME_KEY) && player[EXTERNAL_NAME_KEY].IsInitialized() ? player[EXTERNAL_NAME_KEY].ToString() : "",
        (double)player[CASH_PER_SECOND_KEY], (double)player[LIFETIME_CASH_KEY], Date(player[UPDATED_KEY]), Date(player[AD_BONUS_TIME_KEY]),
        player[AD_BONUS_VALUE_KEY].IsInitialized() ? (int)player[AD_BONUS_VALUE_KEY] : 0, (string)player[AVATAR_URL_KEY],
        player[UID_KEY].ToString());

    /// <summary>
    /// The server wraps a date in an object with .NET ticks, of which 10,000,000 make a second,
    /// counted as UTC.
    /// </summary>
    static DateTime Date(JsonData date) => new((long)date[DATETICKS_KEY], DateTimeKind.Utc);

    /// <summary>
    /// A reply without a username is no error: the name is null, which ActiveGlobalPlayer shows as
    /// empty.
    /// </summary>
    public static GlobalUserData GetGlobalUser(JsonData reply) => new(reply.TryGetString(out var name, USERNAME_KEY) ? name : null);

    public static void RequestGlobalUser(Action<GlobalUserData> onComplete, Action<LeaderboardServiceError> onError) =>
        BackendServiceCallManager.instance.GetUsername(reply => onComplete(GetGlobalUser(reply)),
            error => onError(new(error, "Error retrieving username from backend.")));

    /// <summary>
    /// Numbers fall while earnings rise: a count of 3 gives #3 with 0, #2 with 100 and #1 with 200.
    /// A count of zero or less gives an empty list.
    /// </summary>
    public static List<BucketPlayerData> GenerateFakePlayers(int count) => [.. Enumerable.Range(0, Math.Max(0, count))
        .Select(index => new BucketPlayerData($"Fake Player #{count - index}", "", 0, 100 * index, default, default, 0, "", "0"))];
}
