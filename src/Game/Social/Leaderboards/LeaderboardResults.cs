namespace Gildenrow;

/// <summary>A ranked board, and where the player stands on it.</summary>
public readonly record struct LeaderboardResults
{
    [Seam("nobody is ranked")]
    public bool HasResults() => false;
}
