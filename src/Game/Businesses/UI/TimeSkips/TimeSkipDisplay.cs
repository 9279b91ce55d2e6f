using System.Globalization;

namespace Gildenrow;

/// <summary>One time skip on the store's shelf.</summary>
public sealed class TimeSkipDisplay : Component
{
    Text _nameText = null!, _priceText = null!;
    Text? _timeSkipsOwnedText;
    Image _iconImage = null!;
    Image? _currencyImage;
    SceneObject? _buyButton, _useButton;
    Colour _nameTextColor = Colour.Black, _maxOwnedColor = Colour.White;

    TimeSkipStoreDisplayData _timeSkipStoreDisplayData;

    public TimeSkipCardData timeSkipCardData => _timeSkipStoreDisplayData.timeSkipCardData;

    public void Setup(TimeSkipStoreDisplayData entry)
    {
        var card = entry.timeSkipCardData;
        // Translated first and put in capitals afterwards, since capitals in the key itself would
        // not reach the translated text.
        _nameText.text = card.displayName.GetLocalized().ToUpperInvariant();
        _nameText.colour = _nameTextColor;
        _iconImage.sprite = card.displaySprite;
        _priceText.text = card.purchasePrice.ToString(CultureInfo.InvariantCulture);
        _currencyImage?.sprite = DataManager.instance.coreConfigurationData.GetCurrencySpriteFromCurrency(card.purchaseCurrency);
        RefreshTimeSkipDisplayData(entry);
    }

    /// <summary>
    /// Enough when only the shard count has changed. Storing the entry matters as much as drawing
    /// it, because the next press hands it to the dialog.
    /// </summary>
    public void RefreshTimeSkipDisplayData(TimeSkipStoreDisplayData entry)
    {
        _timeSkipStoreDisplayData = entry;
        RenderTimeSkips(entry);
    }

    public void RenderTimeSkips(TimeSkipStoreDisplayData entry)
    {
        // A skip without shard data has a maximum of 0.
        var (owned, most) = (entry.shardCurrency.amount, entry.timeSkipShardData?.maxShards ?? 0);
        if (_timeSkipsOwnedText != null)
        {
            _timeSkipsOwnedText.text = UILocalizationSettings.main.timeSkipsOwnedOutOfMaxTimeSkipsTextFormat.FormatLocalized(owned, most);
            // Owning 2 of 5 gives white, 5 of 5 the colour for a full stock. With a maximum of 0
            // the comparison fails as well, so that colour is used there too.
            _timeSkipsOwnedText.colour = owned < most ? Colour.White : _maxOwnedColor;
        }
        // One shard is enough to swap buying for using; the two conditions are opposites, so the
        // buttons never show together.
        _buyButton?.SetActive(owned == 0);
        _useButton?.SetActive(owned != 0);
    }

    public void OnCardPressed()
    {
        UISounds.Play(sounds => sounds.openMenu);
        // The dialog is set up later, through a callback. The local copy makes it show the entry
        // that was pressed, even if a refresh replaces the field meanwhile.
        var entry = _timeSkipStoreDisplayData;
        ScreenManager.instance.ShowDialogAsync<TimeSkipConfirmDialog>("TimeSkipConfirmDialog",
            true, false, dialog => dialog.Setup(entry), DialogBase.ROOT_DIALOG_LAYER);
    }
}

/// <summary>What stands in a time skip's place until a business works by itself.</summary>
public sealed class TimeSkipLockedDisplay : Component
{
    SceneObject _timeSkipLockedItem = null!;
    Text _timeSkipTitleText = null!, _ownedTextComponent = null!;
    Image _timeSkipIconImage = null!;

    public void Setup(TimeSkipStoreDisplayData entry) => RefreshTimeSkipData(entry);

    public void RefreshTimeSkipData(TimeSkipStoreDisplayData entry)
    {
        _ownedTextComponent.text = UILocalizationSettings.main.timeSkipsOwnedTextFormat.FormatLocalized(entry.shardCurrency.amount);
        _timeSkipTitleText.text = entry.timeSkipCardData.displayName;
        _timeSkipIconImage.sprite = entry.timeSkipCardData.displaySprite;
    }

    public void SetLockedDisplayState(bool shouldDisplay)
    {
        // Greyed before it is switched on, so it doesn't appear in colour first. Hiding it leaves
        // the grey in place.
        if (shouldDisplay)
            _timeSkipLockedItem.Get<GrayScaleUtility>()?.SetGrayscale();
        _timeSkipLockedItem.SetActive(shouldDisplay);
    }
}
