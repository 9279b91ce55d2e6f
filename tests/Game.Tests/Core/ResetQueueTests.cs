/*
 * Checks in which order ResetQueue resets what was registered, including circles, failures and
 * late arrivals. Each Thing writes its name into the list of the test when reset and then runs its
 * optional action, so that list shows both order and count.
 */
namespace Gildenrow.Tests.Core;

public sealed class ResetQueueTests : GameTest
{
    readonly List<string> _order = [];

    /// <summary>
    /// Runs before each test and uses up registrations left by earlier ones, which would otherwise
    /// be reset along with this test's own.
    /// </summary>
    public ResetQueueTests() => ResetQueue.RunResetSteps();

    Thing Make(string name, Action? onReset = null) => new(name, _order, onReset);

    sealed class Thing(string name, List<string> order, Action? onReset) : IResettable
    {
        public void Reset()
        {
            order.Add(name);
            onReset?.Invoke();
        }
    }

    [Fact]
    public void Each_is_reset_after_what_it_depends_on()
    {
        var (a, b, c) = (Make("a"), Make("b"), Make("c"));
        a.RegisterForReset();
        b.RegisterForReset(() => c);
        c.RegisterForReset();
        // The second registration of a changes nothing: it is reset once, at its first place,
        // without waiting for c. Only b, registered before c, has to move behind it.
        a.RegisterForReset(() => c);
        ResetQueue.RunResetSteps();
        Assert.Equal(["a", "c", "b"], _order);
        ResetQueue.RunResetSteps();
        Assert.Equal(3, _order.Count);
    }

    [Fact]
    public void A_circle_and_a_failure_hold_nobody_up()
    {
        // Both are declared first because each lambda refers to the other. The circle is cut so
        // that y comes before x; y registers x again while the queue runs, yet x is reset only
        // once.
        Thing x = null!, y = null!;
        x = Make("x", () => throw new InvalidOperationException("x is stuck"));
        y = Make("y", () => x.RegisterForReset());
        x.RegisterForReset(() => y);
        y.RegisterForReset(() => x);
        ResetQueue.RunResetSteps();
        Assert.Equal(["y", "x"], _order);
        Assert.Equal(["x is stuck"], errors);
    }

    [Fact]
    public void What_a_dependency_creates_during_the_sort_is_reset_too()
    {
        var late = Make("late");
        Make("early").RegisterForReset(() =>
        {
            // Registered only when the dependency is asked for, and still reset once, ahead of
            // "early".
            late.RegisterForReset();
            return late;
        });
        Make("last").RegisterForReset();
        ResetQueue.RunResetSteps();
        Assert.Equal(["late", "early", "last"], _order);
    }
}
