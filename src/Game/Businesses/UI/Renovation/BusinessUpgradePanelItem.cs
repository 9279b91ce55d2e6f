namespace Gildenrow;

/// <summary>A row of the renovation screen.</summary>
public sealed partial class BusinessUpgradePanelItem : Component, IDuplicatable
{
    Image _smallBusinessIcon = null!;
    Text _titleText = null!, _businessUpgradeLevel = null!, _payoutPerSecText = null!,
        _payoutText = null!, _durationText = null!, _unavailableText = null!;
    string _levelFormat = "Lvl {0}", _payoutPerSecFormat = "{0}";
    SceneObject _levelBadge = null!, _allUpgradesCompleteText = null!, _viewAllStatsButton = null!,
        _notification = null!, _unavailableButton = null!, _cardContainer = null!;
    Template _cardItemTemplate = null!;
    RenovateButton _renovateButtons = null!;

    readonly List<AssociatedCharacterItem> _characters = [];
    Business? _business;
    UserData? _player;
    Cards? _cards;

    public Business? business => _business;
    public RenovateButton renovateButtons => _renovateButtons;

    public void Setup(Business business, Action<Business> upgradePurchaseCallback)
    {
        Cleanup();
        _business = business;
        var data = business.businessData!;
        var skin = DataManager.instance.GetSkin(data) ?? data;
        _smallBusinessIcon.sprite = skin.smallIconSprite;
        _titleText.text = skin.displayName;
        _renovateButtons.Setup(business, upgradePurchaseCallback);
        foreach (var character in DataManager.instance.GetAssociatedCharacters(data) ?? [])
        {
            var icon = Stage.Create<AssociatedCharacterItem>(_cardItemTemplate, _cardContainer);
            icon.Setup(character);
            _characters.Add(icon);
        }
        Follow();
        UpdateText();
        Refresh();
    }

    void Follow()
    {
        (_player, _cards) = (UserData.current!, UserDataService.instance.cards!);
        _business!.onUpgraded += HandleUpgraded;
        _cards.onCardsChanged += Refresh;
        _player.onSoftCurrencyChanged += HandleCurrencyChanged;
        _player.onIdleCurrencyChanged += HandleCurrencyChanged;
    }

    public void Cleanup()
    {
        if (_player != null)
        {
            _business!.onUpgraded -= HandleUpgraded;
            _cards!.onCardsChanged -= Refresh;
            _player.onSoftCurrencyChanged -= HandleCurrencyChanged;
            _player.onIdleCurrencyChanged -= HandleCurrencyChanged;
        }
        foreach (var icon in _characters)
            icon.sceneObject.Destroy();
        _characters.Clear();
        RemovePicture();
        (_business, _player, _cards) = (null, null, null);
    }

    protected override void OnDestroyed() => Cleanup();

    void HandleUpgraded(IUpgradeable upgradeable)
    {
        UpdateText();
        Refresh();
    }

    void HandleCurrencyChanged(UserData user, double value, double oldValue) => Refresh();

    public void OnScreenEnter()
    {
        if (_business == null)
            return;
        StartRoutine(ShowPicture());
        foreach (var icon in _characters)
            icon.OnScreenEnter();
        UpdateText();
        Refresh();
    }

    public void UpdateText()
    {
        if (_business is not { businessData: { } data } business)
            return;
        var notApplicable = UILocalizationSettings.main.notApplicable.GetLocalized();
        _levelBadge.SetActive(business.purchased);
        _businessUpgradeLevel.text = business.purchased ? string.Format(_levelFormat, business.GetUpgradeLevel()) : "";
        _payoutPerSecText.text = _durationText.text = _payoutText.text = notApplicable;
        if (!business.purchased)
            return;
        var payout = data.GetPayout(business.level, business.payoutMultiplier);
        var seconds = data.GetTimerDuration(business.level, business.timerReductionMultiplier);
        if (business.isBuilt && business.hasAutoCollect)
            _payoutPerSecText.text = string.Format(_payoutPerSecFormat, Amount(seconds > 0 ? payout / seconds : payout));
        _durationText.text = seconds >= 60
            ? FormattingUtilities.GetFormattedFriendlyTime(TimeSpan.FromSeconds(seconds))
            : seconds.ToString("0.00") + "s";
        _payoutText.text = Amount(payout);
    }

    static string Amount(double amount) => FormattingUtilities.GetFormattedNumber(amount, isUserValue: false);

    public void Refresh()
    {
        if (_business is not { } business || !sceneObject.activeInHierarchy)
            return;
        var hasNext = business.GetUpgradeCosts() != null;
        _viewAllStatsButton.SetActive(business.purchased);
        _renovateButtons.Refresh();
        _notification.SetActive(hasNext && business.isBuilt && UserData.current!.CanAffordUpgrade(business));
        _allUpgradesCompleteText.SetActive(!hasNext);
        _renovateButtons.sceneObject.SetActive(business.purchased && hasNext);
        _unavailableButton.SetActive(!business.purchased);
        _unavailableText.text = UILocalizationSettings.main.availableSoon;
        TintPicture();
    }

    public void HandleAllStatsPressed()
    {
        if (_business is not { } business)
            return;
        UISounds.Play(sounds => sounds.openMenu);
        ScreenManager.instance.ShowDialogAsync<BonusListingDialog>("BonusListingDialog", true, false,
            dialog => dialog.Setup(business, UserDataService.instance.contentMode));
    }

    public void HideAllStatsButton() => _viewAllStatsButton.SetActive(false);

    public bool IsReadyToDuplicate() => true;

    public SceneObject CreateVisualDuplicate()
    {
        var copy = Stage.Copy(sceneObject);
        copy.Get<BusinessUpgradePanelItem>()?.Destroy();
        return copy;
    }
}
