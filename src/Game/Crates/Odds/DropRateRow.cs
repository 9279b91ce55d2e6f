using System.Globalization;

namespace Gildenrow;

public sealed class DropRateRow : Component
{
    public readonly record struct Look(Sprite? icon, string name, string amount);

    Image _icon = null!;
    Text _nameText = null!, _amountText = null!, _oddsText = null!;
    Box _dropRateRowBackground = null!;

    public void Render(Look look, float chance, bool useAltLayout)
    {
        (_icon.sprite, _nameText.text) = (look.icon, look.name);
        _amountText.text = UILocalizationSettings.main.upToText + look.amount;
        _oddsText.text = chance > 100 ? "100%" : FormattingUtilities.GetFormattedPercentage(chance, 2, 2) + "%";
        _dropRateRowBackground.enabled = useAltLayout;
    }

    public static Look Describe(ItemRarity rarity, double amount)
    {
        var art = DataManager.instance.coreConfigurationData.artConfigurationData;
        var icon = rarity switch
        {
            ItemRarity.Common => art.gachaRarityCommon,
            ItemRarity.Rare => art.gachaRarityRare,
            ItemRarity.Epic => art.gachaRarityEpic,
            ItemRarity.Legendary => art.gachaRarityLegendary,
            _ => throw new NotImplementedException($"ItemRarity type not supported {rarity}"),
        };
        return new(icon, UILocalizationSettings.main.GetRarityString(rarity), amount.ToString(CultureInfo.InvariantCulture));
    }

    public static Look Describe(UserData.Currency currency, double amount)
    {
        var settings = DataManager.instance.coreConfigurationData;
        var name = UILocalizationSettings.main.GetCurrencyString(currency);
        return currency switch
        {
            UserData.Currency.Cash => new(settings.idleCurrencySettings.altIcon, name,
                FormattingUtilities.GetFormattedNumber(amount, isUserValue: false, forceDecimals: true)),
            UserData.Currency.DazeVodaz => new(settings.hardCurrencySettings.icon, name, amount.ToString(CultureInfo.InvariantCulture)),
            UserData.Currency.Liquor =>
                new(settings.GetCurrencySpriteFromCurrency(currency), name, amount.ToString(CultureInfo.InvariantCulture)),
            _ => throw new NotImplementedException($"Currency type not supported {currency}"),
        };
    }
}
