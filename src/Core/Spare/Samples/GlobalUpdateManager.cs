/*
 * Drives many objects from the frame hooks of one component. GlobalUpdateManager keeps one
 * collection for each kind of call: OnFrame runs the fixed steps that are due and then the
 * updates, and OnLateFrame runs the late steps. FixedSteps works out how many steps are due. The
 * two concrete managers differ only in the type of their collections.
 */
namespace Quenmark.Core;

public interface IUpdateable
{
    void DoUpdate(float deltaTime, float unscaledDeltaTime);
}

public interface IFixedStepUpdateable
{
    void DoFixedStep(float fixedDeltaTime);
}

public interface ILateStepUpdateable
{
    void DoLateStep(float deltaTime, float unscaledDeltaTime);
}

public interface IGlobalUpdateManager
{
    void AddToUpdate(IUpdateable item);
    void RemoveFromUpdate(IUpdateable item);
    void AddToFixedStep(IFixedStepUpdateable item);
    void RemoveFromFixedStep(IFixedStepUpdateable item);
    void AddToLateStep(ILateStepUpdateable item);
    void RemoveFromLateStep(ILateStepUpdateable item);
}

/// <summary>Cuts frames of any length into steps of one length.</summary>
struct FixedSteps
{
    public const float Duration = 0.02f;

    /// <summary>
    /// Time not yet turned into steps, carried over to the next frame.
    /// </summary>
    float _rest;

    /// <summary>
    /// A first frame of 0.05 gives 2 steps and leaves 0.01; a next frame of 0.02 makes that 0.03,
    /// which gives 1 step. A short frame may give 0. Each call adds the frame's time, so call it
    /// once per frame.
    /// </summary>
    public int Take()
    {
        _rest += FrameTime.delta;
        var steps = (int)(_rest / Duration);
        _rest -= steps * Duration;
        return steps;
    }
}

/// <summary>Updates all registered objects from one loop. Adding or removing during a pass takes effect in the next pass.</summary>
public abstract class GlobalUpdateManager(
    ICollection<IUpdateable> objectsToUpdate,
    ICollection<IFixedStepUpdateable> objectsToFixedStep,
    ICollection<ILateStepUpdateable> objectsToLateStep) : Component, IGlobalUpdateManager
{
    /// <summary>
    /// Must not be readonly: Take would then work on a copy and the leftover time would be lost.
    /// </summary>
    FixedSteps _fixedSteps;

    public void AddToUpdate(IUpdateable item) => AddOnce(objectsToUpdate, item);
    public void RemoveFromUpdate(IUpdateable item) => objectsToUpdate.Remove(item);
    public void AddToFixedStep(IFixedStepUpdateable item) => AddOnce(objectsToFixedStep, item);
    public void RemoveFromFixedStep(IFixedStepUpdateable item) => objectsToFixedStep.Remove(item);
    public void AddToLateStep(ILateStepUpdateable item) => AddOnce(objectsToLateStep, item);
    public void RemoveFromLateStep(ILateStepUpdateable item) => objectsToLateStep.Remove(item);

    protected override void OnFrame()
    {
        for (var steps = _fixedSteps.Take(); steps > 0; steps--)
        {
            // Walks a copy, because changing a collection while it is enumerated can throw. The
            // copy is made anew for each step, so an object removed in the first of two steps
            // isn't called in the second.
            foreach (var item in objectsToFixedStep.ToArray())
                item.DoFixedStep(FixedSteps.Duration);
        }
        foreach (var item in objectsToUpdate.ToArray())
            item.DoUpdate(FrameTime.delta, FrameTime.unscaledDelta);
    }

    protected override void OnLateFrame()
    {
        foreach (var item in objectsToLateStep.ToArray())
            item.DoLateStep(FrameTime.delta, FrameTime.unscaledDelta);
    }

    /// <summary>
    /// An object added twice is still called once per pass, and a single removal is enough.
    /// </summary>
    static void AddOnce<T>(ICollection<T> items, T item)
    {
        if (!items.Contains(item))
            items.Add(item);
    }
}

public sealed class GlobalUpdateManagerList()
    : GlobalUpdateManager(new List<IUpdateable>(), new List<IFixedStepUpdateable>(), new List<ILateStepUpdateable>());

public sealed class GlobalUpdateManagerLinkedList()
    : GlobalUpdateManager(new LinkedList<IUpdateable>(), new LinkedList<IFixedStepUpdateable>(), new LinkedList<ILateStepUpdateable>());

/// <summary>
/// Accepts objects and never calls them, so code that needs a manager can run without one's
/// updates.
/// </summary>
public sealed class DummyGlobalUpdateManager : IGlobalUpdateManager
{
    public void AddToUpdate(IUpdateable item) { }
    public void RemoveFromUpdate(IUpdateable item) { }
    public void AddToFixedStep(IFixedStepUpdateable item) { }
    public void RemoveFromFixedStep(IFixedStepUpdateable item) { }
    public void AddToLateStep(ILateStepUpdateable item) { }
    public void RemoveFromLateStep(ILateStepUpdateable item) { }
}
