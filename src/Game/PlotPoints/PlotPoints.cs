namespace Gildenrow;

/// <summary>A scene of the story, or a lesson: actions that happen one after the other.</summary>
public sealed class PlotPointSequenceData : DataAsset
{
    LocalizableString _title = new(), _description = new();
    bool _useForegroundObjects = true;
    List<PlotPointAction> _actions = [];

    public string title => _title.GetLocalized();
    public string description => _description.GetLocalized();
    public bool useForegroundObjects => _useForegroundObjects;
    public IReadOnlyList<PlotPointAction> actions => _actions;
}

public abstract class PlotPointAction : DataAsset;

public sealed class PlotPointAssetReferenceDataList : AssetReferenceDataList<AssetReferencePlotPointSequenceData, PlotPointSequenceData>;

/// <summary>Plays a sequence.</summary>
public sealed class PlotPointDialog : DialogBase
{
    const string NoStory = "nothing is told; the caller goes on";

    /// <summary>While a sequence plays, nothing else interrupts the player.</summary>
    public static int activePlotPointCount { get; private set; }

    public static SceneObject? dimScreen { get; set; }

    [Seam(NoStory)]
    public static void ShowPlotPointSequence(PlotPointSequenceData? sequence, Action? onLoaded = null, Action? onComplete = null, bool showOverlay = true, bool isFullScreen = false, bool loadAsync = true)
    {
        onLoaded?.Invoke();
        onComplete?.Invoke();
    }

    [Seam(NoStory)]
    public static void ShowOverlaySequence(PlotPointSequenceData? sequence, Action? onLoaded = null, Action? onComplete = null, bool loadAsync = true) =>
        ShowPlotPointSequence(sequence, onLoaded, onComplete, false, false, loadAsync);
}

/// <summary>Is told before the dim overlay lifts it, and when it is put back.</summary>
public interface IDuplicationListener
{
    void OnBeforeDuplicate();
    void OnAfterDuplicate();
}

/// <summary>Can be lifted above the dim overlay.</summary>
public interface IDuplicatable
{
    bool IsReadyToDuplicate();
    SceneObject CreateVisualDuplicate();
}

/// <summary>Darkens everything but what the player should look at.</summary>
public sealed class DimScreen : Component
{
    public static bool IsActive() => PlotPointDialog.dimScreen is { isAlive: true };

    [Seam("there is no dim")]
    public static DimScreen? GetOrCreateDimScreen() => null;

    [Seam("lifts nothing")]
    public IEnumerator createDuplicates(IEnumerable<SceneObject> objects, bool shouldSetNonInteractable)
    {
        yield break;
    }

    [Seam("there is no dim")]
    public void removeDim() { }
}
