/*
 * Checks how ServiceManager starts services and enters them in ServiceLocator, and also the state
 * machine and the switch stack. The service tests share the static Order list and the one locator,
 * so each begins with CreateManager, which clears both before it builds a new set.
 */
namespace Gildenrow.Tests.Core;

public sealed class ServiceTests : GameTest
{
    /// <summary>
    /// Static because the scene creates the services itself, leaving no place to hand them a list.
    /// </summary>
    static readonly List<string> Order = [];

    class First : ServiceBase
    {
        public override void Initialize()
        {
            // Looks before the base call, so First can't find itself, while Second starts later
            // and finds First. GetType gives the name of the subclass.
            Order.Add(GetType().Name + (ServiceLocator.instance.HasService<First>() ? " finds First" : ""));
            base.Initialize();
        }
    }

    sealed class Second : First;

    sealed class Third : First;

    static ServiceManager CreateManager()
    {
        Order.Clear();
        ServiceLocator.instance.Reset();
        var services = new SceneObject("Services");
        services.Add<First>();
        services.Add<Second>();
        return services.Add<ServiceManager>();
    }

    [Fact]
    public void Services_start_in_order_and_are_known_to_later_ones()
    {
        CreateManager().Initialize();
        Assert.Equal(["First", "Second finds First"], Order);
        Assert.IsType<Second>(ServiceLocator.instance.GetService<Second>());
        // The lookup goes by the service's own type; asking for the common base finds nothing.
        Assert.Null(ServiceLocator.instance.GetService<ServiceBase>());
    }

    [Fact]
    public void Services_come_and_go_at_run_time()
    {
        var manager = CreateManager();
        manager.Initialize();
        Assert.True(manager.AddService<Third>().isInitialized);
        // Subclasses count as well, so Second and the added Third go along with First.
        manager.RemoveAllServices<First>();
        Assert.Empty(ServiceLocator.instance);
    }

    [Fact]
    public void Every_reset_empties_the_registry()
    {
        // The second round shows that the locator is emptied again after a reset has already run
        // once.
        for (var round = 0; round < 2; round++)
        {
            CreateManager().Initialize();
            ResetQueue.RunResetSteps();
            Assert.Empty(ServiceLocator.instance);
        }
    }

    sealed class Machine : StateMachine<int>
    {
        public void Begin() => Start();
        public void Go(int state) => SetState(state);
    }

    [Fact]
    public void A_state_machine_leaves_tells_and_enters()
    {
        var machine = new Machine();
        var told = new List<string>();
        // The handlers read currentState when called: leaving and changing still see the old
        // state, entering sees the new one. Begin tells of 0 to 0, and the repeated Go(2) tells
        // nothing.
        machine.OnLeaveState += state => told.Add($"leave {state} in {machine.currentState}");
        machine.OnChangeState += (from, to) => told.Add($"{from} to {to} in {machine.currentState}");
        machine.OnEnterState += state => told.Add($"enter {state} in {machine.currentState}");
        machine.Begin();
        machine.Go(2);
        machine.Go(2);
        Assert.Equal(
        [
            "leave 0 in 0", "0 to 0 in 0", "enter 0 in 0",
            "leave 0 in 0", "0 to 2 in 0", "enter 2 in 2",
        ], told);
    }

    [Fact]
    public void A_switch_stays_on_while_anybody_holds_it()
    {
        var told = new List<bool>();
        var stack = new SwitchStack();
        stack.onSwitch += (_, on) => told.Add(on);
        stack.SwitchOn("a");
        // Holders are kept by name, not counted: one SwitchOff releases "a" although it switched
        // on twice. The unknown "c" and the second release of "b" have no effect, so only two
        // changes are told.
        stack.SwitchOn("a");
        stack.SwitchOn("b");
        stack.SwitchOff("a");
        stack.SwitchOff("c");
        Assert.True(stack.On);
        stack.SwitchOff("b");
        stack.SwitchOff("b");
        Assert.Equal([true, false], told);
    }
}
