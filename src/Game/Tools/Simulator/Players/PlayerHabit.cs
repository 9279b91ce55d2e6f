namespace Gildenrow;

/// <summary>When one of the daily players comes, and how he plays: a row of players.json.</summary>
public sealed class PlayerHabit
{
    public string name = "";

    /// <summary>The hours of the day at which a sitting begins, rising. A run's start counts as the first of them.</summary>
    public float[] sittingHours = [];
    public float sittingMinutes, secondsPerTap;
    public bool films;

    /// <summary>When the next sitting begins, both times counted from the run's start.</summary>
    public TimeSpan NextSitting(TimeSpan played)
    {
        for (var day = played.Days; ; day++)
            foreach (var hour in sittingHours)
                if (TimeSpan.FromDays(day) + TimeSpan.FromHours(hour - sittingHours[0]) is var start && start > played)
                    return start;
    }
}
