/*
 * Fills one line of the odds list with icon, name, highest amount and chance. RenderDropRate is
 * the entry; it hands the row to static helpers that go by its runtime type, CurrencyDropRate or
 * ItemDropRate, to pick the icon, the name and the number format.
 */
using System.Globalization;

namespace Gildenrow;

public sealed class DropRateRow : Component
{
    public const string ONE_HUNDRED_PERCENT = "100%";

    Image _icon = null!;
    Text _nameText = null!, _amountText = null!, _oddsText = null!;
    Box _dropRateRowBackground = null!;

    public void RenderDropRate<T>(CrateDropRate<T> dropRate, bool useAltLayout)
    {
        (_icon.sprite, _nameText.text) = GetDropRateRowInfo(dropRate);
        _amountText.text = GetFormattedAmount(dropRate);
        // Chances are in percent, and one above 100 is shown as 100%.
        _oddsText.text = dropRate.chance > 100
            ? ONE_HUNDRED_PERCENT : FormattingUtilities.GetFormattedPercentage(dropRate.chance, 2, 2) + "%";
        _dropRateRowBackground.enabled = useAltLayout;
    }

    /// <summary>
    /// Cash alone goes through the game's number format, with decimals; other amounts are written
    /// plainly in the invariant culture, whatever the device's language.
    /// </summary>
    public static string GetFormattedAmount<T>(CrateDropRate<T> dropRate) => UILocalizationSettings.main.upToText
        + (dropRate is CurrencyDropRate { type: UserData.Currency.Cash }
            ? FormattingUtilities.GetFormattedNumber(dropRate.numberOfItems, isUserValue: false, forceDecimals: true)
            : dropRate.numberOfItems.ToString(CultureInfo.InvariantCulture));

    /// <summary>
    /// A further subclass of CrateDropRate needs its own case here, or rendering it throws.
    /// </summary>
    public static (Sprite? icon, string name) GetDropRateRowInfo<T>(CrateDropRate<T> dropRate) => dropRate switch
    {
        CurrencyDropRate money => (IconOf(money.type), UILocalizationSettings.main.GetCurrencyString(money.type)),
        ItemDropRate cards => (IconOf(cards.type), UILocalizationSettings.main.GetRarityString(cards.type)),
        _ => throw new NotImplementedException($"No line for {dropRate.type}"),
    };

    static Sprite? IconOf(ItemRarity rarity)
    {
        var art = DataManager.instance.coreConfigurationData.artConfigurationData;
        return rarity switch
        {
            ItemRarity.Common => art.gachaRarityCommon,
            ItemRarity.Rare => art.gachaRarityRare,
            ItemRarity.Epic => art.gachaRarityEpic,
            ItemRarity.Legendary => art.gachaRarityLegendary,
            _ => throw new NotImplementedException($"ItemRarity type not supported {rarity}"),
        };
    }

    static Sprite? IconOf(UserData.Currency currency)
    {
        var settings = DataManager.instance.coreConfigurationData;
        // The order counts: a hard currency takes the icon of its own look even if it is whole as
        // well, and one that is neither gets the alternative sprite.
        return CurrencyKind.Of(currency) switch
        {
            { isHard: true } kind => kind.look(settings).icon,
            { isWhole: true } => settings.GetCurrencySpriteFromCurrency(currency),
            _ => settings.GetAltCurrencySpriteFromCurrency(currency),
        };
    }
}
