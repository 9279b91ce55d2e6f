/*
 * Shows what one side of a trade is and how much of it changes hands. Setup fills the card through
 * one of two Show overloads, for a currency or for other data. If the template has a text for the
 * owned amount, Follow subscribes to the player's currencies, cards and upgrades, and each change
 * runs Refresh, which writes what Held works out. Cleanup ends the subscriptions; CountIn adds a
 * coming quantity and then freezes the text.
 */
using System.Globalization;

namespace Gildenrow;

/// <summary>A card with an amount of cards, shards or currency; if its template has the fields, also with the amount owned.</summary>
public sealed class AmountCard : Component
{
    Text _quantityText = null!;
    Image _icon = null!;
    Text? _nameText, _youHaveText;
    Image? _cardBacking, _smallCurrencyIcon;
    SceneObject? _progress, _purse, _holding;
    Box? _progressBar;
    /// <summary>
    /// Runs in parallel with _currencyColours: the same index gives the colour. A currency not
    /// listed keeps the colours of the template.
    /// </summary>
    List<UserData.Currency> _currencies = [];
    List<Colour> _currencyColours = [];

    IProgressData? _data;
    IUpgradeable? _upgradeable;
    UserData? _player;
    Cards? _cards;
    /// <summary>
    /// Added to the owned amount in Held; 0 unless CountIn sets it.
    /// </summary>
    double _coming;

    static CoreConfigurationData settings => DataManager.instance.coreConfigurationData;

    public void Setup(IProgressData data)
    {
        // Drops the subscriptions of an earlier Setup, which would otherwise be doubled.
        Cleanup();
        _data = data;
        _smallCurrencyIcon?.sceneObject.SetActive(data is CurrencyData);
        _purse?.SetActive(data is CurrencyData);
        _progress?.SetActive(data is not CurrencyData);
        // The purse is higher: it covers the coins on the frame. The bar leaves the stars free.
        _holding?.SetParent(data is CurrencyData ? _purse : _progress);
        // A currency must not reach the general overload, since the members that one reads throw
        // on CurrencyData.
        if (data is CurrencyData money)
            Show(money.currency);
        else
            Show(data);
        if (_youHaveText != null)
            Follow();
    }

    void Show(UserData.Currency currency)
    {
        _nameText?.text = UILocalizationSettings.main.GetCurrencyString(currency).ToUpperInvariant();
        _icon.sprite = settings.GetCurrencySpriteFromCurrency(currency);
        _smallCurrencyIcon?.sprite = _icon.sprite;
        _cardBacking?.sprite = settings.GetCardBackingForCurrency(currency);
        if (_currencies.IndexOf(currency) is var index and >= 0)
            _nameText?.colour = _quantityText.colour = _currencyColours[index];
    }

    void Show(IProgressData data)
    {
        _nameText?.text = data.GetDisplayName().ToUpperInvariant();
        _icon.sprite = data.GetDisplayIcon();
        _cardBacking?.sprite = data is Shard shard ? shard.GetCardBacking()
            : settings.GetCardBackingForRarity(data.GetAssociatedUpgradeableType(), data.GetRarity());
    }

    /// <summary>Without decimals, after an "x".</summary>
    public void SetQuantity(double quantity) => _quantityText.text = "x" + quantity.ToString("F0", CultureInfo.InvariantCulture);

    void Follow()
    {
        (_player, _cards) = (UserData.current!, UserDataService.instance.cards!);
        _player.onIdleCurrencyChanged += HandleCurrencyChanged;
        _player.onSoftCurrencyChanged += HandleCurrencyChanged;
        _player.onHardCurrencyChanged += HandleCurrencyChanged;
        _cards.onCardsChanged += Refresh;
        // Currencies and shards have no upgrade to follow, and asking CurrencyData for its type
        // would throw. The result is also null for something the player doesn't own yet.
        _upgradeable = _data is CurrencyData or Shard ? null : _player.GetUpgradeableFromData(_data!.GetAssociatedUpgradeableType(), _data);
        if (_upgradeable != null)
            _upgradeable.onUpgraded += HandleUpgraded;
        // The events only report changes, so the first text is written here.
        Refresh();
    }

    public void Cleanup()
    {
        if (_player != null)
        {
            _player.onIdleCurrencyChanged -= HandleCurrencyChanged;
            _player.onSoftCurrencyChanged -= HandleCurrencyChanged;
            _player.onHardCurrencyChanged -= HandleCurrencyChanged;
        }
        if (_cards != null)
            _cards.onCardsChanged -= Refresh;
        if (_upgradeable != null)
            _upgradeable.onUpgraded -= HandleUpgraded;
        (_player, _cards, _upgradeable) = (null, null, null);
    }

    /// <summary>For a card that is still to be handed over: tells already what the player will have then.</summary>
    public void CountIn(double quantity)
    {
        // Refresh must come before Cleanup, which drops the player and cards that Held reads.
        // After it no event reaches the card, so the quantity isn't counted twice when the player
        // really gets it. Needs a Setup with an owned text first.
        _coming = quantity;
        Refresh();
        Cleanup();
    }

    protected override void OnDestroyed() => Cleanup();

    void HandleCurrencyChanged(UserData user, double value, double oldValue) => Refresh();
    void HandleUpgraded(IUpgradeable upgradeable) => Refresh();

    void Refresh() => _youHaveText!.text = $"{UILocalizationSettings.main.tradeDialogYouHaveText} {Held()}";

    // Large amounts are abbreviated: cash soon has more digits than fit on a card.
    static string Plain(double amount) =>
        amount < 1e7 ? amount.ToString("F0", CultureInfo.InvariantCulture) : FormattingUtilities.GetFormattedNumber(amount);

    string Held()
    {
        // Truncated because "F0" rounds: 99.7 would otherwise read as 100, more than the player
        // has.
        if (_data is CurrencyData money)
            return Plain(Math.Truncate(_player!.GetCurrencyQuantity(money.currency) + _coming));
        // The second number is the goal: shards needed to unlock a character, or cards needed for
        // the next upgrade. It is 0 for other shards, for items not owned and when no upgrade is
        // left.
        var (owned, required) = _data is Shard { shardData: var shards }
            ? (ShardService.GetShardCount(shards),
                shards is IAbstractCharacterUnlockShardData unlock ? ShardUtilities.GetRequiredShards(unlock) : 0)
            : (_cards!.GetCardAmount(_data!.GetLegacyCardType()), _upgradeable?.GetUpgradeCosts()?.cards ?? 0);
        owned += (int)_coming;
        // Owning 3 with 2 coming and 10 required gives half a bar and "5/10"; 12 of 10 fills the
        // bar but still reads "12/10". Without a goal the bar is full and the number stands alone.
        _progressBar?.fill = required > 0 ? Math.Min(1, owned / (float)required) : 1;
        return required > 0 ? $"{owned}/{required}" : owned.ToString(CultureInfo.InvariantCulture);
    }
}
