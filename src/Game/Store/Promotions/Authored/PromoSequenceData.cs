namespace Gildenrow;

/// <summary>An offer's place in the queue of presentations. It looks at the screen only now and then.</summary>
public sealed class PromoSequenceData : SafeForDialogSequenceData
{
    readonly float _checkConditionIntervalSeconds;
    DateTime _lastConditionCheck = DateTime.MinValue;

    public PromoSequenceData(Promo promo, float checkConditionIntervalSeconds, UserData.Content? contentMode, ScreenID? screenId,
        SequenceStartCallback onStartCallback, string? name = null) : base(contentMode, screenId, onStartCallback, name)
    {
        (this.promo, _checkConditionIntervalSeconds) = (promo, checkConditionIntervalSeconds);
        meetsConditionsCallback = CanShowPromo;
    }

    public Promo promo { get; }

    public bool CanShowPromo()
    {
        if ((Clock.utcNow - _lastConditionCheck).TotalSeconds <= _checkConditionIntervalSeconds)
            return false;
        _lastConditionCheck = Clock.utcNow;
        return IsSafeForDialog();
    }
}
