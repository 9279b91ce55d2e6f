namespace Gildenrow;

/// <summary>One call after a wait. The wait is a routine of the component, and ends with it.</summary>
static class Delays
{
    public static RoutineHandle AfterSeconds(this Component owner, double seconds, Action action) =>
        owner.StartRoutine(After(new WaitSeconds((float)seconds), action));

    public static RoutineHandle AfterFrame(this Component owner, Action action) => owner.StartRoutine(After(null, action));

    static IEnumerator After(object? wait, Action action)
    {
        yield return wait;
        action();
    }
}
