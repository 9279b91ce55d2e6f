/*
 * Stands a character beside the street and decides when it is seen. Setup detaches from the
 * previous character, stores the new one, subscribes to the events that can change the outcome,
 * draws, and then tells OnSetup listeners. Most later events end in UpdateCharacterDisplay, where
 * ShouldStandHere has the say. Notifiers register separately and together decide the notification
 * through RefreshNotifications. Cleanup ends the subscriptions and empties the place, but keeps
 * the registered notifiers.
 */
namespace Gildenrow;

/// <summary>Requests a map notification for a character on the map.</summary>
public interface IMapCharacterNotifier
{
    event Action? RefreshNotification;
    bool ShouldShowNotification();
}

/// <summary>A place beside the street, where a character stands until its own business is built.</summary>
public class MapCharacterSlot : Component
{
    // Who leaves is gone before he shows up elsewhere.
    const float SecondsToLeave = 0.1f, SecondsToReturn = 0.3f;

    protected SceneObject _characterContainer = null!;
    protected Image _characterImage = null!;
    protected AbstractCharacterData? _abstractCharacterData;
    protected bool _isAutomatedBusinessTraveler;

    readonly List<IMapCharacterNotifier> _mapNotifiers = [];
    /// <summary>
    /// Held with the player so that Unsubscribe detaches from the very objects that Subscribe
    /// attached to.
    /// </summary>
    Business? _associatedBusiness;
    UserData? _player;

    public event Action? OnSetup;
    public event Action<bool>? OnShowHudUI;

    public SceneObject characterContainer => _characterContainer;
    public Image characterImage => _characterImage;
    public AbstractCharacterData? abstractCharacterData => _abstractCharacterData;
    public bool isAutomatedBusinessTraveler => _isAutomatedBusinessTraveler;

    /// <summary>
    /// Turns off just the image; its placement still serves as the anchor for notifications and
    /// sparkles.
    /// </summary>
    protected override void OnCreated() => _characterImage.enabled = false;

    public virtual void Setup(AbstractCharacterData? characterData, bool isAutomatedBusinessTraveler)
    {
        // Has to run before the data is replaced, because the old character is needed to detach
        // its costume handler.
        Unsubscribe();
        SetLocalData(characterData, isAutomatedBusinessTraveler);
        // Reuses an animator that is already there, so a repeated Setup doesn't add a second one.
        // The panel later sets its triggers on this animator.
        if (isAutomatedBusinessTraveler)
            (_characterContainer.Get<Animator>() ?? _characterContainer.Add<Animator>()).controller =
                DataManager.instance.mapConfigurationData.automatedBusinessTravelerAnimationController;
        // An error while subscribing or drawing is logged, and OnSetup and the notification
        // refresh still follow.
        try
        {
            Subscribe();
            UpdateCharacterDisplay();
        }
        catch (Exception exception)
        {
            Log.Warning("There was an error displaying character\n" + exception);
        }
        // Raised before the refresh, so a notifier that registers in response is already counted
        // in it.
        OnSetup?.Invoke();
        RefreshNotifications();
    }

    /// <summary>
    /// Stores the values without subscribing or drawing. If a character is already set up, its
    /// costume handler can no longer be detached through the field after this.
    /// </summary>
    public void SetLocalData(AbstractCharacterData? characterData, bool isAutomatedBusinessTraveler) =>
        (_abstractCharacterData, _isAutomatedBusinessTraveler) = (characterData, isAutomatedBusinessTraveler);

    void Subscribe()
    {
        _player = UserData.current;
        if (_player != null)
            _player.onAbstractCharacterAdded += HandleCharacterAdded;
        if (_abstractCharacterData != null)
            _abstractCharacterData.onCostumeEquip += HandleCostumeEquipped;
        UserDataService.instance.onContentChanged += HandleContentChanged;
        // A character of another type has no business looked up, and then only the other events
        // redraw the place.
        _associatedBusiness = _abstractCharacterData is CharacterData person ? _player?.GetBusinessWithAssociatedCharacter(person) : null;
        if (_associatedBusiness != null)
            _associatedBusiness.onBusinessBuilt += OnBusinessBuilt;
    }

    void Unsubscribe()
    {
        if (_player != null)
            _player.onAbstractCharacterAdded -= HandleCharacterAdded;
        if (_abstractCharacterData != null)
            _abstractCharacterData.onCostumeEquip -= HandleCostumeEquipped;
        // Looks at the current service and skips the step when there is none, so cleaning up can
        // go on without it.
        if (UserDataService.current is { } service)
            service.onContentChanged -= HandleContentChanged;
        if (_associatedBusiness != null)
            _associatedBusiness.onBusinessBuilt -= OnBusinessBuilt;
        (_player, _associatedBusiness) = (null, null);
    }

    public virtual void Cleanup()
    {
        MapNotificationsPanel.Set(_characterImage, false, sceneObject, _characterImage.placement);
        Unsubscribe();
        // Cleared last, as Unsubscribe still needs it.
        _abstractCharacterData = null;
    }

    protected override void OnDestroyed() => Cleanup();

    public virtual void UpdateCharacterDisplay()
    {
        var isShown = _abstractCharacterData is { } data && ShouldStandHere(data);
        // The costume goes on before the object is switched on. When the character is not shown,
        // an earlier costume stays in the container.
        if (isShown)
            DisplayCostume(_abstractCharacterData!.currentCostume?.smallTemplate);
        sceneObject.SetActive(isShown);
    }

    bool ShouldStandHere(AbstractCharacterData data)
    {
        var user = UserData.current!;
        // Needs an unlocked character whose own business is not open. The traveller also leaves at
        // his first automated business: 0 keeps him, 1 sends him off. With no current traveller
        // the comparison with null is false, so that rule doesn't hide him.
        return user.IsUnlocked(data.GetAssociatedUpgradeableType(), data) && !user.IsAssociatedBusinessOpened(data)
            && !(_isAutomatedBusinessTraveler && AutomatedBusinessTraveller.current?.NumberOfAutomatedBusinesses() > 0);
    }

    protected virtual void HandleCostumeAdded(SceneObject costumeVisual) { }
    protected virtual void HandleCharacterAdded(AbstractCharacter character) => UpdateCharacterDisplay();
    protected virtual void HandleCostumeEquipped() => UpdateCharacterDisplay();
    protected virtual void HandleContentChanged(UserData.Content newContent, UserData.Content oldContent) { }
    void OnBusinessBuilt(Business business) => UpdateCharacterDisplay();

    public SceneObject? DisplayCostume(Template? template)
    {
        var visual = CostumeDisplay.AddAndScaleTemplateToTransform(template, _characterContainer, shouldDestroyImages: false);
        // Subclasses hear only of a costume that was really created.
        if (visual != null)
            HandleCostumeAdded(visual);
        return visual;
    }

    public void ClearDisplayedCostume()
    {
        // Loops over a copy, because destroying a child can change the collection being read.
        foreach (var visual in _characterContainer.children.ToArray())
            visual.DestroyNow();
    }

    public void ShowSparkle()
    {
        // Switches the place on without asking ShouldStandHere, so a reveal is visible even where
        // the next UpdateCharacterDisplay would hide it.
        sceneObject.SetActive(true);
        if (_abstractCharacterData is { } data)
            DisplayCostume(data.currentCostume?.smallTemplate);
        (ScreenManager.current?.GetScreenFromScreenID(ScreenID.Map) as MapScreen)?.ShowCharacterSparkle(_characterImage.placement);
    }

    /// <summary>Fades the person with his bubble while he is busy elsewhere; the place stays his.</summary>
    public void ShowPerson(bool isThere)
    {
        // Without an opacity group the person was never faded here, so there is nothing to bring
        // back.
        if (isThere && Get<OpacityGroup>() == null)
            return;
        var veil = Get<OpacityGroup>() ?? sceneObject.Add<OpacityGroup>();
        // Set at once and not after the fade, so a person who is leaving takes no taps during the
        // 0.1 seconds.
        veil.takesTaps = isThere;
        // Ends a fade still running, or a quick leave and return would pull the opacity both ways.
        Tween.Stop(veil);
        Tween.Fade(veil, isThere ? 1 : 0, isThere ? SecondsToReturn : SecondsToLeave);
    }

    public void ShowHudUI(bool show) => OnShowHudUI?.Invoke(show);

    /// <summary>The settings say by this name who stands here.</summary>
    public string GetSlotKey() => name;

    public void RegisterMapNotifier(IMapCharacterNotifier notifier)
    {
        // A second registration would attach the handler twice, while unregistering detaches it
        // once.
        if (_mapNotifiers.Contains(notifier))
            return;
        _mapNotifiers.Add(notifier);
        notifier.RefreshNotification += RefreshNotifications;
    }

    public void UnregisterMapNotifier(IMapCharacterNotifier notifier)
    {
        // Detaches only if the notifier was in the list, so an unknown one or a repeated call does
        // nothing.
        if (_mapNotifiers.Remove(notifier))
            notifier.RefreshNotification -= RefreshNotifications;
    }

    /// <summary>
    /// Needs a character and at least one notifier that asks for attention; with no notifiers the
    /// answer is false and the notification is taken away.
    /// </summary>
    public void RefreshNotifications() => MapNotificationsPanel.Set(_characterImage,
        _abstractCharacterData != null
            && _mapNotifiers.Exists(notifier => notifier.ShouldShowNotification()), sceneObject, _characterImage.placement);
}
