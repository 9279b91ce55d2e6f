using System.Collections.Generic;
using Gildenrow.Engine;
using Xunit;

namespace Gildenrow.Tests;

public sealed class AnimatorTests : StageTest
{
    sealed class Listener : Component
    {
        public readonly List<string> heard = [];
        void Landed(string what) => heard.Add(what);
    }

    const string Door = """
        {
          "start": "Closed",
          "states": {
            "Closed": { "ways": [ { "trigger": "Open", "to": "Opening" } ] },
            "Opening": { "clip": "open", "ways": [ { "atEnd": true, "to": "Open" } ] },
            "Open": { "ways": [ { "when": { "locked": 1 }, "to": "Closed" } ] }
          },
          "clips": {
            "open": { "length": 1, "tracks": [ { "property": "turn", "ease": "Linear", "keys": [ [ 0, 0 ], [ 1, 90 ] ] } ],
                      "calls": [ { "at": 0.5, "call": "Landed", "text": "half" }, { "at": 1, "call": "Landed", "text": "end" } ] }
          }
        }
        """;

    [Fact]
    public void Calls_are_made_once_in_order_whatever_the_frames()
    {
        foreach (var frame in new[] { .1f, .3f, 2.5f })
        {
            var door = new SceneObject("door");
            var listener = door.Add<Listener>();
            var animator = door.Add<Animator>();
            animator.controller = AnimatorController.Parse("door", Door);
            animator.SetTrigger("Knock");
            animator.SetTrigger("Open");
            Stage.StepUntil(() => animator.currentState == "Open", 5, frame);
            Assert.Equal(["half", "end"], listener.heard);
            Assert.Equal(90, door.placement.turned);
            Assert.Equal(0, door.placement.rotation);

            animator.SetBool("locked", true);
            Stage.Step(frame);
            Assert.Equal("Closed", animator.currentState);
            door.DestroyNow();
        }
        Assert.Empty(logged);
    }

    [Fact]
    public void Frozen_machines_make_no_calls()
    {
        var door = new SceneObject("door");
        var listener = door.Add<Listener>();
        var animator = door.Add<Animator>(static it => it.speed = 0);
        animator.controller = AnimatorController.Parse("door", Door);
        animator.Play("Opening");
        Stage.StepUntil(static () => false, 3);
        Assert.Empty(listener.heard);
    }

    [Fact]
    public void Tweens_end_exactly_and_go_with_their_target()
    {
        var thing = new SceneObject("thing");
        var done = 0;
        Tween.Move(thing.placement, new(100, 0), 1).Ease(Easing.BackOut).OnDone(() => done++);
        Stage.StepUntil(static () => false, 2, .3f);
        Assert.Equal((100, 1), (thing.placement.position.X, done));

        Tween.Scale(thing.placement, 3, 1).OnDone(() => done++);
        thing.DestroyNow();
        Stage.StepUntil(static () => false, 2);
        Assert.Equal(1, done);
    }
}
