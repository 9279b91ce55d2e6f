/*
 * Holds the asset settings that the map is built from, and answers questions about them. Preload
 * starts the loading of the four template lists together; each loaded list then loads its own
 * templates in order and caches them by index. The asset properties read whatever their reference
 * holds at that moment, so code that needs the templates should wait for the routine that Preload
 * returns. The remaining methods are lookups, and two of them depend on state outside the asset:
 * the current user's content mode and the running event's theme.
 */
namespace Gildenrow;

public enum BottomMapMode { Default, Custom }

/// <summary>Object templates that the map's stack is built from, by their place in the list.</summary>
public sealed class MapPanelTemplateList : DataAsset
{
    [DuplicatesAllowedInArray] List<AssetReferenceTemplate> _assetTemplatesList = [];
    /// <summary>
    /// Stays null until the first read of assetTemplatesList or the end of PreloadRoutine,
    /// whichever comes first.
    /// </summary>
    List<Template?>? _cachedTemplates;

    /// <summary>
    /// A read before the preload ends builds the list from what the references return at that
    /// moment and keeps it. The preload replaces that list when it finishes, so don't hold on to an
    /// instance read earlier.
    /// </summary>
    public List<Template?> assetTemplatesList => _cachedTemplates ??= [.. _assetTemplatesList.Select(reference => reference.asset)];

    public RoutineHandle Preload() => TaskManager.CreateTask(PreloadRoutine()).Start();

    IEnumerator PreloadRoutine()
    {
        var loaded = new List<Template?>(_assetTemplatesList.Count);
        foreach (var reference in _assetTemplatesList)
        {
            yield return reference.LoadAsyncRoutine();
            // A missing template stays as null, so that the others keep their index.
            loaded.Add(reference.IsAssetLoaded ? reference.asset : null);
        }
        // Assigned after the last template, so that no reader sees a half-filled list with fewer
        // indexes.
        _cachedTemplates = loaded;
    }
}

/// <summary>The settings of the street's map.</summary>
public sealed class MapConfigurationData : DataAsset, IDebrisList
{
    const string FlyersLayer = "Flyers";

    List<MapScreenCharacter> _mapScreenCharacters = [];
    [MainGameMapMappings] MapPanelMappings _mapPanelMappings = new();
    /// <summary>
    /// Built at the first lookup and not refreshed, so a character added to the list after that
    /// isn't found.
    /// </summary>
    Dictionary<string, AssetReferenceAbstractCharacterData>? _mapScreenCharactersLookupCache;
    int _mapCharacterSectionExtension = 0;
    float _breakpointSequenceDelay = 0.25f;
    AssetReferenceMapPanelTemplateList _mapPanelItemTemplates = new(),
        _mapPanelItemEndTemplates = new(), _mapPanelBGTemplates = new(), _mapPanelBGEndTemplates = new();
    DebrisList _debrisList = new();
    AssetReferenceBusinessData _landmarkBusinessData = new();
    List<AssetReferenceBusinessData> _businessesAllowedAtTopOfMap = [];
    AssetReferenceTemplate _mainCharacterPanel = new();
    AssetReferenceSprite _bottomMapSprite = new();
    ResourcesReferenceAnimatorController _automatedBusinessTravelerAnimationController = new();
    string[] _eventDialogTypes = [];

    public Template? cashBreakpointTemplate, liquorBreakpointTemplate,
        dazevodazBreakpointTemplate, cardBreakpointTemplate, shardBreakpointTemplate;
    public BottomMapMode mapMode = BottomMapMode.Default;
    public bool showBottomCapProps = true;
    public Template? customBottomCap;

    public List<MapScreenCharacter> mapScreenCharacters => _mapScreenCharacters;
    public MapPanelMappings mapPanelMappings => _mapPanelMappings;
    public int mapCharacterSectionExtension => _mapCharacterSectionExtension;
    public float breakPointSequenceDelay => _breakpointSequenceDelay;
    public DebrisList debrisList => _debrisList;
    public MapPanelTemplateList? mapPanelItemTemplates => _mapPanelItemTemplates.asset;
    public MapPanelTemplateList? mapPanelItemEndTemplates => _mapPanelItemEndTemplates.asset;
    public MapPanelTemplateList? mapPanelBGTemplates => _mapPanelBGTemplates.asset;
    public MapPanelTemplateList? mapPanelBGEndTemplates => _mapPanelBGEndTemplates.asset;
    public Template? mainCharacterPanel => _mainCharacterPanel.asset;
    public Sprite? bottomMapSprite => _bottomMapSprite.asset;
    public string bottomMapSpritePath => _bottomMapSprite.path;
    public AnimatorController? automatedBusinessTravelerAnimationController => _automatedBusinessTravelerAnimationController.asset;
    public BusinessData? landmarkBusinessData => _landmarkBusinessData.IsAssetPathAssigned ? _landmarkBusinessData.asset : null;

    /// <summary>
    /// An unknown key gives null. Two characters with the same key make ToDictionary throw at the
    /// first lookup, so keys must be unique.
    /// </summary>
    public AssetReferenceAbstractCharacterData? GetMapScreenCharacterForKey(string key)
    {
        _mapScreenCharactersLookupCache ??= _mapScreenCharacters.ToDictionary(
            character => character.characterKey, character => character.characterData);
        return _mapScreenCharactersLookupCache.GetValueOrDefault(key);
    }

    public RoutineHandle Preload() => TaskManager.CreateTask(PreloadRoutine()).Start();

    IEnumerator PreloadRoutine()
    {
        var lists = new[] { _mapPanelItemTemplates, _mapPanelItemEndTemplates, _mapPanelBGTemplates, _mapPanelBGEndTemplates };
        // ToArray starts all four tasks before the first wait. Without it, the lazy Select would
        // start each list only after the one before had finished.
        foreach (var task in lists.Select(list => TaskManager.CreateTask(PreloadList(list)).Start()).ToArray())
            yield return task;
    }

    static IEnumerator PreloadList(AssetReferenceMapPanelTemplateList reference)
    {
        yield return reference.LoadAsyncRoutine();
        // A list that didn't load is passed over, so one missing asset doesn't end the preload in
        // an exception.
        if (reference.IsAssetLoaded)
            yield return reference.asset!.Preload();
    }

    /// <summary>
    /// Compares the bare class name without its namespace, so renaming a dialog class means
    /// changing the setting too.
    /// </summary>
    public bool IsEventDialogType(Type type) => _eventDialogTypes.Contains(type.Name);

    /// <summary>
    /// The landmark counts only while the list is empty. With A and B in the list, a landmark C is
    /// no longer a top business.
    /// </summary>
    public bool IsTopBusiness(BusinessData businessData) => _businessesAllowedAtTopOfMap.Count == 0
        ? landmarkBusinessData == businessData
        : _businessesAllowedAtTopOfMap.Exists(reference => reference.asset == businessData);

    /// <summary>
    /// During an event the flyers show whatever the theme says, and other debris needs the theme's
    /// list. Without a theme the comparison with true fails, so just the flyers remain.
    /// </summary>
    public bool IsDebrisLayerVisible(string debrisType) => UserDataService.current?.contentMode == UserData.Content.TimeLimitedEvent
        ? debrisType == FlyersLayer || DataManager.instance.limitedTimeContent?.themeSettings?.debrisList.ContainsDebris(debrisType) == true
        : _debrisList.ContainsDebris(debrisType);

    public sealed class MapScreenCharacter
    {
        public string characterKey = "";
        public AssetReferenceAbstractCharacterData characterData = new();
    }
}
