namespace Gildenrow;

/// <summary>Turns the end of one state of an animation into a call, however the state was left.</summary>
public abstract class AnimationExitBehaviour : Component
{
    string[] _states = [];
    Animator? _watched;

    protected override void OnCreated()
    {
        _watched = Get<Animator>();
        if (_watched != null)
            _watched.onStateExited += HandleStateExited;
    }

    protected override void OnDestroyed()
    {
        if (_watched != null)
            _watched.onStateExited -= HandleStateExited;
    }

    void HandleStateExited(string state)
    {
        if (_states.Contains(state))
            OnStateExit();
    }

    protected abstract void OnStateExit();
}
