/*
 * Counts the calls an object gets from its own stage hooks and from an IGlobalUpdateManager.
 * Subscribe sets Ready, and the next late hook starts the counting with Running. When a counter
 * reaches the minimum the state becomes Waiting, and a later late call sets Finished, which stops
 * both counters. Unsubscribe sets AfterRemove, in which calls count again, so that a manager still
 * calling a removed object shows up.
 */
namespace Quenmark.Core;

/// <summary>Counts how often the stage and a manager call it, so that the two can be compared.</summary>
public abstract class CountingObject : Component
{
    protected enum State { None, Ready, Running, Waiting, Finished, AfterRemove }

    int _minimumCount;

    protected State state { get; set; }
    public int StageCount { get; protected set; }
    public int ManagerCount { get; protected set; }
    public bool IsTestFinished => state == State.Finished;

    public void Subscribe(IGlobalUpdateManager manager, int minimumCount)
    {
        _minimumCount = minimumCount;
        Register(manager);
        state = State.Ready;
    }

    public void Unsubscribe(IGlobalUpdateManager manager)
    {
        Unregister(manager);
        state = State.AfterRemove;
    }

    protected abstract void Register(IGlobalUpdateManager manager);
    protected abstract void Unregister(IGlobalUpdateManager manager);

    /// <summary>
    /// Changing state only at the end of a frame gives both sides whole frames: neither starts
    /// early, and in Waiting the slower side can still get its call for the frame.
    /// </summary>
    protected override void OnLateFrame()
    {
        if (state is State.Ready)
            state = State.Running;
        else if (state is State.Waiting)
            state = State.Finished;
    }

    /// <summary>
    /// Returns the new count, or the old one in a state that doesn't count. With a minimum of 3, a
    /// count of 2 becomes 3 and sets Waiting. AfterRemove is left as it is, so the test can't
    /// finish after that.
    /// </summary>
    protected int Count(int calls)
    {
        if (state is not (State.Running or State.Waiting or State.AfterRemove))
            return calls;
        if (state != State.AfterRemove && calls + 1 >= _minimumCount)
            state = State.Waiting;
        return calls + 1;
    }
}

public sealed class UpdateObjectTest : CountingObject, IUpdateable
{
    public void DoUpdate(float deltaTime, float unscaledDeltaTime) => ManagerCount = Count(ManagerCount);
    protected override void OnFrame() => StageCount = Count(StageCount);
    protected override void Register(IGlobalUpdateManager manager) => manager.AddToUpdate(this);
    protected override void Unregister(IGlobalUpdateManager manager) => manager.RemoveFromUpdate(this);
}

public sealed class FixedStepObjectTest : CountingObject, IFixedStepUpdateable
{
    FixedSteps _steps;

    public void DoFixedStep(float fixedDeltaTime) => ManagerCount = Count(ManagerCount);

    /// <summary>
    /// Cuts the frame time into steps with the same struct as the manager, so that the two counts
    /// can be compared.
    /// </summary>
    protected override void OnFrame()
    {
        for (var steps = _steps.Take(); steps > 0; steps--)
            StageCount = Count(StageCount);
    }

    protected override void Register(IGlobalUpdateManager manager) => manager.AddToFixedStep(this);
    protected override void Unregister(IGlobalUpdateManager manager) => manager.RemoveFromFixedStep(this);
}

public sealed class LateStepObjectTest : CountingObject, ILateStepUpdateable
{
    public void DoLateStep(float deltaTime, float unscaledDeltaTime) => ManagerCount = CountLate(ManagerCount);

    /// <summary>
    /// Replaces the base hook, as the late call is itself what is counted here; the first one only
    /// starts the test.
    /// </summary>
    protected override void OnLateFrame()
    {
        if (state == State.Ready)
            state = State.Running;
        else
            StageCount = CountLate(StageCount);
    }

    protected override void Register(IGlobalUpdateManager manager) => manager.AddToLateStep(this);
    protected override void Unregister(IGlobalUpdateManager manager) => manager.RemoveFromLateStep(this);

    // No hook runs after the late one, so the next late call ends the wait.
    int CountLate(int calls)
    {
        // Read before Count, which may set Waiting itself: the call that reaches the minimum must
        // not end the test too. With a minimum of 1, the first late call gives 1 and waits, and
        // the next one is counted and finishes.
        var wasWaiting = state == State.Waiting;
        calls = Count(calls);
        if (wasWaiting)
            state = State.Finished;
        return calls;
    }
}

/// <summary>
/// Has no states, so each update call counts, from the first one on.
/// </summary>
public sealed class SubscriptionObjectTest : IUpdateable
{
    public int UpdateCount { get; private set; }

    public void Subscribe(IGlobalUpdateManager manager) => manager.AddToUpdate(this);
    public void Unsubscribe(IGlobalUpdateManager manager) => manager.RemoveFromUpdate(this);
    public void DoUpdate(float deltaTime, float unscaledDeltaTime) => UpdateCount++;
}
