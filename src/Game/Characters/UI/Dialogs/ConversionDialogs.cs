/*
 * Shows what was converted into what, and for time skip shards also performs the conversion.
 * ConversionDialog fills two ConversionSide components and keeps its collect button locked until
 * the animation calls EnableButton. TimeSkipShardConversionDialog first changes the wallet, then
 * hands the result to the inherited Setup, which only displays it.
 */
using System.Globalization;

namespace Gildenrow;

/// <summary>An amount of one thing has become an amount of another.</summary>
public class ConversionDialog : DialogBase
{
    Text _title = null!, _description = null!, _collectButtonText = null!;
    Button _collectButton = null!;
    Box _collectFace = null!;
    ConversionSide _from = null!, _to = null!;

    public void Setup(string title, string description, ConversionResult conversionResult)
    {
        _title.text = title;
        _description.text = description;
        _collectButtonText.text = UILocalizationSettings.main.claim;
        _from.Setup(conversionResult.convertFromAmount, conversionResult.convertFromObject);
        _to.Setup(conversionResult.convertToAmount, conversionResult.convertToObject);
        // Locks the button on each Setup, so a reused dialog waits for its animation again.
        SetPressable(false);
    }

    /// <summary>Called by the animation at its end.</summary>
    public void EnableButton() => SetPressable(true);

    void SetPressable(bool isPressable)
    {
        _collectButton.interactable = isPressable;
        _collectFace.style = isPressable ? "button-green" : "button-grey";
    }

    /// <summary>
    /// Going back is tied to the collect button: as long as that is locked, this does nothing.
    /// </summary>
    public override void HandleBackButtonPressed()
    {
        if (_collectButton.interactable)
            base.HandleBackButtonPressed();
    }
}

/// <summary>What was there, or what has become of it.</summary>
public sealed class ConversionSide : Component
{
    Text _amountText = null!;
    Image _cardBacking = null!, _primaryImage = null!, _plainImage = null!;

    static CoreConfigurationData settings => DataManager.instance.coreConfigurationData;

    public void Setup(int amount, ConversionObject? converted)
    {
        _amountText.text = "x" + amount.ToString(CultureInfo.InvariantCulture);
        // The object's type or currency decides the pictures. Only progress data comes with a
        // backing chosen by type and rarity; null or an unknown object gives no picture, leaving
        // just the amount.
        var (picture, backing) = converted?.conversionObject switch
        {
            UserData.Currency.Liquor => Of(settings.softCurrencySettings),
            UserData.Currency.DazeVodaz => Of(settings.hardCurrencySettings),
            UserData.Currency.Cash => Of(settings.idleCurrencySettings),
            Shard shard => (shard.GetDisplayIcon(), null),
            IProgressData data => (data.GetDisplayIcon(), settings.GetCardBackingMiniForRarity(data.GetAssociatedUpgradeableType(), data.GetRarity())),
            _ => (null, null),
        };
        Show(_cardBacking, backing);
        // The picture goes to one image only: the primary one if there is a backing, the plain one
        // if not. The other gets null and is hidden.
        Show(_primaryImage, backing == null ? null : picture);
        Show(_plainImage, backing == null ? picture : null);
    }

    // Money and shards show themselves, not a card.
    static (Sprite? picture, Sprite? backing) Of(CurrencySettings currency) => (currency.icon, null);

    /// <summary>
    /// Hides the image when there is no sprite, so no empty frame is left behind.
    /// </summary>
    static void Show(Image image, Sprite? sprite)
    {
        image.sprite = sprite;
        image.sceneObject.SetActive(sprite != null);
    }
}

/// <summary>Pays for time skips that the player has no room for.</summary>
public sealed class TimeSkipShardConversionDialog : ConversionDialog
{
    const string Source = "Time Skip Conversion";

    /// <summary>The shards have become money before the player sees it, so that nothing can be lost or paid twice.</summary>
    public void Setup(string title, string description, IShardData shardData, TimeSkipShardFallback fallbackData)
    {
        // The amount held is read once here and used for removal, payment and display, so the
        // three agree.
        var wallet = UserData.current!.fallbackShardCurrencies;
        var held = wallet.GetShardCurrency(shardData.GetShardType()).amount;
        // With no shards there is nothing to convert; the dialog closes before touching the wallet
        // or filling its texts.
        if (held == 0)
        {
            Close();
            return;
        }
        // The fallback amount is per shard: 3 shards at 10 each pay 30.
        var (currency, amount) = (fallbackData.currencyToConvertTo, held * fallbackData.amountOfCurrencyToGain);
        wallet.RemoveShards(shardData, held, false);
        UserDataService.instance.AddCurrency(currency, true, Source, shardData.GetDataName(), amount: amount);
        // The description is a format string: {0} is the shard's name, {1} the currency and {2}
        // the amount paid.
        var text = string.Format(CultureInfo.InvariantCulture, description, shardData.GetDisplayName(), UILocalizationSettings.main.GetCurrencyString(currency), amount);
        Setup(title, text, new ConversionResult(held, new(ServiceLocator.instance.GetService<ShardService>()!.GetShard(shardData)!), amount, new(currency)));
    }
}
