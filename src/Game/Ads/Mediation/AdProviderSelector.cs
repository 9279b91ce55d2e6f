namespace Gildenrow;

public static class AdProviderSelector
{
    /// <summary>None in a game without scenes, which shows no ads.</summary>
    public static IAdSdk? sdk => Projector.current;

    public static IAdProvider? GetActiveAdProvider() => sdk is { } found ? new AdMaxProvider(found) : null;
}
