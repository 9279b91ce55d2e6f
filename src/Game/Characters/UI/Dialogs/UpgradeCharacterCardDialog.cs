/*
 * Lets the player view, dress and upgrade one character. Show stores the data and the player's own
 * copy, subscribes to changes, draws the parts that stay fixed and then calls Refresh for those
 * that change with a level. An upgrade of the character or of one of its costumes leads back to
 * Refresh at the end of the frame, while a change of costume redraws only the picture and the
 * selector. A null _owned means locked throughout, and OnDestroyed takes back the handlers that
 * Show added directly.
 */
namespace Gildenrow;

/// <summary>Shows a character's next level and costumes; for a locked one, how to unlock it.</summary>
public sealed class UpgradeCharacterCardDialog : MainButtonDialog
{
    Box _background = null!, _rarityBacking = null!;
    Text _nameText = null!, _rarityText = null!, _noCostumesText = null!;
    Image _influenceIcon = null!;
    SceneObject _lockedIcon = null!, _perksContainer = null!;
    Template _perkTemplate = null!;
    CostumeLazyLoader _characterImage = null!;
    ParticleBurst _particleBurst = null!;
    Button _costumeBonusesButton = null!;
    SeasonUnlockDisplay _seasonUnlockDisplay = null!;
    CardCountDisplay _cardCount = null!;
    LockedDetailsDisplay _lockedDetails = null!;
    RepeaterDetailsDisplay _repeaterDetails = null!;
    ScrollCostumeSelector _costumeSelector = null!;
    UpgradeButton _upgradeButton = null!;

    AbstractCharacterData? _data;
    /// <summary>
    /// Looked up once in Show and then kept; null while the character is locked.
    /// </summary>
    AbstractCharacter? _owned;

    public UpgradeButton upgradeButton => _upgradeButton;
    public AbstractCharacter? abstractCharacter => _owned;
    protected override Button mainButton => _upgradeButton.button;

    static UserData.Content contentMode => UserDataService.instance.contentMode;

    /// <summary>
    /// Only the data is passed on; the owned copy is looked up again from the current user.
    /// </summary>
    public void Show(AbstractCharacter abstractCharacter) => Show(abstractCharacter.abstractCharacterData!);

    public void Show(AbstractCharacterData data)
    {
        _data = data;
        // Must precede the Show methods and Refresh, which all decide by it what a locked
        // character may show.
        _owned = UserData.current!.GetUpgradeableFromData(data.GetAssociatedUpgradeableType(), data) as AbstractCharacter;
        _owned?.onUpgraded += HandleAbstractCharacterUpgraded;
        // A costume is made better in a dialog above this one, and paid from the same purse.
        foreach (var costume in UserData.current!.costumes!.Where(costume => data.allCostumeData.Contains(costume.costumeData!)))
            subscriptions.Add(costume, it => it.onUpgraded += HandleAbstractCharacterUpgraded,
                it => it.onUpgraded -= HandleAbstractCharacterUpgraded);
        data.onCostumeEquip += UpdateMainCharacterDisplay;
        // Starting an upgrade closes the dialog, which is why the refresh after an upgrade checks
        // isClosed.
        _upgradeButton.onUpgradeFlowStart += Close;

        var card = new CardModel(data, contentMode, asInCollection: true);
        ShowHeader(data, card);
        // Sets up the selector and its costumeCount before Refresh asks the selector to update its
        // displays.
        ShowWardrobe(data);
        UpdateMainCharacterDisplay();
        Refresh();
        card.MarkSeen();
    }

    void ShowHeader(AbstractCharacterData data, CardModel card)
    {
        var isOwned = _owned != null;
        // A locked character gets the panel of rarity None, though its tag and text still tell the
        // real rarity.
        RarityStyle.ShowPanel(_background, data, isOwned ? data.rarity : ItemRarity.None);
        _nameText.text = data.GetDisplayName();
        _lockedIcon.SetActive(!isOwned);
        // A locked epic or legendary character shows its rarity in place of its unlock season, which the event doesn't know.
        var isSeasonShown = !isOwned && contentMode == UserData.Content.Permanent
            && data.rarity is not (ItemRarity.Epic or ItemRarity.Legendary);
        _seasonUnlockDisplay.Show(isSeasonShown);
        _seasonUnlockDisplay.Setup(UILocalizationSettings.main.upgradeCharacterUnlockSeason, data);
        // Season and rarity tag exclude each other: a locked legendary shows the tag, a locked
        // character below epic in permanent content shows the season, and an owned one shows the
        // tag.
        _rarityBacking.sceneObject.SetActive(!isSeasonShown);
        // At the event too: its cards don't tell it.
        RarityStyle.ShowTag(_rarityBacking, data.rarity);
        _rarityText.text = UILocalizationSettings.main.GetRarityString(data.rarity);
        _influenceIcon.sprite =
            DataManager.instance.coreConfigurationData.artConfigurationData.GetCharacterInfluenceIcon(data, contentMode);
    }

    void ShowWardrobe(AbstractCharacterData data)
    {
        var texts = UILocalizationSettings.main;
        _costumeSelector.onCardPressed += OnCostumeCardPressed;
        // Costumes depend on the permanent season even at an event: with a minimum of 5, season 4
        // passes false and season 5 true.
        _costumeSelector.Setup(data,
            UserData.current!.permanentSeasonNumber >= DataManager.instance.coreConfigurationData.minSeasonForCostumes, _owned != null);
        _noCostumesText.sceneObject.SetActive(_costumeSelector.costumeCount == 0);
        _noCostumesText.text = contentMode == UserData.Content.TimeLimitedEvent
            ? texts.upgradeCharacterNoEventCostumes
            : texts.upgradeCharacterNoCostumes;

        // Counts unlocked costumes other than the default one. An owned character with costumes
        // but none of them unlocked therefore has a visible button that is grey and can't be
        // pressed.
        var hasBonuses = data.GetAllUnlockedNonDefaultCostumeData().Count > 0;
        _costumeBonusesButton.sceneObject.SetActive(data is CharacterData && _owned != null && _costumeSelector.costumeCount > 0);
        _costumeBonusesButton.interactable = hasBonuses;
        _costumeBonusesButton.Get<Box>()!.style = hasBonuses ? "button-tile" : "button-grey";
    }

    /// <summary>
    /// Put off to the end of the frame, so that a close started by the same press is seen first.
    /// </summary>
    void HandleAbstractCharacterUpgraded(IUpgradeable upgraded) => StartRoutine(RefreshIfOpen());

    // The upgrade's own button closes the dialog right afterwards, and it shouldn't change while it fades.
    IEnumerator RefreshIfOpen()
    {
        yield return new WaitForEndOfFrame();
        if (!isClosed)
            Refresh();
    }

    /// <summary>
    /// Can run repeatedly and does nothing before Show has set the data. Each part is told by null
    /// to stay out: the locked details for an owned character, the repeater details for a character
    /// that isn't a repeater.
    /// </summary>
    public void Refresh()
    {
        if (_data is not { } data)
            return;
        _cardCount.Setup(_owned);
        _lockedDetails.Setup(_owned == null ? data : null);
        _repeaterDetails.Setup(data as RepeaterData, contentMode);
        PerkItem.Fill(_perksContainer, _perkTemplate, PerkGain.Of(data));
        _costumeSelector.UpdateDisplays();
        // For a locked character this passes null, so the button must cope with having nothing to
        // upgrade.
        _upgradeButton.Setup(_owned, forceUnavailable: false);
    }

    void UpdateMainCharacterDisplay() => _characterImage.Setup(_data?.currentCostume, CostumeDisplay.CostumePart.Large);

    /// <summary>
    /// A press on the costume already worn is ignored, so it sends no event and plays no burst.
    /// Otherwise the costume is equipped before the selector is updated, so that the cards show the
    /// new choice. The large picture isn't set here: it follows from data's onCostumeEquip, to
    /// which Show subscribed.
    /// </summary>
    void OnCostumeCardPressed(CostumeCardDisplay card, CostumeData costume)
    {
        if (costume == _data!.currentCostumeData)
            return;
        _data.EquipCostume(costume);
        _costumeSelector.UpdateDisplays();
        Vantry.Instance.SendEvent(new ZRWActionEvent("ChangeCostume", costume.name, ""));
        _particleBurst.Play();
    }

    /// <summary>
    /// Relies on an owned character; ShowWardrobe hides the button for a locked one.
    /// </summary>
    public void HandleCostumeBonusesButtonPressed() => ScreenManager.instance.ShowDialogAsync<BonusListingDialog>("BonusListingDialog",
        true, false,
        dialog => dialog.Setup(_owned!, contentMode));

    public CostumeCardDisplay? GetCostumeCard(CostumeData costume) => _costumeSelector.FindCard(costume);

    /// <summary>
    /// The character data and the user's copy outlive the dialog, so their handlers must go. Both
    /// can be null if Show never ran. The costume handlers aren't listed here because they were
    /// given to subscriptions together with their removal.
    /// </summary>
    protected override void OnDestroyed()
    {
        _upgradeButton.onUpgradeFlowStart -= Close;
        _costumeSelector.onCardPressed -= OnCostumeCardPressed;
        _costumeSelector.CleanupDisplays();
        _owned?.onUpgraded -= HandleAbstractCharacterUpgraded;
        _data?.onCostumeEquip -= UpdateMainCharacterDisplay;
    }
}
