namespace Gildenrow;

/// <summary>The points that lie in one tier, and what that tier alone costs.</summary>
public readonly record struct MilestonePoints(int CurrentPoints, int RequiredPoints)
{
    public bool isFull => CurrentPoints >= RequiredPoints;
}
