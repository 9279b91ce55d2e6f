/*
 * Keeps a pool of generated and static trades per content, so that rules aren't expanded again at
 * every update. GetTradeDataFromDynamicTradeData rebuilds the pool when the player's season index
 * differs from the cached one. The cache owns the RuntimeTradeData in its pool and destroys them
 * on Clear, so they must not be used after that.
 */
namespace Gildenrow;

// Trades made of a season's rules, once for each content and season.
public partial class TradeService
{
    readonly Dictionary<UserData.Content, DynamicTradeDataCache> _dynamicTradeDataCaches = [];

    bool IsCached(UserData.Content contentMode, int seasonIndex) =>
        _dynamicTradeDataCaches.TryGetValue(contentMode, out var cache) && cache.seasonIndex == seasonIndex;

    /// <summary>
    /// While the season index matches, the rules and statics passed in are ignored and the cached
    /// list is returned. A rebuild needs a current season.
    /// </summary>
    public List<TradeData> GetTradeDataFromDynamicTradeData(
        UserData.Content contentMode, List<DynamicTradeData> rules, List<TradeData> statics)
    {
        var seasonIndex = UserData.current!.GetUserProgressDataFromContent(contentMode)!.seasonIndex;
        if (!_dynamicTradeDataCaches.TryGetValue(contentMode, out var cache))
            _dynamicTradeDataCaches[contentMode] = cache = new DynamicTradeDataCache();
        if (cache.seasonIndex != seasonIndex)
            cache.Update(seasonIndex, [.. GenerateTradeData(season!, rules), .. statics]);
        return cache.tradeDatas;
    }

    public static List<TradeData> GenerateTradeData(SeasonData seasonData, List<DynamicTradeData> rules) =>
        rules.SelectMany(rule => rule.GenerateTradeData(seasonData)).ToList();

    /// <summary>
    /// _availableTradeData keeps the old list until it is assigned again.
    /// </summary>
    public void ClearDynamicTradeDataCache(UserData.Content contentMode) =>
        _dynamicTradeDataCaches.GetValueOrDefault(contentMode)?.Clear();

    /// <summary>For tools: another pool than the season's own.</summary>
    public void OverrideAvailableTradeData(UserData.Content contentMode, List<DynamicTradeData> rules, List<TradeData> statics)
    {
        // Without this, a pool cached for the same season would be returned and the given rules
        // ignored.
        ClearDynamicTradeDataCache(contentMode);
        _availableTradeData = GetTradeDataFromDynamicTradeData(contentMode, rules, statics);
        Announce(state);
    }

    public sealed class DynamicTradeDataCache
    {
        /// <summary>
        /// -1 marks an empty cache, which makes the next request rebuild it.
        /// </summary>
        public int seasonIndex { get; private set; } = -1;
        public List<TradeData> tradeDatas { get; private set; } = [];

        public void Update(int seasonIndex, List<TradeData> tradeDatas)
        {
            Clear();
            this.seasonIndex = seasonIndex;
            this.tradeDatas = tradeDatas;
        }

        public void Clear()
        {
            // Static trades weren't made here, so they are dropped from the list but not
            // destroyed.
            foreach (var trade in tradeDatas.OfType<RuntimeTradeData>())
                trade.Destroy();
            tradeDatas = [];
            seasonIndex = -1;
        }
    }
}
