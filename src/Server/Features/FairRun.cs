using System;

namespace Gildenrow.Server;

/// <summary>One week's fair. Its number counts from the calendar's first opening and may be negative.</summary>
readonly record struct FairRun(string id, int number, DateTime opens, DateTime closes)
{
    public bool IsOpenAt(DateTime time) => opens <= time && time < closes;
}
