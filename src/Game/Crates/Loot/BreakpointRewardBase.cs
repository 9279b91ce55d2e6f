using System.Numerics;

namespace Gildenrow;

/// <summary>The badge of a reward: it pops out of its place on the map, waits a moment and goes to the HUD.</summary>
public abstract class BreakpointRewardBase : Component
{
    const float Landing = 0.25f;

    protected Text _amountText = null!;
    protected float _actionDelay = 1, _moveDuration = 1;
    protected Animator? _animator;
    protected BreakpointSequenceData? _sequence;
    protected Vector2 _moveTowardsPosition;
    TimerService.TimerEventRequest? _eventTrigger;

    /// <summary>Called once, whether it lands, is interrupted or disappears.</summary>
    public Action? onComplete;

    protected abstract string triggerId { get; }
    protected abstract void OnSetup(BreakpointSequenceData sequence);

    public void Setup(BreakpointSequenceData sequence)
    {
        _sequence = sequence;
        sequence.rewardObject = this;
        CreateTrigger();
        OnSetup(sequence);
    }

    protected void CreateTrigger() => _eventTrigger = TimerService.instance!.After(_actionDelay, triggerId, OnTriggerComplete);

    protected virtual void OnTriggerComplete()
    {
        if (_eventTrigger == null)
            return;
        if (isActiveAndEnabled)
            StartRoutine(Move());
        else
            // The map is hidden, so nothing flies: destroying the badge lets the HUD count its reward at once.
            sceneObject.Destroy();
    }

    IEnumerator Move()
    {
        sceneObject.SetParent(HudManager.instance.sceneObject, keepWorldPlacement: true);
        _animator?.SetTrigger("ScaleDown");
        var aside = new Vector2(MathF.Sign(_moveTowardsPosition.X - placement.worldPosition.X), 0);
        StartRoutine(Auto.CurveToWorld(placement, aside, _moveTowardsPosition, _moveDuration));
        yield return new WaitSeconds(_moveDuration - Landing);
        OnNearlyThere();
        yield return new WaitSeconds(Landing);
        OnLanded();
        sceneObject.Destroy();
    }

    protected abstract void OnNearlyThere();
    protected virtual void OnLanded() { }

    /// <summary>Ends the flight: the HUD counts the reward at once, and onComplete is called.</summary>
    public void InterruptSequence()
    {
        TimerService.instance?.CancelTrigger(ref _eventTrigger);
        _eventTrigger = null;
        StopAllRoutines();
        Release();
        InvokeOnComplete();
    }

    protected virtual void Release()
    {
        _sequence?.ClearAnyOffsets();
        if (_sequence != null)
            LootService.current?.RemoveBreakpointSequenceData(_sequence);
    }

    public void InvokeOnComplete()
    {
        var once = onComplete;
        onComplete = null;
        once?.Invoke();
    }

    protected override void OnDestroyed() => InterruptSequence();

    protected static string CountOf(double amount) =>
        "x" + FormattingUtilities.GetFormattedNumber(amount, includeSymbol: false, decimalPlaces: 0);
}
