namespace Gildenrow;

public sealed partial class UserData
{
    /// <summary>
    /// The run of the fair that the server has named last. It outlives a schedule that was cleared. The event's progression belongs to
    /// its own "contentName" until this one can be played.
    /// </summary>
    public string eventRunID { get => GetProperty("", "eventRunID"); set => SetProperty(value, "eventRunID"); }
}
