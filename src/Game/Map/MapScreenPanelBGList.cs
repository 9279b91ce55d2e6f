/*
 * Builds the background strips from the highest business down to the first, choosing each template
 * by the business's place and side. The strips therefore stand in reverse order to the businesses.
 */
namespace Gildenrow;

/// <summary>The strips of street behind the panels.</summary>
public sealed class MapScreenPanelBGList : Component
{
    /// <summary>
    /// Positions in the end template list, which must keep this order: even for left, odd for
    /// right.
    /// </summary>
    const int PANEL_BG_END_DIRT_LEFT = 0, PANEL_BG_END_DIRT_RIGHT = 1, PANEL_BG_END_CLEAN_LEFT = 2, PANEL_BG_END_CLEAN_RIGHT = 3,
        PANEL_BG_END_FENCE_LEFT = 4, PANEL_BG_END_FENCE_RIGHT = 5;

    SceneObject _mapBGContainer = null!;
    readonly List<Placement> _mapPanelBGList = [];

    public IReadOnlyList<Placement> strips => _mapPanelBGList;

    public void Clear()
    {
        _mapPanelBGList.Clear();
        MapScreen.DestroyChildren(_mapBGContainer);
    }

    public void Setup(List<BusinessData> businesses)
    {
        var settings = DataManager.instance.permanentMapConfigurationData;
        _mapPanelBGList.Clear();
        // The list must not be empty, or this access throws.
        var lastIsTop = MapScreenPanelList.IsTop(businesses[^1]);
        var isHighestPlain = true;
        // With four businesses and a top one last, index 3 gets the right fence, 2 the clean left
        // end, and 1 and 0 their own templates. Without a top one, index 3 gets the right dirt
        // end.
        for (var i = businesses.Count - 1; i >= 0; i--)
        {
            var isOdd = i % 2 == 1;
            if (MapScreenPanelList.IsTop(businesses[i]))
            {
                Add(settings.mapPanelBGEndTemplates, isOdd ? PANEL_BG_END_FENCE_RIGHT : PANEL_BG_END_FENCE_LEFT);
                continue;
            }
            if (!isHighestPlain)
                Add(settings.mapPanelBGTemplates, i);
            else if (lastIsTop)
                Add(settings.mapPanelBGEndTemplates, isOdd ? PANEL_BG_END_CLEAN_RIGHT : PANEL_BG_END_CLEAN_LEFT);
            else
                Add(settings.mapPanelBGEndTemplates, isOdd ? PANEL_BG_END_DIRT_RIGHT : PANEL_BG_END_DIRT_LEFT);
            isHighestPlain = false;
        }
    }

    void Add(MapPanelTemplateList? list, int index)
    {
        // A missing template adds no strip, so there can be fewer strips than businesses.
        if (MapScreenPanelList.TemplateAt(list, index) is { } template)
            _mapPanelBGList.Add(Stage.Create(template, _mapBGContainer).placement);
    }
}
