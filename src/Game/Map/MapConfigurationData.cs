namespace Gildenrow;

public enum BottomMapMode { Default, Custom }

public interface IDebrisList
{
    DebrisList debrisList { get; }
}

/// <summary>The decoration layers that a map shows.</summary>
public sealed class DebrisList
{
    List<string> _debrisList = [];

    public bool ContainsDebris(string name) => _debrisList.Contains(name);
}

/// <summary>Object templates that the map's stack is built from.</summary>
public sealed class MapPanelTemplateList : DataAsset
{
    List<AssetReferenceTemplate> _assetTemplatesList = [];
    List<Template>? _cachedTemplates;

    public List<Template> assetTemplatesList => _cachedTemplates ??= _assetTemplatesList.Select(reference => reference.asset!).ToList();

    public RoutineHandle Preload() => TaskManager.CreateTask(PreloadRoutine()).Start();

    IEnumerator PreloadRoutine()
    {
        foreach (var reference in _assetTemplatesList)
            yield return reference.LoadAsyncRoutine();
        _cachedTemplates = null;
    }
}

/// <summary>The settings of the street's map.</summary>
public sealed class MapConfigurationData : DataAsset, IDebrisList
{
    List<MapScreenCharacter> _mapScreenCharacters = [];
    MapPanelMappings _mapPanelMappings = new();
    int _mapCharacterSectionExtension = 0;
    float _breakpointSequenceDelay = 0.25f;
    AssetReferenceMapPanelTemplateList _mapPanelItemTemplates = new(), _mapPanelItemEndTemplates = new(), _mapPanelBGTemplates = new(), _mapPanelBGEndTemplates = new();
    DebrisList _debrisList = new();
    AssetReferenceBusinessData _landmarkBusinessData = new();
    List<AssetReferenceBusinessData> _businessesAllowedAtTopOfMap = [];
    AssetReferenceTemplate _mainCharacterPanel = new();
    AssetReferenceSprite _bottomMapSprite = new();
    ResourcesReferenceAnimatorController _automatedBusinessTravelerAnimationController = new();
    string[] _eventDialogTypes = [];

    public Template? cashBreakpointTemplate, liquorBreakpointTemplate, dazevodazBreakpointTemplate, cardBreakpointTemplate, shardBreakpointTemplate;
    public BottomMapMode mapMode = BottomMapMode.Default;
    public bool showBottomCapProps = true;
    public Template? customBottomCap;

    public List<MapScreenCharacter> mapScreenCharacters => _mapScreenCharacters;
    public MapPanelMappings mapPanelMappings => _mapPanelMappings;
    public int mapCharacterSectionExtension => _mapCharacterSectionExtension;
    public float breakpointSequenceDelay => _breakpointSequenceDelay;
    public DebrisList debrisList => _debrisList;
    public MapPanelTemplateList? mapPanelItemTemplates => _mapPanelItemTemplates.asset;
    public MapPanelTemplateList? mapPanelItemEndTemplates => _mapPanelItemEndTemplates.asset;
    public MapPanelTemplateList? mapPanelBGTemplates => _mapPanelBGTemplates.asset;
    public MapPanelTemplateList? mapPanelBGEndTemplates => _mapPanelBGEndTemplates.asset;
    public Template? mainCharacterPanel => _mainCharacterPanel.asset;
    public Sprite? bottomMapSprite => _bottomMapSprite.asset;
    public AnimatorController? automatedBusinessTravelerAnimationController => _automatedBusinessTravelerAnimationController.asset;
    public BusinessData? landmarkBusinessData => _landmarkBusinessData.IsAssetPathAssigned ? _landmarkBusinessData.asset : null;

    public AssetReferenceAbstractCharacterData? GetMapScreenCharacterForKey(string key) =>
        _mapScreenCharacters.Find(character => character.characterKey == key)?.characterData;

    public RoutineHandle Preload() => TaskManager.CreateTask(PreloadRoutine()).Start();

    IEnumerator PreloadRoutine()
    {
        foreach (var reference in new[] { _mapPanelItemTemplates, _mapPanelItemEndTemplates, _mapPanelBGTemplates, _mapPanelBGEndTemplates })
        {
            yield return reference.LoadAsyncRoutine();
            if (reference.asset is { } list)
                yield return list.Preload();
        }
        yield return _bottomMapSprite.LoadAsyncRoutine();
    }

    public bool IsEventDialogType(Type type) => _eventDialogTypes.Contains(type.Name);

    public bool IsTopBusiness(BusinessData businessData) => _businessesAllowedAtTopOfMap.Exists(reference => reference.asset == businessData);

    public bool IsDebrisLayerVisible(string debrisType) => _debrisList.ContainsDebris(debrisType);

    public sealed class MapScreenCharacter
    {
        public string characterKey = "";
        public AssetReferenceAbstractCharacterData characterData = new();
    }
}
