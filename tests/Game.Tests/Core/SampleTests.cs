/*
 * Runs three counting objects, for update, fixed step and late step, through each of the two
 * update managers and checks that they finish, then fall silent once unsubscribed.
 */
namespace Gildenrow.Tests.Core;

public sealed class SampleTests : GameTest
{
    [Fact]
    public void A_manager_calls_as_often_as_the_stage()
    {
        foreach (var manager in
            new GlobalUpdateManager[] { new SceneObject("List").Add<GlobalUpdateManagerList>(),
                new SceneObject("Chain").Add<GlobalUpdateManagerLinkedList>() })
        {
            CountingObject[] things =
            [
                new SceneObject("a").Add<UpdateObjectTest>(),
                new SceneObject("b").Add<FixedStepObjectTest>(),
                new SceneObject("c").Add<LateStepObjectTest>()
            ];
            foreach (var thing in things)
                thing.Subscribe(manager, 3);
            Step(0.02f, 8);
            Assert.All(things, thing => Assert.True(thing.IsTestFinished));
            foreach (var thing in things)
                thing.Unsubscribe(manager);
            // ToArray fixes the counts now. A lazy query would be evaluated after the next steps
            // and compare the counts with themselves.
            var calls = things.Select(thing => thing.ManagerCount).ToArray();
            Step(0.02f, 3);
            Assert.Equal(calls, things.Select(thing => thing.ManagerCount));
        }
    }
}
