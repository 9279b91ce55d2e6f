/*
 * Drives animators and tweens by stepping the stage by hand, so that time passes in frames of a
 * chosen length. Machines are parsed from JSON, and a Listener on the same object notes the calls
 * that their clips make, which shows what was played and how often. StepUntil returns once its
 * condition holds or its time is up, so a condition that is never true simply lets that much time
 * pass.
 */
using System.Collections.Generic;
using Gildenrow.Engine;
using Xunit;

namespace Gildenrow.Tests;

public sealed class AnimatorTests : StageTest
{
    sealed class Listener : Component
    {
        public readonly List<string> heard = [];
        /// <summary>
        /// No C# code here calls this: clips name it under "call" and hand over their "text", so a
        /// new name must also go into the JSON.
        /// </summary>
        void Landed(string what) => heard.Add(what);
    }

    /// <summary>
    /// "Opening" names its clip and leaves by itself at the clip's end, while "Closed" waits for a
    /// trigger and "Open" for a value.
    /// </summary>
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
        // A frame of 2.5 seconds jumps over the whole one-second clip, so both calls and the
        // change to "Open" fall due at once and must still come in order.
        foreach (var frame in new[] { .1f, .3f, 2.5f })
        {
            var door = new SceneObject("door");
            var listener = door.Add<Listener>();
            var animator = door.Add<Animator>();
            animator.controller = AnimatorController.Parse("door", Door);
            // No state has a way for "Knock". It must neither disturb the machine nor log
            // anything, which the last line of the test checks.
            animator.SetTrigger("Knock");
            animator.SetTrigger("Open");
            Stage.StepUntil(() => animator.currentState == "Open", 5, frame);
            Assert.Equal(["half", "end"], listener.heard);
            // The "turn" track writes to turned and leaves rotation alone. The value is exactly 90
            // even when frames of .3 pass the end at 1.2 seconds.
            Assert.Equal(90, door.placement.turned);
            Assert.Equal(0, door.placement.rotation);

            // A bool that is true counts as 1 in a "when" condition.
            animator.SetBool("locked", true);
            Stage.Step(frame);
            Assert.Equal("Closed", animator.currentState);
            door.DestroyNow();
        }
        Assert.Empty(logged);
    }

    /// <summary>
    /// The ways under "any" hold whatever the current state is. "Showing" names no clip, yet the
    /// clip of the same name is played for it.
    /// </summary>
    const string Card = """
        {
          "start": "Hidden",
          "any": [ { "trigger": "Hide", "to": "Hidden" } ],
          "states": {
            "Hidden": { "ways": [ { "trigger": "Show", "to": "Showing" } ] },
            "Showing": { "ways": [ { "atEnd": true, "to": "Shown" } ] },
            "Shown": { "clip": "beat", "ways": [ { "trigger": "Finish", "to": "Finished" } ] },
            "Finished": {}
          },
          "clips": {
            "Showing": { "length": 0.5, "calls": [ { "at": 0, "call": "Landed", "text": "begun" } ] },
            "beat": { "length": 1, "loop": true, "calls": [ { "at": 0, "call": "Landed", "text": "beat" } ] }
          }
        }
        """;

    [Fact]
    public void A_trigger_waits_for_the_state_that_obeys_it()
    {
        var card = new SceneObject("card");
        var listener = card.Add<Listener>();
        var animator = card.Add<Animator>(static it => it.controller = AnimatorController.Parse("card", Card));
        // Hidden already: this one must not come back later.
        animator.SetTrigger("Hide");
        // "Show" is obeyed from "Hidden", but "Finish" has no way until "Shown" is reached half a
        // second later, so it has to be kept until then.
        animator.SetTrigger("Show");
        animator.SetTrigger("Finish");
        Stage.StepUntil(() => animator.currentState == "Finished", 5, .1f);
        // One more second passes, in which a "Hide" that had been kept would lead back to
        // "Hidden".
        Stage.StepUntil(static () => false, 1, .1f);
        Assert.Equal("Finished", animator.currentState);
        // The call at time 0 of "Showing" must not be skipped on entering the state.
        Assert.Equal("begun", listener.heard[0]);
    }

    [Fact]
    public void Whoever_is_hidden_by_the_last_call_plays_again()
    {
        var spark = new SceneObject("spark");
        var listener = spark.Add<Listener>();
        var animator = spark.Add<Animator>(static it => it.controller = AnimatorController.Parse("spark", """
            {
              "start": "Idle",
              "any": [ { "trigger": "Shine", "to": "Shine" } ],
              "states": { "Idle": {}, "Shine": { "ways": [ { "to": "Idle", "atEnd": true } ] } },
              "clips": { "Shine": { "length": 1, "calls": [ { "at": 0.5, "call": "Landed", "text": "done" } ] } }
            }
            """));
        for (var time = 1; time <= 3; time++)
        {
            spark.SetActive(true);
            animator.SetTrigger("Shine");
            // Stepping stops at the call at 0.5, with half of the clip still to run, so the object
            // is hidden in the middle of "Shine". The next round must play the clip from a point
            // before that call, or the count would not grow within two seconds.
            Stage.StepUntil(() => listener.heard.Count == time, 2, .1f);
            spark.SetActive(false);
        }
        Assert.Equal(3, listener.heard.Count);
    }

    [Fact]
    public void A_loop_makes_its_calls_in_every_run()
    {
        var card = new SceneObject("card");
        var listener = card.Add<Listener>();
        var animator = card.Add<Animator>(static it => it.controller = AnimatorController.Parse("card", Card));
        animator.Play("Shown");
        Stage.StepUntil(static () => false, 3.5f, .1f);
        // In 3.5 seconds the one-second loop begins at 0, 1, 2 and 3, which makes four calls.
        Assert.Equal(["beat", "beat", "beat", "beat"], listener.heard);
        // The state's time runs on over the loops instead of going back to 0 with each run.
        Assert.InRange(animator.stateTime, 3.4f, 3.7f);
    }

    [Fact]
    public void Frozen_machines_make_no_calls()
    {
        var door = new SceneObject("door");
        var listener = door.Add<Listener>();
        var animator = door.Add<Animator>(static it => it.speed = 0);
        animator.controller = AnimatorController.Parse("door", Door);
        // At speed 0 the clip stays at its start, so three seconds never bring it to the call at
        // 0.5.
        animator.Play("Opening");
        Stage.StepUntil(static () => false, 3);
        Assert.Empty(listener.heard);
    }

    [Fact]
    public void Tweens_end_exactly_and_go_with_their_target()
    {
        var thing = new SceneObject("thing");
        var done = 0;
        // BackOut overshoots its goal and frames of .3 don't meet the end at 1 second, so both
        // could leave the position off 100. It must be exact, and OnDone must run once.
        Tween.Move(thing.placement, new(100, 0), 1).Ease(Easing.BackOut).OnDone(() => done++);
        Stage.StepUntil(static () => false, 2, .3f);
        Assert.Equal((100, 1), (thing.placement.position.X, done));

        Tween.Scale(thing.placement, 3, 1).OnDone(() => done++);
        // The target goes before the second tween has had a step, so its OnDone must not run and
        // the count stays at 1.
        thing.DestroyNow();
        Stage.StepUntil(static () => false, 2);
        Assert.Equal(1, done);
    }

    [Fact]
    public void Who_awaits_a_tween_goes_on_when_it_is_stopped()
    {
        var thing = new SceneObject("thing");
        var wentOn = false;
        async void Wait()
        {
            await Tween.Move(thing.placement, new(100, 0), 1);
            wentOn = true;
        }
        // An async method runs up to its first await at once, so the tween has begun before the
        // stage is stepped.
        Wait();
        Stage.Step(.1f);
        // Stop is given the object although the tween was started on its placement. Stopped after
        // .1 of 1 second, the tween must still release whoever awaits it, or that code would hang.
        Tween.Stop(thing);
        Stage.Step(.1f);
        Assert.True(wentOn);
    }
}
