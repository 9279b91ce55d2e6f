namespace Gildenrow;

/// <summary>Tells whether a clock that was moved has left a cycle hanging.</summary>
public static class ClockGuards
{
    static readonly TimeSpan TravelTolerance = TimeSpan.FromSeconds(5);
    static readonly TimeSpan StallTolerance = TimeSpan.FromSeconds(0.1);

    /// <summary>The clock went back, or ran past the end of the cycle without ending it.</summary>
    public static bool HasTravelled(DateTime previous, DateTime now, DateTime due) =>
        previous > now + TravelTolerance || previous > due + TravelTolerance;

    public static bool HasStalled(TimeSpan remaining, TimeSpan cycle) => remaining > cycle + StallTolerance;

    public static bool HasManualStalled(DateTime start, DateTime now, DateTime due, TimeSpan remaining, TimeSpan cycle)
    {
        if (start == DateTime.MinValue)
            return false;
        var endsBeforeItStarts = due < start && remaining == TimeSpan.Zero && cycle.TotalSeconds > Business.MIN_COLLECTION_TIME;
        return endsBeforeItStarts || start > now || HasStalled(remaining, cycle);
    }
}
