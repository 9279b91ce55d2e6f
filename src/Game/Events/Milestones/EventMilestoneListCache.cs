/*
 * Pairs a list of server milestones with the id of its event in a form that can be serialised, so
 * that a reader can tell whether the list fits the run at hand.
 */
namespace Gildenrow;

/// <summary>The server's last good list of milestones, and the run that it belongs to.</summary>
public sealed class EventMilestoneListCache
{
    [Serialised] SerializableEventMilestoneList _eventMilestones = new();
    [Serialised] string _eventId = "";

    /// <summary>
    /// Leaves the list and the id empty, which is the record used when no file can be read.
    /// </summary>
    public EventMilestoneListCache()
    {
    }

    public EventMilestoneListCache(List<EventMilestoneResponseData> milestones, string eventId)
    {
        // The entries are copied into a list of its own, but the milestone objects themselves stay
        // shared with the caller.
        _eventMilestones.eventMilestoneList.AddRange(milestones);
        _eventId = eventId;
    }

    public List<EventMilestoneResponseData> eventMilestones => _eventMilestones.eventMilestoneList;
    public string eventId => _eventId;

    public sealed class SerializableEventMilestoneList
    {
        [Serialised] List<EventMilestoneResponseData> _eventMilestoneList = [];

        public List<EventMilestoneResponseData> eventMilestoneList => _eventMilestoneList;
    }
}
