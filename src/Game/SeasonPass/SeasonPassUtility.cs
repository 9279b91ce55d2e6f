namespace Gildenrow;

public static class SeasonPassUtility
{
    /// <summary>The new and the old points.</summary>
    public static event Action<int, int>? onPointsChanged;

    public static void AddPoints(int points)
    {
        if (UserData.current?.permanentUserDataProgress?.seasonPassStatus is not { } status)
            return;
        var old = status.challengePoints;
        status.challengePoints = Math.Max(0, old + points);
        onPointsChanged?.Invoke(status.challengePoints, old);
    }
}
