/*
 * Checks the life of a Task: start, pause, stop, failure, nested waits, and the groups and resets
 * of TaskManager. Count adds one to _steps each time it is resumed, so that field tells how often
 * routines really ran. Handlers that must see the end are attached before Start wherever a task is
 * created without autoStart.
 */
namespace Gildenrow.Tests.Core;

public sealed class TaskTests : GameTest
{
    int _steps;

    IEnumerator Count(int steps)
    {
        // After the last step one more resume is needed to leave the loop, so the end comes a
        // frame later.
        for (var i = 0; i < steps; i++)
        {
            _steps++;
            yield return null;
        }
    }

    [Fact]
    public void A_task_pauses_goes_on_and_reports_its_end()
    {
        var ends = new List<bool>();
        var task = new Task(Count(3), autoStart: false);
        task.Finished += ends.Add;
        task.Start();
        task.Pause();
        Step(frames: 5);
        // Start itself runs the routine up to its first yield; the five paused frames add nothing.
        Assert.Equal(1, _steps);

        task.Unpause();
        // Two frames bring the count to 3, and the third finds the loop finished. Finished then
        // passes false.
        Step(frames: 2);
        Assert.Empty(ends);
        Step();
        Assert.Equal([false], ends);
        Assert.False(task.Running);
    }

    [Fact]
    public void A_stopped_task_reports_nothing_but_cleans_up()
    {
        var (cleaned, reports) = (false, 0);
        IEnumerator Work()
        {
            // Stop has to dispose the routine for this finally block to run, as the wait never
            // completes.
            try { yield return new WaitSeconds(5); }
            finally { cleaned = true; }
        }
        var task = new Task(Work());
        task.Finished += _ => reports++;
        task.Stop();
        Step(10);
        Assert.True(cleaned);
        Assert.False(task.Running);

        // A stopped task can't be started again, and ten seconds, twice the wait, bring no report.
        task.Start();
        Step(10);
        Assert.Equal((false, 0), (task.Running, reports));
    }

    [Fact]
    public void A_failure_ends_the_task_also_one_in_a_routine_inside_it()
    {
        IEnumerator Fail()
        {
            yield return null;
            throw new InvalidOperationException("broken asset");
        }
        IEnumerator Outer()
        {
            // The inner failure must end the outer routine too, without reaching the next line,
            // and be reported only once.
            yield return Fail();
            Assert.Fail("went on after a failure");
        }
        var ended = false;
        var task = new Task(Outer(), autoStart: false);
        task.Finished += _ => ended = true;
        task.Start();
        Step(frames: 2);
        Assert.True(ended);
        Assert.False(task.Running);
        Assert.Equal("broken asset", task.error?.Message);
        Assert.Equal(["broken asset"], errors);
    }

    [Fact]
    public void Waits_inside_a_task_keep_their_meaning()
    {
        var inner = new Task(Count(4));
        IEnumerator Outer()
        {
            // The outer task waits for a routine that its own task is already running, without
            // advancing it a second time: four frames give 4 steps, not more.
            yield return inner.routine;
            yield return new WaitSeconds(1);
            _steps = 100;
        }
        var task = new Task(Outer());
        Step(0.25f, 4);
        Assert.Equal(4, _steps);
        // One second is four frames of 0.25; the fifth allows for the frame in which the wait
        // begins.
        Step(0.25f, 5);
        Assert.Equal(100, _steps);
        Assert.False(task.Running);
    }

    [Fact]
    public void A_reset_ends_all_but_persistent_tasks_each_time()
    {
        for (var round = 0; round < 2; round++)
        {
            var ordinary = new Task(Count(100));
            var named = TaskManager.CreateTask(Count(100), "AssetManager_Load");
            var persistent = TaskManager.CreateTask(Count(100), "AssetManager_Load", persistent: true);
            named.Start();
            persistent.Start();
            TaskManager.Reset();
            Assert.False(ordinary.Running);
            Assert.False(named.DoesOwnerExist);
            _steps = 0;
            Step(frames: 3);
            // Three frames give exactly 3 steps, so the persistent task alone is still running.
            Assert.Equal(3, _steps);
            // A reset spares it, so it would add its steps to the count of the next round.
            persistent.Stop();
        }
    }

    [Fact]
    public void Only_the_named_group_is_stopped()
    {
        var download = TaskManager.CreateTask(Count(9), "AssetManager_Download");
        var other = TaskManager.CreateTask(Count(9), "AssetManager_Load");
        var ordinary = TaskManager.CreateTask(Count(9));
        foreach (var task in new[] { download, other, ordinary })
            task.Start();
        TaskManager.StopAllTasksInGroup("AssetManager_Download");
        // Naming the default group must not stop the task created without a group.
        TaskManager.StopAllTasksInGroup("DEFAULT_GROUP");
        Assert.Equal([false, true, true], [download.Running, other.Running, ordinary.Running]);
    }
}
