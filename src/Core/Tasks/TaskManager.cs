namespace Quenmark.Core;

/// <summary>Runs the game's routines in groups that outlive scenes. A reset ends all but the persistent ones.</summary>
public sealed class TaskManager : TaskGroup
{
    const string DefaultId = "DEFAULT_GROUP";
    const string PersistentId = "PERSISTENT_GROUP";

    static TaskGroup? _defaultGroup;
    static readonly Dictionary<string, TaskGroup> _createdGroups = [];
    static TaskGroup? _persistentGroup;
    static readonly Dictionary<string, TaskGroup> _persistentGroups = [];

    public static TaskState CreateTask(IEnumerator? routine, bool persistent = false)
    {
        CreateDefault();
        return new TaskState(routine, persistent ? _persistentGroup! : _defaultGroup!);
    }

    public static TaskState CreateTask(IEnumerator? routine, string groupID, bool persistent = false)
    {
        CreateDefault();
        return persistent
            ? CreateTask(routine, groupID, _persistentGroups, _persistentGroup!)
            : CreateTask(routine, groupID, _createdGroups, _defaultGroup!);
    }

    public static void StopAllTasksInGroup(string groupID)
    {
        if (_createdGroups.TryGetValue(groupID, out var group) && group.isAlive)
            group.StopAllRoutines();
    }

    public static void Reset()
    {
        foreach (var id in _createdGroups.Keys.ToArray())
            StopAllTasksInGroup(id);
        if (_defaultGroup is { isAlive: true })
            _defaultGroup.sceneObject.DestroyNow();
        _defaultGroup = null;
        _createdGroups.Clear();
    }

    static TaskState CreateTask(IEnumerator? routine, string groupID, Dictionary<string, TaskGroup> groups, TaskGroup root)
    {
        if (!groups.TryGetValue(groupID, out var group) || !group.isAlive)
        {
            group = root.sceneObject.Add<TaskGroup>();
            group.ID = groupID;
            groups[groupID] = group;
        }
        return new TaskState(routine, group);
    }

    static void CreateDefault()
    {
        if (_defaultGroup is not { isAlive: true })
            _defaultGroup = CreateRoot("TaskManager", DefaultId);
        if (_persistentGroup is not { isAlive: true })
            _persistentGroup = CreateRoot("PersistentTaskManager", PersistentId);
    }

    static TaskManager CreateRoot(string name, string id)
    {
        var root = new SceneObject(name).Add<TaskManager>();
        root.ID = id;
        root.sceneObject.KeepAcrossScenes();
        return root;
    }

    /// <summary>One routine: starts, pauses and stops it, and tells when it has run to its end.</summary>
    public sealed class TaskState(IEnumerator? routine, TaskGroup owner)
    {
        RoutineHandle? _runningRoutine;
        bool _running;
        bool _stopped;
        bool _isCut;

        public delegate void FinishedHandler(bool manual);
        public event FinishedHandler? Finished;

        // A routine that was ended by its group never clears _running, so its handle is asked too.
        public bool Running => _running && DoesOwnerExist && _runningRoutine is not { isRunning: false };
        public bool Paused { get; private set; }
        public bool DoesOwnerExist => owner.isAlive;

        /// <summary>The exception that ended the routine, if any. A failed task counts as finished.</summary>
        public Exception? error { get; private set; }

        public RoutineHandle Start()
        {
            _running = true;
            _runningRoutine = null;
            return _runningRoutine = owner.StartRoutine(CallWrapper());
        }

        public void Stop()
        {
            _isCut |= _running;
            if (DoesOwnerExist)
                owner.StopRoutine(_runningRoutine);
            _stopped = true;
            _running = false;
        }

        public void Pause() => Paused = true;

        public void Unpause() => Paused = false;

        IEnumerator CallWrapper()
        {
            yield return Run(routine);
            _running = false;
            // A stopped routine can't go on: started again it ends at once, but its last steps never ran.
            if (!_isCut)
                Finished?.Invoke(_stopped);
        }

        // Routines inside the routine are run the same way, so that a pause or a failure in one concerns the task.
        IEnumerator Run(IEnumerator? steps)
        {
            try
            {
                while (error == null)
                {
                    if (Paused)
                        yield return null;
                    else if (Advance(steps))
                        yield return steps!.Current is IEnumerator inner ? Run(inner) : steps.Current;
                    else
                        break;
                }
            }
            finally
            {
                (steps as IDisposable)?.Dispose();
            }
        }

        bool Advance(IEnumerator? steps)
        {
            try
            {
                return steps != null && steps.MoveNext();
            }
            catch (Exception exception)
            {
                error = exception;
                Log.Exception(exception);
                return false;
            }
        }
    }
}
