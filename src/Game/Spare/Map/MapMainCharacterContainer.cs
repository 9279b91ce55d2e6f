/*
 * Passes calls on to the figure among its children, and trade calls to that figure's bubble. Where
 * there is no figure, or it isn't a MapTradeCharacter, they do nothing.
 */
namespace Gildenrow;

/// <summary>The place of one figure on the map, with the bubble of their trade.</summary>
public sealed class MapMainCharacterContainer : Component
{
    bool _isElwin;
    MapCharacter? _mapCharacter;

    public bool isAutomatedBusinessTraveller => _isElwin;
    /// <summary>
    /// Found on first read and then kept; a search that finds nothing is repeated at the next read.
    /// </summary>
    public MapCharacter? mapCharacter => _mapCharacter ??= GetInChildren<MapCharacter>(includeInactive: true);
    public TradeBubble? tradeBubble => (mapCharacter as MapTradeCharacter)?.tradeBubble;
    public string mapSettingsCharacterKey => _isElwin ? Constants.ELWIN_MAP_SCREEN_KEY : mapCharacter?.mapSettingsCharacterKey ?? "";

    /// <summary>
    /// With _isElwin set, the data comes from the map configuration, even if a figure is present.
    /// </summary>
    public AbstractCharacterData? abstractCharacterData => _isElwin
        ? DataManager.instance.mapConfigurationData.GetMapScreenCharacterForKey(Constants.ELWIN_MAP_SCREEN_KEY)?.asset
        : mapCharacter?.abstractCharacterData;

    public void Setup() => mapCharacter?.Setup();
    public void Cleanup() => mapCharacter?.Cleanup();
    public void ShowSparkle() => mapCharacter?.ShowSparkle();
    public void RefreshTrade() => tradeBubble?.RefreshTrade();
    public void ShowTrade(bool showOnlyActive) => tradeBubble?.ShowTrade(showOnlyActive);
    public void HideTrade(bool clearTradeData) => tradeBubble?.HideTrade(clearTradeData);
}
