/*
 * Holds which character stands at a place on the map and passes news of it to listeners. Setup
 * stores the character, calls the overridable UpdateCharacterDisplay, raises OnSetup and refreshes
 * the notifications, in that order. Costumes are created under the slot's container, and
 * HandleCostumeAdded lets subclasses adjust them. MapCharacter finds its character by a settings
 * key instead of being given one.
 */
namespace Gildenrow;

/// <summary>Asks for attention on behalf of a character on the map.</summary>
public interface IMapCharacterNotifier
{
    event Action? RefreshNotification;
    bool ShouldShowNotification();
}

/// <summary>A place beside the street where a character stands.</summary>
public class MapCharacterSlot : Component
{
    /// <summary>
    /// May be null; costume calls then create or remove nothing.
    /// </summary>
    protected SceneObject? _characterContainer;
    protected Image? _characterImage;
    protected AbstractCharacterData? _abstractCharacterData;
    protected bool _isAutomatedBusinessTraveler;

    /// <summary>
    /// Holds each notifier once. Cleanup leaves the list alone, so registrations outlast a change
    /// of character.
    /// </summary>
    readonly List<IMapCharacterNotifier> _mapNotifiers = [];

    public event Action? OnSetup;
    public event Action<bool>? OnShowHudUI;

    public SceneObject? characterContainer => _characterContainer;
    public Image? characterImage => _characterImage;
    public AbstractCharacterData? abstractCharacterData => _abstractCharacterData;
    public bool isAutomatedBusinessTraveler => _isAutomatedBusinessTraveler;

    [Seam("shows nobody")]
    public virtual void Setup(AbstractCharacterData? characterData, bool isAutomatedBusinessTraveler)
    {
        // Comes first so that overrides of UpdateCharacterDisplay and listeners to OnSetup already
        // read the new character.
        SetLocalData(characterData, isAutomatedBusinessTraveler);
        UpdateCharacterDisplay();
        OnSetup?.Invoke();
        RefreshNotifications();
    }

    /// <summary>
    /// Replaces both values together without raising OnSetup or calling UpdateCharacterDisplay.
    /// </summary>
    public void SetLocalData(AbstractCharacterData? characterData, bool isAutomatedBusinessTraveler) =>
        (_abstractCharacterData, _isAutomatedBusinessTraveler) = (characterData, isAutomatedBusinessTraveler);

    public virtual void Cleanup() => _abstractCharacterData = null;

    [Seam("shows nobody")]
    public virtual void UpdateCharacterDisplay() { }

    protected virtual void HandleCostumeAdded(SceneObject costumeVisual) { }

    [Seam("listens to nobody")]
    protected virtual void HandleCharacterAdded(AbstractCharacter character) { }

    [Seam("listens to nobody")]
    protected virtual void HandleCostumeEquipped() { }

    protected virtual void HandleContentChanged(UserData.Content newContent, UserData.Content oldContent) { }

    public void RegisterMapNotifier(IMapCharacterNotifier notifier)
    {
        // Guards against a doubled handler, which a single unregistering would not fully remove.
        if (_mapNotifiers.Contains(notifier))
            return;
        _mapNotifiers.Add(notifier);
        notifier.RefreshNotification += RefreshNotifications;
    }

    public void UnregisterMapNotifier(IMapCharacterNotifier notifier)
    {
        // Remove returns false for a notifier that isn't registered, and then the event is left
        // untouched.
        if (_mapNotifiers.Remove(notifier))
            notifier.RefreshNotification -= RefreshNotifications;
    }

    [Seam("asks for no attention")]
    public void RefreshNotifications() { }

    /// <summary>
    /// Returns null, without calling the hook, when template or container is missing. Otherwise the
    /// new visual joins those already in the container, so ClearDisplayedCostume has to come first
    /// where one should replace another.
    /// </summary>
    public SceneObject? DisplayCostume(Template? template, bool isAutomatedBusinessTraveler)
    {
        if (template == null || _characterContainer == null)
            return null;
        var visual = Stage.Create(template, _characterContainer);
        HandleCostumeAdded(visual);
        return visual;
    }

    public void ClearDisplayedCostume()
    {
        // The copy keeps the loop steady while children are destroyed, and a missing container
        // counts as an empty one.
        foreach (var visual in _characterContainer?.children.ToArray() ?? [])
            visual.Destroy();
    }

    /// <summary>
    /// Passes the wish on to whoever listens; the slot doesn't remember it, so a later subscriber
    /// hears nothing of it.
    /// </summary>
    public void ShowHudUI(bool show) => OnShowHudUI?.Invoke(show);
}

/// <summary>A figure on the map, known to the map's settings by a key.</summary>
public class MapCharacter : Component
{
    protected string _mapSettingsCharacterKey = "";
    protected Image? _mainCharacterImage;

    public string mapSettingsCharacterKey => _mapSettingsCharacterKey;
    public Image? mainCharacterImage => _mainCharacterImage;

    /// <summary>
    /// Looked up at each read and not kept, so it follows the current configuration. It is null
    /// when the configuration is missing or has no entry for the key.
    /// </summary>
    public virtual AbstractCharacterData? abstractCharacterData =>
        DataManager.instance.mapConfigurationData?.GetMapScreenCharacterForKey(_mapSettingsCharacterKey)?.asset;

    [Seam("shows nobody")]
    public virtual void Setup() { }

    protected virtual void HandleCostumeAdded(SceneObject costumeVisual) { }

    [Seam("shows nobody")]
    public virtual void Cleanup() { }

    /// <summary>
    /// A plain figure asks for no attention; subclasses override this to do so.
    /// </summary>
    public virtual bool ShouldShowNotification() => false;

    [Seam("asks for no attention")]
    public void RefreshNotifications() { }
}
