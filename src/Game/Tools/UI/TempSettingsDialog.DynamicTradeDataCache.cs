/*
 * Ties a season index to its trades until Clear destroys them and resets the index.
 */
namespace Gildenrow;

public sealed partial class TempSettingsDialog
{
    /// <summary>The trades that were made up to test one season.</summary>
    public sealed class DynamicTradeDataCache(int seasonIndex, List<DynamicTradeData>? dynamicTradeDatas)
    {
        public const int NoSeason = -1;

        public int seasonIndex { get; private set; } = seasonIndex;
        public List<DynamicTradeData>? dynamicTradeDatas { get; } = dynamicTradeDatas;

        public void Clear()
        {
            dynamicTradeDatas?.ForEach(static trade => trade.Destroy());
            // The list is the caller's own object, so whoever passed it in sees it emptied too.
            dynamicTradeDatas?.Clear();
            seasonIndex = NoSeason;
        }
    }
}
