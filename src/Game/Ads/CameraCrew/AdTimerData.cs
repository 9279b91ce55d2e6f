namespace Gildenrow;

/// <summary>The window of the alternate waits, in UTC.</summary>
public readonly record struct AdTimerData(DateTime startDate, DateTime endDate, bool success);
