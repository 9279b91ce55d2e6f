/*
 * Shows what automatic collecting costs for one business and turns a single button into the step
 * that the player can take next. Show loads the season's data, subscribes to the player's cash and
 * calls UpdateState, which picks the button's content and stores its action in _onClickAction.
 * HandleActionButtonPressed runs that action: buy, play a sound, upgrade the required character,
 * or go to another screen. StopListening ends the subscription when the dialog closes, is
 * destroyed or buys.
 */
namespace Gildenrow;

/// <summary>Lets a business work by itself, or tells what it still lacks for that.</summary>
public sealed class BuyAutoCollectDialog : BusinessDialog, IConfirmPurchaseDialog
{
    const string MetFormat = "<#000000FF>{0}", UnmetFormat = "<#900000FF>{0}";

    SceneObject _businessHouse = null!, _businessIcon = null!, _checkBox = null!, _lockIcon = null!, _levelHint = null!;
    Text _headingText = null!, _requirementText = null!, _buyButtonText = null!,
        _buyCardsText = null!, _upgradeText = null!, _unlockText = null!, _lockedText = null!;
    Button _buyButton = null!;
    SceneObject _buyAutoCollectObject = null!, _buyCardsObject = null!,
        _upgradeObject = null!, _unlockObject = null!, _lockedObject = null!;
    string _headingFormat = "{0}";
    float _storeScrollDelay = 0.5f;

    ActiveBusinessData? _activeBusinessData;
    /// <summary>
    /// The required character while the requirement is unmet, otherwise null; UpdateState sets it
    /// anew each time.
    /// </summary>
    CharacterData? _characterData;
    Action? _onClickAction;
    string _requirement = "";
    /// <summary>
    /// The player whose cash is watched, kept so that the handler is removed from the same object
    /// that it was added to.
    /// </summary>
    UserData? _player;

    public object? data => _business?.businessData;
    public Button buyButton => _buyButton;
    public SceneObject buyButtonObject => _buyButton.sceneObject;
    public SceneObject upgradeObject => _upgradeObject;
    protected override Button mainButton => _buyButton;

    /// <summary>
    /// Zero when the business isn't active in the season; UpdateState then counts the requirement
    /// as unmet, so nothing is sold at that price.
    /// </summary>
    double cost => _activeBusinessData?.autoCollectPrice ?? 0;

    /// <summary>
    /// The type test makes null match nothing, even while the dialog has no business and data is
    /// null too.
    /// </summary>
    public bool CompareData(object? other) => other is BusinessData && other == data;

    public void Show(Business business)
    {
        // The business and its season data come first: the price, the requirement and UpdateState
        // below read them.
        _business = business;
        _activeBusinessData = SeasonService.instance.currentSeasonData?.GetActiveBusinessData(business.businessData!);
        _player = UserData.current!;
        _player.onIdleCurrencyChanged += HandleCashChanged;

        _buyButtonText.text = _lockedText.text = FormattingUtilities.GetFormattedNumber(cost, decimalPlaces: 3);
        ShowRequirement(business.businessData!);
        var texts = UILocalizationSettings.main;
        _buyCardsText.text = texts.buyCards;
        _upgradeText.text = texts.upgrade;
        // Trunks hold people's cards. Customers are brought in on the street.
        var needsPerson = _activeBusinessData?.requiredCharacter != null;
        _unlockText.text = needsPerson ? texts.buyTrunks : texts.toTheCustomers;
        _levelHint.SetActive(!needsPerson);
        UpdateState();
    }

    /// <summary>
    /// Prepares the picture and the text of what is required. With a required character, these are
    /// its costume and level; otherwise the business's own icon and level. The text is stored
    /// without colour, which UpdateState adds.
    /// </summary>
    void ShowRequirement(BusinessData data)
    {
        var skin = DataManager.instance.GetSkin(data) ?? data;
        _headingText.text = string.Format(_headingFormat, skin.displayName);
        CostumeDisplay.AddAndScaleTemplateToTransform(data.GetFlatBusinessVisual(_business!.GetUpgradeLevel()), _businessHouse);
        if (_activeBusinessData?.requiredCharacter is { } character)
        {
            CostumeDisplay.AddAndScaleTemplateToTransform(character.currentCostume?.largeTemplate, _businessIcon);
            _requirement = Requirement(DataManager.instance.GetSkin(character).displayName, _activeBusinessData.requiredCharacterLevel);
        }
        else
        {
            _businessIcon.Get<Image>()!.sprite = skin.iconSprite;
            _requirement = Requirement(skin.displayName, _activeBusinessData?.requiredBusinessLevel ?? 0);
        }
    }

    static string Requirement(string name, int level) => UILocalizationSettings.main.requirementFormat.FormatLocalized(name, level);

    /// <summary>
    /// The values passed in aren't needed, as UpdateState reads the cash from _player.
    /// </summary>
    void HandleCashChanged(UserData user, double value, double oldValue) => UpdateState();

    /// <summary>
    /// Needs _player, so it can run between Show and StopListening. The requirement is judged
    /// before the cash. At a cost of 500 with the requirement met, 500 in cash offers the purchase
    /// and 499 the locked button; unmet, the cash doesn't matter, and the button leads to the
    /// upgrade of an owned character, to the store's trunks for one not owned, or to the customers
    /// if no character is required.
    /// </summary>
    public void UpdateState()
    {
        var isMet = _activeBusinessData is { doesMeetAutoCollectRequirements: true };
        var isPayable = _player!.idleCurrency >= cost;
        _characterData = isMet ? null : _activeBusinessData?.requiredCharacter;
        var isOwned = _characterData != null && _player.IsUnlocked(UpgradeableType.Character, _characterData);

        (SceneObject content, _onClickAction) = (isMet, isPayable, isOwned) switch
        {
            (true, true, _) => (_buyAutoCollectObject, PurchaseAutoCollect),
            (true, false, _) => (_lockedObject, static () => UISounds.Play(sounds => sounds.automatePopupGreyout)),
            (false, _, true) => (_upgradeObject, OpenUpgradeCharacterDialog),
            _ => (_unlockObject, _characterData != null ? GoToStoreTrunkSection : (Action?)GoToCustomers),
        };
        // The contents are alternatives, so the others are switched off along with showing the
        // chosen one.
        foreach (var one in new[] { _buyAutoCollectObject, _buyCardsObject, _upgradeObject, _unlockObject, _lockedObject })
            one.SetActive(one == content);
        _checkBox.SetActive(isMet);
        _lockIcon.SetActive(!isMet);
        _requirementText.text = string.Format(isMet ? MetFormat : UnmetFormat, _requirement);
        // Inactive images are included, so that one shown later has the right grey as well.
        foreach (var image in _businessIcon.GetAllInChildren<Image>(includeInactive: true))
            image.grey = isMet ? 0 : 1;
    }

    public void HandleActionButtonPressed() => _onClickAction?.Invoke();

    /// <summary>
    /// The button leads here when UpdateState last found the requirement met and the cash
    /// sufficient.
    /// </summary>
    public void PurchaseAutoCollect()
    {
        UISounds.Play(sounds => sounds.purchase);
        // Otherwise the dialog would turn its button grey as it closes, for want of the cash just paid.
        StopListening();
        _business?.PurchaseAutoCollect();
        Close();
    }

    /// <summary>
    /// The upgrade dialog gets its character through a local variable, so it doesn't depend on the
    /// fields of this dialog, which closes whether or not the character was found.
    /// </summary>
    public void OpenUpgradeCharacterDialog()
    {
        if (_characterData != null
            && UserData.current!.GetUpgradeableFromData(UpgradeableType.Character, _characterData) is Character character)
            ScreenManager.instance.ShowDialogAsync<UpgradeCharacterCardDialog>(
                "UpgradeCharacterCardDialogScroll", true, false, dialog => dialog.Show(character));
        else
            Log.Error("Unable to find CHARACTER to display the correct UpgradeCharacterCardDialog");
        Close();
    }

    public void GoToCustomers() => GoTo(ScreenID.Map, static _ => { });

    public void GoToStoreTrunkSection() =>
        GoTo(ScreenID.Store, screens => screens.storeScreen?.ScrollToTrunkList(_storeScrollDelay, CrateType.StoreLegendary));
    public void GoToStoreCardsSection() =>
        GoTo(ScreenID.Store, screens => screens.storeScreen?.ScrollToCharacterCardList(_storeScrollDelay));

    public void GoToCharacterUpgradeScreen()
    {
        // Without a required character, nothing happens and the dialog stays open.
        if (_characterData is { } character)
            GoTo(ScreenID.Character, screens => screens.characterScreen?.ScrollToAbstractCharacter(character, _storeScrollDelay));
    }

    /// <summary>
    /// The screen is shown before it is scrolled, and the dialog closes last, since closing clears
    /// its fields.
    /// </summary>
    void GoTo(ScreenID screen, Action<ScreenManager> scroll)
    {
        ScreenManager.instance.ShowScreen(screen);
        scroll(ScreenManager.instance);
        Close();
    }

    public override void OnClosed(DialogBase dialog)
    {
        // Stops the cash handler before the business data goes, so that UpdateState can't run on a
        // closed dialog.
        StopListening();
        (_activeBusinessData, _onClickAction) = (null, null);
        base.OnClosed(dialog);
    }

    /// <summary>
    /// Covers a dialog that is destroyed without being closed; after a close, this does nothing.
    /// </summary>
    protected override void OnDestroyed() => StopListening();

    /// <summary>
    /// Can be called repeatedly, because _player is null after the first call.
    /// </summary>
    void StopListening()
    {
        if (_player != null)
            _player.onIdleCurrencyChanged -= HandleCashChanged;
        _player = null;
    }
}
