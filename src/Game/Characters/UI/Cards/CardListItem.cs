/*
 * Draws a list row with picture, name, rarity, level and card progress. Setup with an upgradeable
 * first undoes the previous use, then draws and, if asked, follows upgrades, soft currency and
 * card counts. Setup with plain progress data only draws. Cleanup ends the subscriptions, both
 * before reuse and on destruction.
 */
namespace Gildenrow;

/// <summary>A character, costume or business as a row of a list.</summary>
public sealed class CardListItem : Component, IDuplicatable
{
    RarityArt _rarityArt = null!;
    SceneObject _characterContainer = null!;
    Image _businessImage = null!;
    Text _nameText = null!, _levelText = null!, _progressText = null!;
    Box _progressBar = null!;
    SceneObject? _notification, _newNotification;
    Action<IUpgradeable?>? _cardPressedCallback;
    /// <summary>
    /// The user and cards subscribed to are remembered, so that Cleanup unsubscribes from these
    /// same objects even if the current user has changed since.
    /// </summary>
    UserData? _player;
    Cards? _cards;

    public IUpgradeable? upgradeable { get; private set; }

    public void Setup(IUpgradeable upgradeable, Action<IUpgradeable?>? cardPressedCallback, bool addListeners)
    {
        // Must come before the fields are overwritten, as they are the only way back to the
        // objects subscribed to.
        Cleanup();
        (this.upgradeable, _cardPressedCallback) = (upgradeable, cardPressedCallback);
        SetNewNotificationState(false);
        Setup(upgradeable.GetDataAsset()!);
        if (!addListeners)
            return;
        (_player, _cards) = (UserData.current, UserDataService.instance.cards);
        upgradeable.onUpgraded += HandleUpgraded;
        _player?.onSoftCurrencyChanged += HandleLiquorChanged;
        _cards?.onCardsChanged += Refresh;
    }

    /// <summary>Works for data that the player doesn't own, too.</summary>
    public void Setup(IProgressData data)
    {
        // A costume is shown as its skin displays it and a character in the costume it wears.
        // Anything else, such as a business, has no look and gets its icon instead.
        var look = data is CostumeData costume ? DataManager.instance.GetSkin(costume).display
            : (data as AbstractCharacterData)?.currentCostume;
        CostumeDisplay.AddAndScaleTemplateToTransform(look?.cardTemplate, _characterContainer);
        _businessImage.sprite = look == null ? data.GetDisplayIcon() : null;
        _nameText.text = data.GetDisplayName();
        _rarityArt.Show(data.GetRarity());
        Refresh();
    }

    public void Refresh()
    {
        // With 3 of 10 cards the bar is at 0.3 and reads "3/10"; with 12 it stays at 1 but reads
        // "12/10". A need of 0 means there is no further card cost, so the bar is full and the
        // top-level text appears. The cast to float keeps the division from rounding down to 0.
        var (owned, needed) = (upgradeable?.GetNumberOfOwnedCards() ?? 0, upgradeable?.GetUpgradeCosts()?.cards ?? 0);
        _levelText.text = $"{upgradeable?.GetUpgradeLevel() ?? 0}";
        (_progressBar.fill, _progressText.text) = upgradeable == null ? (0, "0")
            : needed > 0 ? (Math.Min(1, owned / (float)needed), $"{owned}/{needed}")
            : (1, UILocalizationSettings.main.cardTopLevel.GetLocalized());
    }

    public void OnScreenEnter()
    {
        // Only characters can be marked as new, so other rows lose the mark here.
        SetNewNotificationState(upgradeable is Character person && BadgeNotificationService.instance.IsNewCharacter(person));
        Refresh();
    }

    void HandleUpgraded(IUpgradeable upgraded) => Refresh();

    void HandleLiquorChanged(UserData user, double value, double oldValue)
    {
        // Without upgrade costs there is nothing to afford, and the badge is left as it is.
        if (upgradeable?.GetUpgradeCosts() != null)
            SetNotificationState(user.CanAffordUpgrade(upgradeable));
    }

    public void HandleCardPressed()
    {
        UISounds.Play(sounds => sounds.openMenu);
        _cardPressedCallback?.Invoke(upgradeable);
    }

    public string GetDisplayName() => upgradeable?.GetDisplayName() ?? "";
    public void SetNewNotificationState(bool visible) => _newNotification?.SetActive(visible);
    public void SetNotificationState(bool visible) => _notification?.SetActive(visible);

    public void Cleanup()
    {
        // Removing a handler that was never added does nothing, so this also suits rows set up
        // without listeners and may run twice.
        upgradeable?.onUpgraded -= HandleUpgraded;
        _player?.onSoftCurrencyChanged -= HandleLiquorChanged;
        _cards?.onCardsChanged -= Refresh;
        (upgradeable, _cardPressedCallback, _player, _cards) = (null, null, null, null);
    }

    protected override void OnDestroyed() => Cleanup();

    public bool IsReadyToDuplicate() => true;

    public SceneObject CreateVisualDuplicate()
    {
        var copy = Stage.Copy(sceneObject);
        // The copy keeps the looks but not the row's behaviour; subscriptions stay with the
        // original.
        copy.Get<CardListItem>()?.Destroy();
        return copy;
    }
}
