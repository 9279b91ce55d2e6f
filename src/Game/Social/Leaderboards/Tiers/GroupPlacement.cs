/*
 * Holds a tier's range of ranks and formats it as one rank or as a span.
 */
namespace Gildenrow;

/// <summary>The ranks of a tier, both ends included.</summary>
public readonly record struct GroupPlacement(int top, int bottom)
{
    public bool IsSingleRank() => top == bottom;
    /// <summary>
    /// True for one rank or two neighbours: 4 to 5 passes, 4 to 6 does not.
    /// </summary>
    public bool IsSingleRankInterval() => bottom - top is 0 or 1;
    public bool DoesContainsPlacement(int placement) => top <= placement && placement <= bottom;

    public string GetText() => IsSingleRank()
        ? UILocalizationSettings.main.leaderboardSingleRank.FormatLocalized(top)
        : UILocalizationSettings.main.leaderboardRank.FormatLocalized(top, bottom);
}
