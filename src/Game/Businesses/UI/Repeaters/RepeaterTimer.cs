/*
 * Feeds the capsule of a repeater with its time, reward and level, and reports when the cycle is
 * over. Setup stores the data, listens to the shared repeater events and asks TimerService for a
 * trigger at the end of the cycle; started or changed times move that trigger. The overrides
 * supply MapItemTimer with values read afresh from RepeaterUtilities, while RefreshEachFrame keeps
 * the countdown and cash rewards up to date. Cleanup cancels the trigger and clears the data,
 * after which the values fall back to zero or null where they check for it.
 */
namespace Gildenrow;

/// <summary>The capsule of a repeater: the ring fills until there is something to collect.</summary>
public sealed class RepeaterTimer : MapItemTimer
{
    Text? _timeText;
    RepeaterData? _repeaterData;
    TimerService.TimerEventRequest? _repeaterTimer;
    /// <summary>
    /// No countdown gives -1, so the first frame writes the text even when 0 seconds are left.
    /// </summary>
    int _shownSeconds = -1;
    double _shownCashPerSecond;

    static UserData.Content contentMode => UserDataService.instance.contentMode;

    public void Setup(RepeaterData? repeaterData)
    {
        // Null leaves the present setup as it is; only Cleanup empties the capsule.
        if (repeaterData == null)
            return;
        // Must come before the data is stored, since Cleanup sets the field to null. It also keeps
        // the handlers below from being added twice.
        Cleanup();
        _repeaterData = repeaterData;
        RepeaterUtilities.onRepeaterStarted += HandleRepeaterStarted;
        RepeaterUtilities.onRepeaterTimeUpdated += HandleRepeaterTimeUpdated;
        UpdateDisplay();
        UpdateRepeaterTimer();
        Setup();
    }

    public override void Cleanup()
    {
        base.Cleanup();
        RepeaterUtilities.onRepeaterStarted -= HandleRepeaterStarted;
        RepeaterUtilities.onRepeaterTimeUpdated -= HandleRepeaterTimeUpdated;
        StopRepeaterTimer();
        _repeaterData = null;
    }

    // Time skips and settings touch several repeaters at once, so every capsule looks after its own.
    void HandleRepeaterStarted(RepeaterData repeaterData)
    {
        UpdateDisplay();
        UpdateRepeaterTimer();
    }

    void HandleRepeaterTimeUpdated(RepeaterData repeaterData) => UpdateRepeaterTimer();

    public void UpdateRepeaterTimer()
    {
        if (_repeaterData is not { } data || TimerService.instance is not { } timer
            || !RepeaterUtilities.IsRepeaterStarted(data, contentMode))
            return;
        var start = RepeaterUtilities.GetRepeaterStartTimeUtc(data, contentMode);
        var end = RepeaterUtilities.GetRepeaterCompleteTimeUtc(data, contentMode);
        // A cycle that is already over, for example after a time skip, gets no trigger. The old
        // one is cancelled first, so that it can't report the same end again.
        if (end <= timer.utcNow)
        {
            StopRepeaterTimer();
            InvokeOnTimerComplete();
        }
        else if (_repeaterTimer != null)
        {
            // The running trigger is moved to the new times instead of adding a second, which
            // would report completion twice.
            timer.AmendTrigger(_repeaterTimer, start, end, HandleRepeaterTimerComplete, false);
        }
        else
        {
            _repeaterTimer = timer.CreateTrigger(start, end, HandleRepeaterTimerComplete, false);
            _repeaterTimer.id = "REPEATER COMPLETE:" + data.displayName;
        }
    }

    void HandleRepeaterTimerComplete() => InvokeOnTimerComplete();

    public void StopRepeaterTimer()
    {
        TimerService.instance?.CancelTrigger(_repeaterTimer);
        _repeaterTimer = null;
    }

    /// <summary>
    /// Level 0 stands for no data, and RewardAt turns it into a reward of 0.
    /// </summary>
    int level => _repeaterData?.level ?? 0;

    protected override Sprite? GetMapItemIcon() =>
        _repeaterData == null ? null : RepeaterUtilities.GetRepeaterRewardIcon(_repeaterData, level, contentMode);
    protected override double GetMapItemPayout() => RewardAt(level);
    protected override int GetMapItemLevel() => level;
    protected override double GetTimerReductionMultiplier() => _repeaterData?.GetTimerReductionMultiplier(level) ?? 1;
    /// <summary>
    /// This is the time still left, not the length of the whole cycle.
    /// </summary>
    protected override double GetTimerDuration() => remaining.TotalSeconds;
    protected override float GetTimerCompletePercent() => (float)RepeaterUtilities.GetRepeaterCompletePercent(_repeaterData!, contentMode);
    protected override bool IsMapItemBuilt() => _repeaterData != null && RepeaterUtilities.IsRepeaterStarted(_repeaterData, contentMode);
    protected override bool IsTimerComplete() => remaining <= TimeSpan.Zero;
    protected override bool IsTimerInProgress() => remaining > TimeSpan.Zero;
    protected override bool MapItemCanAutoComplete(double timerDuration) => false;
    protected override bool HasValidStaticData() => _repeaterData != null;
    protected override Sprite? GetLootRewardIcon() => GetMapItemIcon();

    TimeSpan remaining => _repeaterData == null ? TimeSpan.Zero : RepeaterUtilities.GetRepeaterRemainingTime(_repeaterData, contentMode);

    /// <summary>
    /// Levels below 1 pay 0. That also serves the bonus display, where a repeater at level 1 is
    /// compared with level 0.
    /// </summary>
    double RewardAt(int level) => _repeaterData == null || level < 1 ? 0
        : RepeaterUtilities.GetRepeaterReward(_repeaterData, level)?.GenerateRewardItemQuantity() ?? 0;

    protected override void RefreshEachFrame()
    {
        if (_repeaterData == null)
            return;
        // The check above matters to what follows: FollowIncome and the percentage read the data
        // without testing it.
        base.RefreshEachFrame();
        ShowTime();
        FollowIncome();
    }

    // Only cash is reckoned from what the street earns; other rewards would be drawn anew each time.
    void FollowIncome()
    {
        var cashPerSecond = UserData.current?.cashPerSecond ?? 0;
        // Leaving before the new rate is stored means that a change seen below level 1 is still
        // noticed once the level is there.
        if (cashPerSecond == _shownCashPerSecond || level < 1)
            return;
        _shownCashPerSecond = cashPerSecond;
        // The rate is remembered for other rewards too, so this lookup runs only when the income
        // changes and not in each frame.
        if (RepeaterUtilities.GetRepeaterReward(_repeaterData!, level)?.GetCurrencyType() == UserData.Currency.Cash)
            UpdateDisplay();
    }

    void ShowTime()
    {
        var left = remaining;
        // Rounding up keeps 0 for the moment when the time is really over: 0.3 seconds shows as 1,
        // and 59.2 as 60, which already takes the format with minutes.
        var seconds = left > TimeSpan.Zero ? (int)Math.Ceiling(left.TotalSeconds) : 0;
        // The text is written only when the whole second changes, not in each frame.
        if (_timeText == null || seconds == _shownSeconds)
            return;
        _shownSeconds = seconds;
        var shown = TimeSpan.FromSeconds(seconds);
        _timeText.text = seconds >= 60
            ? FormattingUtilities.GetShortFormattedFriendlyTimeWithMinutes(shown)
            : FormattingUtilities.GetShortFormattedFriendlyTime(shown);
    }

    /// <summary>
    /// Plays the bonus for reward and timer reduction only, comparing the repeater's present level
    /// with the one before it. Other perks and characters are ignored.
    /// </summary>
    public override void PlayPermanentBonus(AbstractCharacter character, UpgradePerkType upgradePerkType, float animationSpeed = 1)
    {
        if (character is not Repeater { repeaterData: { } data } repeater
            || upgradePerkType is not (UpgradePerkType.Reward or UpgradePerkType.TimerReduction))
            return;
        PlayPermanentBonus(upgradePerkType, RewardAt(repeater.level), RewardAt(repeater.level - 1), false);
        if (upgradePerkType == UpgradePerkType.Reward)
        {
            _idleCurrencyIcon?.sprite = RepeaterUtilities.GetRepeaterRewardIcon(data, repeater.level, contentMode);
            return;
        }
        // The shared call above was given reward amounts for both perks. For a timer reduction the
        // two texts must show cycle times, so they are set after it.
        _permanentMultiplierText?.text = TimeAt(repeater.level);
        _oldPermanentMultiplierText?.text = TimeAt(repeater.level - 1);

        string TimeAt(int level) => FormattingUtilities.GetShortFormattedFriendlyTime(RepeaterUtilities.GetRepeaterTotalTime(data, level));
    }
}
