/*
 * Gives three kinds of state machine, a plain class, a service component and a resettable
 * singleton, one shared way to change state. Each keeps its own state field and events and passes
 * both to Transition.Run, which fixes the order of the steps. Derived classes call the protected
 * SetState and may override EnterState, LeaveState and ChangeState; an override that skips the
 * base method silences that event.
 */
namespace Quenmark.Core;

public delegate void StateHandler<T>(T state);
public delegate void StateChangedHandler<T>(T oldState, T newState);

public interface IStateMachine<T>
{
    event StateHandler<T>? OnEnterState;
    event StateHandler<T>? OnLeaveState;
    event StateChangedHandler<T>? OnChangeState;
    T currentState { get; }
}

/// <summary>The order in which every state machine changes: leave the old state, announce the change, store, enter the new state.</summary>
static class Transition
{
    /// <summary>
    /// Takes the state by reference so that it can store the new value between the callbacks.
    /// During leave and change, currentState still gives the old state; during enter it gives the
    /// new one. An exception from leave or change leaves the old state in place.
    /// </summary>
    public static void Run<T>(ref T current, T next, bool isInitialState, Action<T> leave, Action<T, T> change, Action<T> enter)
    {
        // Setting the current state again does nothing, except on the initial run. With an
        // enumeration whose field already holds 0, entering 0 at the start would otherwise be
        // dropped and no enter event raised.
        if (!isInitialState && EqualityComparer<T>.Default.Equals(current, next))
            return;
        leave(current);
        change(current, next);
        // Stored before enter runs, so a handler that sets another state from there starts from
        // the right one.
        current = next;
        enter(next);
    }
}

/// <summary>Keeps a current state and raises events when it changes.</summary>
public abstract class StateMachine<T> : IStateMachine<T> where T : struct
{
    T _currentState;

    public virtual event StateHandler<T>? OnEnterState;
    public virtual event StateHandler<T>? OnLeaveState;
    public virtual event StateChangedHandler<T>? OnChangeState;

    public virtual T currentState => _currentState;

    /// <summary>
    /// Forces entry into the default value of T, for an enumeration the member with value 0.
    /// </summary>
    protected virtual void Start() => SetState(default, true);
    protected void SetState(T state) => SetState(state, false);
    protected virtual void EnterState(T state) => OnEnterState?.Invoke(state);
    protected virtual void LeaveState(T state) => OnLeaveState?.Invoke(state);
    protected virtual void ChangeState(T oldState, T newState) => OnChangeState?.Invoke(oldState, newState);

    /// <summary>
    /// The callbacks are virtual methods, so overrides in derived classes run here too.
    /// </summary>
    void SetState(T state, bool isInitialState) =>
        Transition.Run(ref _currentState, state, isInitialState, LeaveState, ChangeState, EnterState);
}

/// <summary>A service with a phase; it enters its first one when its object starts.</summary>
public abstract class StateMachineService<T> : ServiceBase, IStateMachine<T> where T : struct
{
    T _currentState;

    public virtual event StateHandler<T>? OnEnterState;
    public virtual event StateHandler<T>? OnLeaveState;
    public virtual event StateChangedHandler<T>? OnChangeState;

    public virtual T currentState => _currentState;

    /// <summary>
    /// A state set before the object starts is left again for the default one, so states should be
    /// set only afterwards.
    /// </summary>
    protected override void OnStarted() => SetState(default, true);
    protected void SetState(T state) => SetState(state, false);
    protected virtual void EnterState(T state) => OnEnterState?.Invoke(state);
    protected virtual void LeaveState(T state) => OnLeaveState?.Invoke(state);
    protected virtual void ChangeState(T oldState, T newState) => OnChangeState?.Invoke(oldState, newState);

    void SetState(T state, bool isInitialState) =>
        Transition.Run(ref _currentState, state, isInitialState, LeaveState, ChangeState, EnterState);
}

/// <summary>A state machine of which the game has one instance.</summary>
public abstract class SingletonStateMachine<T1, T2> : ResettableSingleton<T2>, IStateMachine<T1>
    where T1 : struct where T2 : class, new()
{
    /// <summary>
    /// Belongs to the instance, not the class: after a reset the fresh T2 holds the default state
    /// and has no event handlers, so listeners must subscribe again.
    /// </summary>
    T1 _currentState;

    public virtual event StateHandler<T1>? OnEnterState;
    public virtual event StateHandler<T1>? OnLeaveState;
    public virtual event StateChangedHandler<T1>? OnChangeState;

    public virtual T1 currentState => _currentState;

    protected virtual void Start() => SetState(default, true);
    protected void SetState(T1 state) => SetState(state, false);
    protected virtual void EnterState(T1 state) => OnEnterState?.Invoke(state);
    protected virtual void LeaveState(T1 state) => OnLeaveState?.Invoke(state);
    protected virtual void ChangeState(T1 oldState, T1 newState) => OnChangeState?.Invoke(oldState, newState);

    void SetState(T1 state, bool isInitialState) =>
        Transition.Run(ref _currentState, state, isInitialState, LeaveState, ChangeState, EnterState);
}
