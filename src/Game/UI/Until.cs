namespace Gildenrow;

/// <summary>For routines that go on when something tells its end by a call.</summary>
public static class Until
{
    public static IEnumerator Called(Action<Action> start)
    {
        var isCalled = false;
        start(() => isCalled = true);
        while (!isCalled)
            yield return null;
    }
}
