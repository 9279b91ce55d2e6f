/*
 * Sets the roof picture: the event theme's sprite if there is one, otherwise the landmark or plain
 * roof, depending on whether the last business is a top one.
 */
namespace Gildenrow;

/// <summary>The picture above the street's highest panel.</summary>
public sealed class MapScreenTopCap : Component
{
    Sprite? _plainRoof, _withLandmark;
    Image _topCap = null!;

    public void Setup(List<BusinessData> businesses) =>
        _topCap.sprite = EventThemeSettings.Of(UserDataService.instance.contentMode)?.topMapSprite
            ?? (MapScreenPanelList.IsTop(businesses[^1]) ? _withLandmark : _plainRoof);
}
