/*
 * Creates one panel for each business that has a template and answers lookups by business,
 * position or character. Setup clears the old panels and adds the new ones in order, alternating
 * sides. The list runs from the first business upwards, while the container's children run the
 * other way.
 */
namespace Gildenrow;

/// <summary>The panels of the businesses, the first business lowest.</summary>
public sealed class MapScreenPanelList : Component
{
    const int PANEL_TYPE_NORMAL = 0, PANEL_TYPE_END = 1, PANEL_TYPE_TOP_BUSINESS = 2;

    MapScreen _mapScreen = null!;
    SceneObject _mapBusinessContainer = null!;
    readonly List<MapPanelItem> _mapPanelList = [];
    MapPanelTemplateList? _mapPanelItemTemplateList, _mapPanelItemEndTemplateList;

    public IReadOnlyList<MapPanelItem> panels => _mapPanelList;

    public void Setup(List<BusinessData>? businesses)
    {
        // Null leaves the present panels standing; an empty list removes them.
        if (businesses == null)
            return;
        Clear();
        var settings = DataManager.instance.permanentMapConfigurationData;
        _mapPanelItemTemplateList = settings.mapPanelItemTemplates;
        _mapPanelItemEndTemplateList = settings.mapPanelItemEndTemplates;
        // Even positions face right and odd ones left, and top wins over end. Three businesses
        // without a top one become right normal, left normal and right end.
        for (var i = 0; i < businesses.Count; i++)
            AddMapItem(businesses[i], i % 2 == 1 ? BusinessOrientation.Left : BusinessOrientation.Right,
                IsTop(businesses[i]) ? PANEL_TYPE_TOP_BUSINESS : i == businesses.Count - 1 ? PANEL_TYPE_END : PANEL_TYPE_NORMAL);
    }

    /// <summary>
    /// A skin's value replaces that of the business, even when it is false.
    /// </summary>
    internal static bool IsTop(BusinessData business) => (DataManager.instance.GetSkin(business) ?? business).isTopBusiness;

    public void Clear()
    {
        _mapPanelList.Clear();
        MapScreen.DestroyChildren(_mapBusinessContainer);
    }

    public void AddMapItem(BusinessData businessData, BusinessOrientation orientation, int panelType)
    {
        var isLeft = orientation == BusinessOrientation.Left;
        // A normal panel takes the template whose index is the number of children, so Clear must
        // have emptied the container before. An end panel reuses entry 0 or 1 of the same list,
        // and a top business takes 2 or 3 of the end list, by side.
        var template = panelType switch
        {
            // Counts the panels that stand, so a missing template moves the next ones up.
            PANEL_TYPE_NORMAL => TemplateAt(_mapPanelItemTemplateList, _mapBusinessContainer.children.Count),
            PANEL_TYPE_END => TemplateAt(_mapPanelItemTemplateList, isLeft ? 1 : 0),
            _ => TemplateAt(_mapPanelItemEndTemplateList, isLeft ? 3 : 2),
        };
        // Such a business gets no panel, so lookups for it return null and callers must check.
        if (template == null)
            return;
        var panel = Stage.Create<MapPanelItem>(template, _mapBusinessContainer);
        // Each new panel goes before its elder siblings, which leaves the first business last
        // among them and thus lowest.
        panel.sceneObject.siblingIndex = 0;
        panel.Setup(businessData, orientation, _mapScreen);
        _mapPanelList.Add(panel);
    }

    /// <summary>
    /// A missing list or an index out of range gives null instead of an exception.
    /// </summary>
    internal static Template? TemplateAt(MapPanelTemplateList? list, int index) => list?.assetTemplatesList.ElementAtOrDefault(index);

    public MapPanelItem? GetMapPanelItem(BusinessData businessData) => _mapPanelList.Find(panel => panel.businessData == businessData);
    public MapPanelItem? GetMapPanel(BusinessData businessData) => GetMapPanelItem(businessData);
    /// <summary>
    /// Counts the panels that exist, so after a skipped business the index no longer matches the
    /// business list.
    /// </summary>
    public SceneObject? GetNthBusinessPanel(int index) => _mapPanelList.ElementAtOrDefault(index)?.sceneObject;

    /// <summary>The panels of the businesses that the character helps; optionally also of those where it stands.</summary>
    public List<MapPanelItem> GetMapPanelList(CharacterData characterData,
        bool includeAssociatedBusinesses) => _mapPanelList.FindAll(panel =>
        characterData.upgradeBusinessData is { } helped && helped == panel.businessData
        || includeAssociatedBusinesses && panel.ContainsCharacter(characterData)
        || characterData.affectAllBusinesses);
}
