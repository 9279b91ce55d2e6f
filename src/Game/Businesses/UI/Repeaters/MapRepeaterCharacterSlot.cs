namespace Gildenrow;

/// <summary>A place beside the street for a repeater.</summary>
public class MapRepeaterCharacterSlot : MapCharacterSlot, IMapCharacterNotifier, IRepeaterSlot
{
    protected RepeaterPieces _pieces = null!;

    public event Action? RefreshNotification;

    public SceneObject SlotObject => sceneObject;
    public Placement? RepeaterTimerContainer => _pieces.RepeaterTimerContainer;
    public MapItemTimer? RepeaterTimer => _pieces.RepeaterTimer;
    public Button? CollectButton => _pieces.CollectButton;
    protected virtual RepeaterPlace place => RepeaterPlace.Slot;

    public override void Setup(AbstractCharacterData? characterData, bool isAutomatedBusinessTraveler)
    {
        base.Setup(characterData, isAutomatedBusinessTraveler);
        if (characterData is not RepeaterData repeater)
            return;
        RegisterMapNotifier(this);
        _pieces.onChanged -= RefreshNotifier;
        _pieces.onChanged += RefreshNotifier;
        _pieces.Setup(repeater, place);
    }

    public override void Cleanup()
    {
        _pieces.onChanged -= RefreshNotifier;
        _pieces.Cleanup();
        UnregisterMapNotifier(this);
        base.Cleanup();
    }

    void RefreshNotifier() => RefreshNotification?.Invoke();

    protected override void HandleCostumeAdded(SceneObject costumeVisual) => _pieces.HandleCostumeAdded(costumeVisual);

    public bool ShouldShowNotification() => _pieces.IsReady();

    public void ForceShowRepeaterTimer() => _pieces.ShowCollectButton(false);
}

/// <summary>The place of the repeater that comes with a subscription. Until then it stands there covered, and leads to the offer.</summary>
public sealed class MapSubscriptionRepeaterSlot : MapRepeaterCharacterSlot
{
    SceneObject _infoSign = null!, _ownedSign = null!;
    SceneObject? _costumeObject;
    Repeater? _watched;

    protected override RepeaterPlace place => RepeaterPlace.Subscription;

    public override void Setup(AbstractCharacterData? characterData, bool isAutomatedBusinessTraveler)
    {
        var isOffered = characterData != null && FeatureSettings.instance.GetFeature(FeatureSettings.Feature.SubscriptionEnabled)
            && UserData.current!.seasonIndex >= characterData.unlockSeasonIndex;
        sceneObject.SetActive(isOffered);
        if (isOffered)
            base.Setup(characterData, isAutomatedBusinessTraveler);
    }

    public override void UpdateCharacterDisplay()
    {
        _pieces.Bind();
        Watch(_abstractCharacterData is RepeaterData subscribed ? RepeaterUtilities.GetRepeater(subscribed, UserDataService.instance.contentMode) : null);
        var isOwned = _abstractCharacterData is { } data && UserData.current!.IsUnlocked(data.GetAssociatedUpgradeableType(), data);
        _characterImage.enabled = !isOwned;
        _infoSign.SetActive(!isOwned);
        _ownedSign.SetActive(isOwned);
        _pieces.InfoButton.onClick.Clear();
        _pieces.InfoButton.onClick.Add(isOwned ? DisplayInfoDialog : DisplaySubscriptionStoreBanner);
        if (!isOwned)
        {
            ClearDisplayedCostume();
            _costumeObject = null;
            _pieces.HandleCostumeAdded(null);
        }
        else if (!_costumeObject.Exists())
        {
            _costumeObject = DisplayCostume(_abstractCharacterData!.currentCostume?.smallTemplate);
        }
    }

    void Watch(Repeater? repeater)
    {
        if (_watched != null)
            _watched.OnLocked -= HandleRepeaterHasBeenLocked;
        _watched = repeater;
        if (_watched != null)
            _watched.OnLocked += HandleRepeaterHasBeenLocked;
    }

    protected override void HandleCharacterAdded(AbstractCharacter character)
    {
        UpdateCharacterDisplay();
        _pieces.UpdateVisibility();
    }

    void HandleRepeaterHasBeenLocked()
    {
        UpdateCharacterDisplay();
        _pieces.UpdateVisibility();
    }

    void DisplayInfoDialog() => Ask(SubscriptionDialogStructure.Info);
    void DisplaySubscriptionStoreBanner() => Ask(SubscriptionDialogStructure.Purchase);

    void Ask(SubscriptionDialogStructure structure)
    {
        if (_abstractCharacterData is RepeaterData data)
            SubscriptionEvents.onMapSubscriptionClicked?.Invoke(data, structure);
    }

    /// <summary>The subscription isn't offered any more.</summary>
    public void HideMapSlot()
    {
        Cleanup();
        sceneObject.SetActive(false);
    }

    public override void Cleanup()
    {
        Watch(null);
        base.Cleanup();
    }
}

/// <summary>A repeater that stands on its own, known to the map's settings by a key.</summary>
public sealed class MapRepeaterCharacter : MapCharacter
{
    RepeaterPieces _pieces = null!;

    public override void Setup()
    {
        base.Setup();
        if (abstractCharacterData is not RepeaterData repeater)
            return;
        _pieces.onChanged -= RefreshNotifications;
        _pieces.onChanged += RefreshNotifications;
        _pieces.Setup(repeater, RepeaterPlace.Figure);
    }

    public override void Cleanup()
    {
        _pieces.onChanged -= RefreshNotifications;
        _pieces.Cleanup();
        base.Cleanup();
    }

    protected override void HandleCostumeAdded(SceneObject costumeVisual) => _pieces.HandleCostumeAdded(costumeVisual);

    public override bool ShouldShowNotification() => _pieces.IsReady();
}
