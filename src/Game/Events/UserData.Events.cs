namespace Gildenrow;

public sealed partial class UserData
{
    /// <summary>The run of the fair that the event's progression belongs to. It outlives a schedule that was cleared.</summary>
    public string eventRunID { get => GetProperty("", "eventRunID"); set => SetProperty(value, "eventRunID"); }
}
