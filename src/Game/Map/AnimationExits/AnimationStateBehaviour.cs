namespace Gildenrow;

/// <summary>Turns the beginning and the end of some states of an animation into calls, however they were reached or left.</summary>
public abstract class AnimationStateBehaviour : Component
{
    string[] _states = [];
    Animator? _watched;

    protected override void OnCreated()
    {
        _watched = Get<Animator>();
        _watched?.onStateEntered += HandleStateEntered;
        _watched?.onStateExited += HandleStateExited;
    }

    protected override void OnDestroyed()
    {
        _watched?.onStateEntered -= HandleStateEntered;
        _watched?.onStateExited -= HandleStateExited;
    }

    void HandleStateEntered(string state)
    {
        if (_states.Contains(state))
            OnStateEnter();
    }

    void HandleStateExited(string state)
    {
        if (_states.Contains(state))
            OnStateExit();
    }

    protected virtual void OnStateEnter() { }
    protected virtual void OnStateExit() { }
}
