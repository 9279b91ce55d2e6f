namespace Gildenrow;

/// <summary>Has state that a reset of the game must put back to what it was before the first load.</summary>
public interface IResettable
{
    void Reset();
}

public static class IResettableExtensions
{
    public static void RegisterForReset(this IResettable resettable, params Func<IResettable?>[] resetAfter) =>
        ResetQueue.QueueResettable(resettable, resetAfter);
}

/// <summary>Resets everything that asked for it, each after what it depends on.</summary>
public static class ResetQueue
{
    static List<QueuedReset> _resetSteps = [];

    public static void QueueResettable(IResettable? resettable, params Func<IResettable?>[] resetAfter)
    {
        if (resettable == null)
            Log.Error("Cannot queue null resettable.");
        else if (!IsQueued(resettable))
            _resetSteps.Add(new QueuedReset([.. resetAfter], resettable, resettable.GetType().Name));
    }

    // Called at every read of a singleton, so it must not allocate.
    static bool IsQueued(IResettable resettable)
    {
        foreach (var step in _resetSteps)
        {
            if (step.resetTarget == resettable)
                return true;
        }
        return false;
    }

    public static void RunResetSteps()
    {
        // Reading a singleton during a reset queues it again; `done` keeps it from being reset twice.
        var done = new HashSet<IResettable>(ReferenceEqualityComparer.Instance);
        SortResettables();
        while (_resetSteps.Count > 0)
        {
            var step = _resetSteps[0];
            _resetSteps.RemoveAt(0);
            if (!done.Add(step.resetTarget))
                continue;
            Log.Info("Resetting " + step.resetDebugName);
            try
            {
                step.resetTarget.Reset();
            }
            catch (Exception exception)
            {
                Log.Exception(exception);
                Log.Info(step.resetDebugName + " couldn't be reset.");
            }
        }
    }

    // Asking for a dependency may create and register it: such late arrivals are sorted in as well.
    static void SortResettables()
    {
        var sorted = new List<QueuedReset>();
        for (var i = 0; i < _resetSteps.Count; i++)
        {
            var step = _resetSteps[i];
            var before = sorted.FindIndex(placed => placed.MustFollow(step));
            var after = sorted.FindLastIndex(step.MustFollow);
            sorted.Insert(before >= 0 ? before : after >= 0 ? after + 1 : sorted.Count, step);
        }
        _resetSteps = sorted;
    }

    sealed record QueuedReset(List<Func<IResettable?>> resetAfter, IResettable resetTarget, string resetDebugName)
    {
        public bool MustFollow(QueuedReset other) => resetAfter.Exists(find => find() == other.resetTarget);
    }
}
