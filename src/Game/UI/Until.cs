namespace Gildenrow;

/// <summary>Lets a routine wait for a callback.</summary>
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
