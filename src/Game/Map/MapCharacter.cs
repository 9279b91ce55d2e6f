/*
 * Shows the costume of the character that the settings name for this figure, as long as the player
 * owns it. Setup draws the figure first and then listens for new characters and costume changes,
 * both of which lead back to UpdateCharacterDisplay. Cleanup takes the notification away, stops
 * listening and forgets the character, so the next Setup looks the key up again.
 */
namespace Gildenrow;

/// <summary>A figure on the map, known to the map's settings by a key.</summary>
public class MapCharacter : Component
{
    protected string _mapSettingsCharacterKey = "";
    protected Image _mainCharacterImage = null!;
    protected AbstractCharacterData? _abstractCharacterData;

    /// <summary>
    /// The player whose event is being listened to, kept so that Unsubscribe detaches from that
    /// same one after UserData.current has changed.
    /// </summary>
    UserData? _player;

    public string mapSettingsCharacterKey => _mapSettingsCharacterKey;
    public Image mainCharacterImage => _mainCharacterImage;

    /// <summary>
    /// Keeps the first character found; a lookup that gives null is tried again at the next read.
    /// </summary>
    public virtual AbstractCharacterData? abstractCharacterData =>
        _abstractCharacterData ??= DataManager.instance.mapConfigurationData.GetMapScreenCharacterForKey(_mapSettingsCharacterKey)?.asset;

    public virtual void Setup()
    {
        // Without this, a second Setup would attach the handlers twice and draw twice for each
        // event.
        Unsubscribe();
        try
        {
            UpdateCharacterDisplay();
            RefreshNotifications();
            _player = UserData.current;
            if (_player != null)
                _player.onAbstractCharacterAdded += HandleCharacterAdded;
            if (abstractCharacterData is { } data)
                data.onCostumeEquip += UpdateCharacterDisplay;
        }
        catch (Exception exception)
        {
            // A failure is logged and goes no further, so the caller can carry on with other
            // figures.
            Log.Warning("There was an error displaying character\n" + exception);
        }
    }

    void Unsubscribe()
    {
        if (_player != null)
            _player.onAbstractCharacterAdded -= HandleCharacterAdded;
        // Reads the field and not the property, so cleaning up doesn't start a new lookup.
        // Removing a handler that was never attached is harmless.
        if (_abstractCharacterData != null)
            _abstractCharacterData.onCostumeEquip -= UpdateCharacterDisplay;
        _player = null;
    }

    public virtual void Cleanup()
    {
        MapNotificationsPanel.Set(_mainCharacterImage, false, sceneObject, _mainCharacterImage.placement);
        // Has to come before the character is forgotten, since the costume handler is detached
        // through it.
        Unsubscribe();
        _abstractCharacterData = null;
    }

    protected override void OnDestroyed() => Cleanup();

    void HandleCharacterAdded(AbstractCharacter character)
    {
        UpdateCharacterDisplay();
        RefreshNotifications();
    }

    public void UpdateCharacterDisplay()
    {
        // A key without a character counts as not owned and hides the figure.
        var isOwned = abstractCharacterData is { } data && UserData.current!.IsUnlocked(data.GetAssociatedUpgradeableType(), data);
        if (isOwned)
            PutOnCostume();
        sceneObject.SetActive(isOwned);
    }

    void PutOnCostume()
    {
        // The hook for subclasses runs only when a costume visual was actually returned.
        if (CostumeDisplay.AddAndScaleTemplateToTransform(abstractCharacterData?.currentCostume?.smallTemplate,
            _mainCharacterImage.sceneObject) is { } visual)
            HandleCostumeAdded(visual);
    }

    protected virtual void HandleCostumeAdded(SceneObject costumeVisual) { }
    public virtual bool ShouldShowNotification() => false;

    public void RefreshNotifications() =>
        MapNotificationsPanel.Set(_mainCharacterImage, ShouldShowNotification(), sceneObject, _mainCharacterImage.placement);

    public void ShowSparkle()
    {
        // Dresses the figure without asking whether it is owned, and leaves the object's active
        // state alone.
        PutOnCostume();
        ScreenManager.current?.mapScreen?.ShowCharacterSparkle(_mainCharacterImage.placement);
    }
}
