namespace Gildenrow;

/// <summary>Reports a season that is left.</summary>
[Seam("has only what every event has")]
public class SeasonSummaryEvent(UserData userData) : ZRWVantryEvent("seasonSummary")
{
    public UserData leavingUser { get; } = userData;
}
