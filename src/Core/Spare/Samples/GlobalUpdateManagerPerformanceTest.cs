/*
 * Builds a load for comparing ways to call many objects each frame. On creation the test component
 * makes one batch of bodies for each ticked flag, and _testType decides whether a batch gets
 * components with their own callbacks, components registered with the manager, or registered plain
 * objects. All nine callee types end in TestWork.Do, so the work per call is equal and what
 * differs is the way of calling.
 */
using System.Numerics;

namespace Quenmark.Core;

public enum TestType { PerObjectCallbacks, ManagedComponents, ManagedPlainObjects }

/// <summary>Fills a scene with objects that all do the same little work, called in one of three ways.</summary>
public sealed class GlobalUpdateManagerPerformanceTest : Component
{
    [Serialised] TestType _testType = TestType.PerObjectCallbacks;
    /// <summary>
    /// The three flags are independent: with none set nothing is made, with all three set the
    /// default count gives 30000 bodies.
    /// </summary>
    [Serialised] bool _testUpdate = false;
    [Serialised] bool _testFixedStep = false;
    [Serialised] bool _testLateStep = false;
    [Serialised] int _nbObjectsToCreate = 10000;

    protected override void OnCreated()
    {
        // The register delegates are bound before _testType is looked at, so a ticked flag needs
        // the manager even with PerObjectCallbacks.
        var manager = Get<IGlobalUpdateManager>()!;
        if (_testUpdate)
            Create<UpdatePerformanceTestBehaviour, UpdatePerformanceTest, IUpdateable>(
                manager.AddToUpdate, body => new UpdatePerformanceTestPlain(body));
        if (_testFixedStep)
            Create<FixedStepPerformanceTestBehaviour, FixedStepPerformanceTest, IFixedStepUpdateable>(
                manager.AddToFixedStep, body => new FixedStepPerformanceTestPlain(body));
        if (_testLateStep)
            Create<LateStepPerformanceTestBehaviour, LateStepPerformanceTest, ILateStepUpdateable>(
                manager.AddToLateStep, body => new LateStepPerformanceTestPlain(body));
    }

    /// <summary>
    /// TContract ties a batch to one kind of update: TManaged implements it and makePlain returns
    /// it, so either result can go to register. TBehaviour needs no contract, as it isn't
    /// registered.
    /// </summary>
    void Create<TBehaviour, TManaged, TContract>(Action<TContract> register, Func<Placement, TContract> makePlain)
        where TBehaviour : Component, new() where TManaged : Component, TContract, new()
    {
        for (var i = 0; i < _nbObjectsToCreate; i++)
        {
            // A body is made in all three modes, so the scene holds the same number of objects
            // whichever is tested.
            var body = new SceneObject("Body");
            if (_testType == TestType.PerObjectCallbacks)
                body.Add<TBehaviour>();
            else
                register(_testType == TestType.ManagedComponents ? body.Add<TManaged>() : makePlain(body.placement));
        }
    }
}

static class TestWork
{
    /// <summary>
    /// Shifts by (1, 1) per call, so the distance from the start counts the calls: 3 calls give (3,
    /// 3).
    /// </summary>
    public static void Do(Placement body) => body.localPosition += Vector2.One;
}

public sealed class UpdatePerformanceTestBehaviour : Component
{
    protected override void OnFrame() => TestWork.Do(placement);
}

public sealed class FixedStepPerformanceTestBehaviour : Component
{
    FixedSteps _steps;

    protected override void OnFrame()
    {
        // Runs the work once for each step taken: 0 steps leave the body alone this frame, 3 move
        // it by (3, 3).
        for (var steps = _steps.Take(); steps > 0; steps--)
            TestWork.Do(placement);
    }
}

public sealed class LateStepPerformanceTestBehaviour : Component
{
    protected override void OnLateFrame() => TestWork.Do(placement);
}

public sealed class UpdatePerformanceTest : Component, IUpdateable
{
    public void DoUpdate(float deltaTime, float unscaledDeltaTime) => TestWork.Do(placement);
}

public sealed class FixedStepPerformanceTest : Component, IFixedStepUpdateable
{
    public void DoFixedStep(float fixedDeltaTime) => TestWork.Do(placement);
}

public sealed class LateStepPerformanceTest : Component, ILateStepUpdateable
{
    public void DoLateStep(float deltaTime, float unscaledDeltaTime) => TestWork.Do(placement);
}

/// <summary>
/// Is handed the placement, since a plain object has none of its own as a component does.
/// </summary>
public sealed class UpdatePerformanceTestPlain(Placement body) : IUpdateable
{
    public void DoUpdate(float deltaTime, float unscaledDeltaTime) => TestWork.Do(body);
}

public sealed class FixedStepPerformanceTestPlain(Placement body) : IFixedStepUpdateable
{
    public void DoFixedStep(float fixedDeltaTime) => TestWork.Do(body);
}

public sealed class LateStepPerformanceTestPlain(Placement body) : ILateStepUpdateable
{
    public void DoLateStep(float deltaTime, float unscaledDeltaTime) => TestWork.Do(body);
}
