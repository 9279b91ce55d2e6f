namespace Gildenrow;

/// <summary>What the milestones of an event count, and what they bring.</summary>
public sealed class EventMilestoneSettings : DataAsset
{
    [Seam("counts nothing")]
    public void Setup() { }

    [Seam("there is nothing to load")]
    public RoutineHandle Preload() => TaskManager.CreateTask(null).Start();
}
