/*
 * Keeps the accepted run in the save, from which EventService builds its active schedule.
 */
namespace Gildenrow;

/// <summary>The last schedule that the server sent.</summary>
public sealed class EventServerCache : GSObject
{
    public string id => GetProperty("", "id");
    public DateTime utcStartDate => GetProperty(DateTime.MinValue, "startDate");
    public DateTime utcEndDate => GetProperty(DateTime.MinValue, "endDate");

    public void Set(string id, DateTime startDate, DateTime endDate)
    {
        SetProperty(id, "id");
        SetProperty(startDate, "startDate");
        SetProperty(endDate, "endDate");
    }

    /// <summary>
    /// Equal minimum dates are never open, and EventService treats them as unknown.
    /// </summary>
    public void ClearCache() => Set("", DateTime.MinValue, DateTime.MinValue);
}
