/*
 * Checks when routines go on, how they end and what happens when one throws. Work writes its
 * progress into _notes, and Frames moves the stage on in steps of .1 s, so a test can say after
 * which frame an entry must be there. The constructor gives every test its own _owner, since a
 * routine runs on a component and ends with it.
 */
using System;
using System.Collections;
using System.Collections.Generic;
using Gildenrow.Engine;
using Xunit;

namespace Gildenrow.Tests;

public sealed class RoutineTests : StageTest
{
    sealed class Owner : Component;

    readonly Owner _owner;
    readonly List<string> _notes = [];

    public RoutineTests() => _owner = new SceneObject("owner").Add<Owner>();

    void Frames(int count)
    {
        for (var i = 0; i < count; i++)
            Stage.Step(.1f);
    }

    /// <summary>
    /// The finally block writes "tidied" after a normal end and also when the iterator is disposed
    /// halfway, so "tidied" without "done" marks a routine that was cut short.
    /// </summary>
    IEnumerator Work(object? wait)
    {
        try
        {
            _notes.Add("begun");
            yield return wait;
            _notes.Add("done");
        }
        finally
        {
            _notes.Add("tidied");
        }
    }

    [Fact]
    public void The_first_step_runs_inside_the_start_call()
    {
        _owner.StartRoutine(Work(null));
        Assert.Equal(["begun"], _notes);
    }

    /// <summary>
    /// The number is the frame in which the wait must be over: .25 s is not reached after two
    /// frames of .1 s but is after three. The two conditions rely on frameCount starting from 0 in
    /// each test.
    /// </summary>
    public static TheoryData<string, object?, int> Waits => new()
    {
        { "next frame", null, 1 },
        { "game time", new WaitSeconds(.25f), 3 },
        { "real time", new WaitRealSeconds(.25f), 3 },
        { "end of frame", new WaitForEndOfFrame(), 1 },
        { "condition", new WaitUntil(static () => FrameTime.frameCount >= 2), 2 },
        { "while", new WaitWhile(static () => FrameTime.frameCount < 4), 4 },
    };

    [Theory]
    [MemberData(nameof(Waits))]
    public void Waits_end_in_their_frame(string _, object? wait, int frames)
    {
        _owner.StartRoutine(Work(wait));
        Frames(frames - 1);
        Assert.DoesNotContain("done", _notes);
        Frames(1);
        Assert.Contains("done", _notes);
    }

    public static TheoryData<string, Action<Component, RoutineHandle>> Ends => new()
    {
        { "stopped", static (_, routine) => routine.Stop() },
        { "all stopped", static (owner, _) => owner.StopAllRoutines() },
        { "hidden", static (owner, _) => owner.sceneObject.SetActive(false) },
        { "destroyed", static (owner, _) => owner.sceneObject.DestroyNow() },
    };

    [Theory]
    [MemberData(nameof(Ends))]
    public void A_routine_that_is_ended_tidies_up_and_never_goes_on(string _, Action<Component, RoutineHandle> end)
    {
        var routine = _owner.StartRoutine(Work(null));
        end(_owner, routine);
        Frames(3);
        Assert.Equal(["begun", "tidied"], _notes);
        Assert.False(routine.isRunning);
    }

    [Fact]
    public void One_that_stops_itself_ends_after_its_step()
    {
        RoutineHandle? own = null;
        IEnumerator Quitter()
        {
            yield return null;
            // The first yield is needed because StartRoutine runs the first step before own is
            // assigned. Stopping from within can't break off the running step, so the code goes on
            // up to the next yield.
            own!.Stop();
            _notes.Add("after stop");
            yield return null;
            _notes.Add("never");
        }
        own = _owner.StartRoutine(Quitter());
        Frames(3);
        Assert.Equal(["after stop"], _notes);
    }

    [Fact]
    public void Waiting_for_one_that_throws_goes_on()
    {
        static IEnumerator Thrower()
        {
            // Yielding first moves the exception out of StartRoutine into a frame, when the other
            // routine is already waiting for this one.
            yield return null;
            throw new InvalidOperationException("broken");
        }
        var broken = _owner.StartRoutine(Thrower());
        _owner.StartRoutine(Work(broken));
        Frames(3);
        Assert.Contains("done", _notes);
        Assert.Single(logged);
    }

    [Fact]
    public void A_condition_that_throws_ends_its_routine_and_not_the_frame()
    {
        _owner.StartRoutine(Work(new WaitUntil(static () => throw new InvalidOperationException("broken"))));
        _owner.StartRoutine(Work(null));
        Frames(2);
        // The first "tidied" belongs to the routine with the broken condition; the second routine
        // still gets its turn and finishes.
        Assert.Equal(["begun", "begun", "tidied", "done", "tidied"], _notes);
        Assert.Single(logged);
    }

    [Fact]
    public void Nested_routines_and_async_methods_follow_the_frames()
    {
        IEnumerator Outer()
        {
            yield return Work(null);
            _notes.Add("outer");
        }
        async void Later()
        {
            await FrameTime.Delay(.35f);
            _notes.Add(MainThread.isCurrent ? "async" : "lost");
        }
        _owner.StartRoutine(Outer());
        Later();
        // Three frames make .3 s, enough for the nested routine but short of the .35 s of the
        // delay.
        Frames(3);
        Assert.Equal(["begun", "done", "tidied", "outer"], _notes);
        Frames(3);
        Assert.Equal("async", _notes[^1]);
    }
}
