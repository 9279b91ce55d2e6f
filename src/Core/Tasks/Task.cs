/*
 * Gives a caller a handle on one TaskState: the constructor gets it from TaskManager, and the
 * members pass calls, state and the Finished event through.
 */
namespace Quenmark.Core;

/// <summary>Runs a routine that belongs to no scene object.</summary>
public sealed class Task
{
    readonly TaskManager.TaskState _task;

    public delegate void FinishedHandler(bool manual);
    public event FinishedHandler? Finished;

    public Task(IEnumerator? routine, bool autoStart = true, bool persistent = false)
    {
        _task = TaskManager.CreateTask(routine, persistent);
        // Attached before the start, so that no ending is missed. With autoStart false a caller
        // can likewise attach to Finished before calling Start.
        _task.Finished += TaskFinished;
        if (autoStart)
            Start();
    }

    public RoutineHandle? routine { get; private set; }
    public bool Running => _task.Running;
    public bool Paused => _task.Paused;
    public Exception? error => _task.error;

    public void Start() => routine = _task.Start();

    /// <summary>
    /// Stopping a running task raises no Finished.
    /// </summary>
    public void Stop() => _task.Stop();

    public void Pause() => _task.Pause();

    public void Unpause() => _task.Unpause();

    void TaskFinished(bool manual) => Finished?.Invoke(manual);
}
