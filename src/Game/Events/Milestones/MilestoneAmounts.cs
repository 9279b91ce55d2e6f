namespace Gildenrow;

/// <summary>Where a value stands among rising amounts.</summary>
static class MilestoneAmounts
{
    public static int Reached(IEnumerable<double> amounts, double value) => amounts.TakeWhile(amount => amount <= value).Count();

    /// <summary>How much of the way from the last reached amount to the next is done; all of it from the last on.</summary>
    public static float PartOfNext(IReadOnlyList<double> amounts, double value)
    {
        var next = Reached(amounts, value);
        if (next == amounts.Count)
            return 1;
        var from = next == 0 ? 0 : amounts[next - 1];
        return (float)((value - from) / (amounts[next] - from));
    }
}
