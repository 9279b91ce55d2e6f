/*
 * Checks that work handed over by worker threads, or queued by the main thread itself, runs on the
 * main thread as frames are stepped. The test's own thread plays the main thread, so queued work
 * waits until Step or StepUntil is called. Joining a worker instead would hang, since it sits in
 * RunOnMainThread until a frame serves it.
 */
using System.Threading;

namespace Gildenrow.Tests.Core;

public sealed class ThreadUtilityTests : GameTest
{
    public ThreadUtilityTests() => ThreadUtility.SetUp();

    [Fact]
    public void A_worker_gets_a_value_from_the_main_thread()
    {
        var (main, ranOn, result) = (Environment.CurrentManagedThreadId, 0, "");
        var worker = new Thread(() => result = ThreadUtility.RunOnMainThread(() =>
        {
            ranOn = Environment.CurrentManagedThreadId;
            return "the player's id";
        }))
        { IsBackground = true };
        worker.Start();
        StepUntil(() => !worker.IsAlive);
        Assert.Equal("the player's id", result);
        Assert.Equal(main, ranOn);
    }

    [Fact]
    public void A_failing_action_wakes_its_worker_and_stops_nobody_else()
    {
        Exception? seen = null;
        var ran = false;
        var worker = new Thread(() =>
        {
            // The exception must travel back to the worker that asked. The line after the catch
            // then proves two things: the worker went on, and the queue still serves later work
            // after an action has thrown.
            try { ThreadUtility.RunOnMainThread(() => throw new InvalidOperationException("no save")); }
            catch (Exception exception) { seen = exception; }
            ThreadUtility.QueueOnMainThread(() => ran = true);
        })
        { IsBackground = true };
        worker.Start();
        StepUntil(() => ran);
        Assert.Equal("no save", seen?.Message);
    }

    [Fact]
    public void Work_queued_by_work_waits_for_the_next_frame()
    {
        var order = "";
        ThreadUtility.QueueOnMainThread(() =>
        {
            order += "a";
            // Queued while the queue is being worked off, so it must wait a frame: "ab" after the
            // first step, "abc" after the second. Otherwise work that queues itself again could
            // hold a frame for ever.
            ThreadUtility.QueueOnMainThread(() => order += "c");
        });
        ThreadUtility.QueueOnMainThread(() => order += "b");
        Assert.Equal("", order);
        Step();
        Assert.Equal("ab", order);
        Step();
        Assert.Equal("abc", order);
    }

    [Fact]
    public void What_a_closed_game_had_queued_does_not_run_in_the_next()
    {
        var ran = false;
        ThreadUtility.QueueOnMainThread(() => ran = true);
        Stage.Clear();
        ThreadUtility.SetUp();
        Step();
        Assert.False(ran);
    }
}
