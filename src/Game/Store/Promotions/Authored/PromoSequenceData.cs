namespace Gildenrow;

/// <summary>An offer's place in the queue of presentations. It looks at the screen only now and then.</summary>
public sealed class PromoSequenceData : SafeForDialogSequenceData
{
    // An offer has a price where the last dialog had its button.
    const float SecondsAfterDialog = 0.6f;

    readonly float _checkConditionIntervalSeconds;
    double _lastConditionCheck = double.NegativeInfinity;

    public PromoSequenceData(Promo promo, float checkConditionIntervalSeconds, UserData.Content? contentMode, ScreenID? screenId,
        SequenceStartCallback onStartCallback, string? name = null) : base(contentMode, screenId, onStartCallback, name)
    {
        (this.promo, _checkConditionIntervalSeconds, isLast) = (promo, checkConditionIntervalSeconds, true);
        meetsConditionsCallback = CanShowPromo;
    }

    public Promo promo { get; }

    public bool CanShowPromo()
    {
        if (Clock.monotonicSeconds - _lastConditionCheck <= _checkConditionIntervalSeconds
            || ScreenManager.current is { secondsSinceDialog: < SecondsAfterDialog })
            return false;
        _lastConditionCheck = Clock.monotonicSeconds;
        return IsSafeForDialog();
    }
}
