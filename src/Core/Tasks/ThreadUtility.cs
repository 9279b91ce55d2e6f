using System.Runtime.ExceptionServices;
using System.Threading;

namespace Quenmark.Core;

/// <summary>Lets worker threads run work on the main thread, once a frame and in the order it came.</summary>
public static class ThreadUtility
{
    static readonly List<Action> queue = [];
    static SceneObject? _mainThreadRoutineRunner;

    public static Thread? mainThread { get; set; }
    public static bool onMainThread => Thread.CurrentThread == mainThread;

    /// <summary>Called once on the main thread, after the first scene and before any worker.</summary>
    public static void SetUp()
    {
        mainThread = Thread.CurrentThread;
        if (_mainThreadRoutineRunner.Exists())
            return;
        // Tests start many games in one process. What a closed one had still queued belongs to it alone.
        lock (queue)
            queue.Clear();
        _mainThreadRoutineRunner = new SceneObject("ThreadUtilityProxy");
        _mainThreadRoutineRunner.KeepAcrossScenes();
        _mainThreadRoutineRunner.Add<TaskManager>().StartRoutine(RunQueue());
    }

    public static void QueueOnMainThread(Action action)
    {
        lock (queue)
            queue.Add(action);
    }

    public static void RunOnMainThread(Action action)
    {
        if (onMainThread)
            action();
        else
            ActionExecution.Run(action, queue).Wait();
    }

    public static T RunOnMainThread<T>(Func<T> function)
    {
        T result = default!;
        RunOnMainThread(() => { result = function(); });
        return result;
    }

    static IEnumerator RunQueue()
    {
        while (true)
        {
            Action[] actions;
            lock (queue)
            {
                actions = [.. queue];
                queue.Clear();
            }
            foreach (var action in actions)
                RunSafely(action);
            yield return null;
        }
    }

    static void RunSafely(Action action)
    {
        try
        {
            action();
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
        }
    }

    sealed class ActionExecution(Action toRun)
    {
        readonly ManualResetEventSlim _completeHandle = new();
        Exception? _failure;

        public static ActionExecution Run(Action action, List<Action> queue)
        {
            var execution = new ActionExecution(action);
            lock (queue)
                queue.Add(execution.Run);
            return execution;
        }

        // A failure is passed to the waiting worker, which must be woken in any case.
        void Run()
        {
            try
            {
                toRun();
            }
            catch (Exception exception)
            {
                _failure = exception;
                throw;
            }
            finally
            {
                _completeHandle.Set();
            }
        }

        public void Wait()
        {
            _completeHandle.Wait();
            if (_failure != null)
                ExceptionDispatchInfo.Throw(_failure);
        }
    }
}
