/*
 * Runs the repeaters without a ticking timer: only the start date is stored, and remaining time,
 * progress and readiness are worked out from it, the level and the current time whenever they are
 * asked for. A collection goes from TryCollectFromRepeater through the server check to
 * InternalTryCollectFromRepeater, which tests readiness, and on to ForceCollectFromRepeater, which
 * gives the reward and starts the next cycle. Changes are announced by static events, raised
 * through Tell.
 */
namespace Gildenrow;

public enum RepeaterCollectResult { Success, ClockError, ConnectionError, Cooldown }

public delegate void RepeaterCollectHandler(RepeaterData repeaterData, double rewardQuantity);
public delegate void RepeaterCollectAttemptHandler(RepeaterData repeaterData, RepeaterCollectResult result);

/// <summary>The timers of the repeaters, and how they are collected from.</summary>
public static partial class RepeaterUtilities
{
    public static event RepeaterCollectHandler? onRepeaterCollected;
    /// <summary>
    /// Raised for refused and failed attempts as well as for successful ones; onRepeaterCollected
    /// follows only when there was a reward.
    /// </summary>
    public static event RepeaterCollectAttemptHandler? onRepeatedCollectAttempt;
    public static event Action<RepeaterData>? onRepeaterTimeUpdated;
    public static event Action<RepeaterData>? onRepeaterStarted;

    /// <summary>While the tutorial waits for the first collection, it works without a server, and without complaints.</summary>
    public static bool forceCollectFromRepeaterIfConnectionErrors;
    /// <summary>
    /// Read when a collection is tried, so a later change doesn't affect a check already under way.
    /// </summary>
    public static bool showCollectFromRepeaterErrors = true;

    /// <summary>
    /// Falls back to Clock while there is no timer service.
    /// </summary>
    static DateTime utcNow => TimerService.instance?.utcNow ?? Clock.utcNow;

    public static bool IsCharacterRepeater(AbstractCharacterData? characterData) => characterData is RepeaterData;

    /// <summary>
    /// Null without a user, progress or such a repeater; the timer methods then take it as not
    /// started and at level 0.
    /// </summary>
    public static Repeater? GetRepeater(RepeaterData repeaterData, UserData.Content contentMode) =>
        UserData.current?.GetUserProgressDataFromContent(contentMode)
            ?.GetUpgradeableFromData(UpgradeableType.Repeater, repeaterData) as Repeater;

    public static bool IsRepeaterStarted(RepeaterData repeaterData, UserData.Content contentMode) =>
        GetRepeaterStartTimeUtc(repeaterData, contentMode) != DateTime.MinValue;

    public static DateTime GetRepeaterStartTimeUtc(RepeaterData repeaterData, UserData.Content contentMode) =>
        GetRepeater(repeaterData, contentMode)?.startTimeUtc ?? DateTime.MinValue;

    /// <summary>
    /// An hour at a multiplier of 1.5 becomes 40 minutes, rounded to whole milliseconds. Below
    /// level 1 the base time holds undivided.
    /// </summary>
    public static TimeSpan GetRepeaterTotalTime(RepeaterData repeaterData, int level) =>
        level < 1 ? repeaterData.baseCollectTime
            : TimeSpan.FromMilliseconds(
                Math.Round(repeaterData.baseCollectTime.TotalMilliseconds / repeaterData.GetTimerReductionMultiplier(level)));

    public static TimeSpan GetRepeaterTotalTime(RepeaterData repeaterData, UserData.Content contentMode) =>
        GetRepeaterTotalTime(repeaterData, GetRepeater(repeaterData, contentMode)?.level ?? 0);

    /// <summary>
    /// For a repeater that isn't started this is a date long past, so check IsRepeaterStarted
    /// first, as GetRepeaterRemainingTime does.
    /// </summary>
    public static DateTime GetRepeaterCompleteTimeUtc(RepeaterData repeaterData, UserData.Content contentMode) =>
        GetRepeaterStartTimeUtc(repeaterData, contentMode) + GetRepeaterTotalTime(repeaterData, contentMode);

    /// <summary>The minimum time span while it isn't started: not zero, that would be ready.</summary>
    public static TimeSpan GetRepeaterRemainingTime(RepeaterData repeaterData, UserData.Content contentMode) =>
        IsRepeaterStarted(repeaterData, contentMode) ? GetRepeaterCompleteTimeUtc(repeaterData, contentMode) - utcNow : TimeSpan.MinValue;

    /// <summary>
    /// A fraction, not a percentage: with 150 of 600 seconds left it is 0.75. It isn't clamped, so
    /// 60 seconds after the end it is 1.1, and it has a meaning only for a started repeater.
    /// </summary>
    public static double GetRepeaterCompletePercent(RepeaterData repeaterData, UserData.Content contentMode)
    {
        var total = GetRepeaterTotalTime(repeaterData, contentMode).TotalSeconds;
        return (total - GetRepeaterRemainingTime(repeaterData, contentMode).TotalSeconds) / total;
    }

    /// <summary>
    /// The first check is needed because the minimum time span of a resting repeater is below zero
    /// too.
    /// </summary>
    public static bool IsRepeaterReadyToCollect(RepeaterData repeaterData, UserData.Content contentMode) =>
        IsRepeaterStarted(repeaterData, contentMode) && GetRepeaterRemainingTime(repeaterData, contentMode) <= TimeSpan.Zero;

    public static void StartRepeater(Repeater repeater)
    {
        // The date is written before the listeners are told, so they see the new cycle.
        repeater.startTimeUtc = utcNow;
        Tell(() => onRepeaterStarted?.Invoke(repeater.repeaterData!));
    }

    /// <summary>Starts a repeater that has never run: its first cycle begins when the player first sees it.</summary>
    public static void StartIfResting(Repeater repeater)
    {
        if (repeater.startTimeUtc == DateTime.MinValue)
            StartRepeater(repeater);
    }

    /// <summary>
    /// Negative seconds move the start back and bring the end closer. No event is raised, and the
    /// repeater must have been started, since the minimum date can't go any further back.
    /// </summary>
    public static void AdjustRepeaterStartTime(Repeater repeater, int seconds) =>
        repeater.startTimeUtc = repeater.startTimeUtc.AddSeconds(seconds);

    /// <summary>
    /// Also works on a repeater that has never run, since AddTimeToRepeaterCollectProgress starts
    /// it. One that is ready is left alone.
    /// </summary>
    public static void ForceRepeaterReadyToCollect(RepeaterData repeaterData, UserData.Content contentMode)
    {
        if (!IsRepeaterReadyToCollect(repeaterData, contentMode))
            AddTimeToRepeaterCollectProgress(repeaterData, contentMode, (int)GetRepeaterTotalTime(repeaterData, contentMode).TotalSeconds);
    }

    /// <summary>The repeater then has exactly this progress.</summary>
    public static void AddTimeToRepeaterCollectProgress(RepeaterData repeaterData, UserData.Content contentMode, int secondsToAdd)
    {
        if (GetRepeater(repeaterData, contentMode) is not { } repeater)
            return;
        // Starting afresh discards the old progress: of 600 seconds, adding 150 leaves 450
        // whatever was left before. Listeners to onRepeaterStarted are called before the shift,
        // those to onRepeaterTimeUpdated after it.
        StartRepeater(repeater);
        AdjustRepeaterStartTime(repeater, -secondsToAdd);
        Tell(() => onRepeaterTimeUpdated?.Invoke(repeaterData));
    }

    public static void SimulateTime(int seconds)
    {
        foreach (var repeater in UserData.current?.repeaters ?? [])
        {
            // Resting repeaters are skipped, because their minimum date can't be moved back.
            if (repeater.repeaterData is not { } data || !IsRepeaterStarted(data, UserDataService.instance.contentMode))
                continue;
            AdjustRepeaterStartTime(repeater, -seconds);
            Tell(() => onRepeaterTimeUpdated?.Invoke(data));
        }
    }

    public static void TryCollectFromRepeater(
        RepeaterData repeaterData, UserData.Content contentMode, ILootSequenceOwner lootSequenceOwner) =>
        ServerSyncChecker.DoCallbackIfSynced(
            () => InternalTryCollectFromRepeater(repeaterData, contentMode, lootSequenceOwner),
            error =>
            {
                // The failure is reported even if the collection is then forced, so listeners may
                // hear of a success right after it.
                Tell(() => onRepeatedCollectAttempt?.Invoke(repeaterData, error == ServerSyncResult.ClockError
                    ? RepeaterCollectResult.ClockError : RepeaterCollectResult.ConnectionError));
                // This way skips the readiness check: the reward comes even if the cycle hasn't
                // ended.
                if (forceCollectFromRepeaterIfConnectionErrors)
                    ForceCollectFromRepeater(repeaterData, contentMode, lootSequenceOwner);
            },
            showCollectFromRepeaterErrors);

    public static void InternalTryCollectFromRepeater(
        RepeaterData repeaterData, UserData.Content contentMode, ILootSequenceOwner lootSequenceOwner)
    {
        // Judged when the server's answer is in, not when the player tapped, so a cycle that ends
        // in between counts as ready.
        if (IsRepeaterReadyToCollect(repeaterData, contentMode))
            ForceCollectFromRepeater(repeaterData, contentMode, lootSequenceOwner);
        else
            Tell(() => onRepeatedCollectAttempt?.Invoke(repeaterData, RepeaterCollectResult.Cooldown));
    }

    /// <summary>The next cycle begins now; time that passed since the last one ended is lost.</summary>
    /// <param name="lootSequenceOwner">Where the reward is shown; none gives it without a show.</param>
    public static void ForceCollectFromRepeater(
        RepeaterData repeaterData, UserData.Content contentMode, ILootSequenceOwner? lootSequenceOwner)
    {
        // Who has crossed over before the server's answer finds it ready on the way back: its reward would fill the other content's purse.
        if (contentMode != UserDataService.instance.contentMode || GetRepeater(repeaterData, contentMode) is not { } repeater)
            return;
        // Without a reward neither event is raised, but the next cycle still starts below.
        if (GetRepeaterReward(repeaterData, repeater.level)?.GenerateReward() is { } item)
        {
            // The server's answer to a collect may come after the player has left the map.
            if (lootSequenceOwner is not { canShowLoot: true })
                item.RewardPlayer(item.GenerateRewardItemQuantity(), "Repeater", repeaterData.GetDataName());
            else
                LootService.instance.PlayLootSequence(lootSequenceOwner, [item], false);
            // Told separately, so a listener failing on the attempt doesn't keep
            // onRepeaterCollected from being raised.
            Tell(() => onRepeatedCollectAttempt?.Invoke(repeaterData, RepeaterCollectResult.Success));
            Tell(() => onRepeaterCollected?.Invoke(repeaterData, item.generatedQuantity));
        }
        StartRepeater(repeater);
    }

    // A listener that fails must not keep the player from the reward or the next cycle.
    static void Tell(Action raise)
    {
        // Guards the event as a whole: listeners after the one that threw are not called, but the
        // method that raised it goes on.
        try
        {
            raise();
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
        }
    }
}
