/*
 * Builds the odds dialog for one crate. Setup clears the container, reads the stored odds through
 * CrateGachaUtilities and adds a section for currencies and then one for cards. Each section
 * creates its DropRateRow lines and fills them with the Look that a Describe overload returns, so
 * the generic code need not know whether a row is money or cards. Layout runs last, once the rows
 * exist.
 */
using System.Globalization;

namespace Gildenrow;

/// <summary>Tells what a trunk may hold, and how often.</summary>
public sealed class GachaOddsDialog : DialogBase
{
    Text _titleText = null!, _confirmButtonText = null!;
    SceneObject _containerGroup = null!;
    Template _gachaOddsDialogContainer = null!;

    public void Setup(CrateData crateData)
    {
        var texts = UILocalizationSettings.main;
        _titleText.text = texts.rewardOdds;
        _confirmButtonText.text = texts.okButton;
        // Walks a copy, because destroying a child may change the list being enumerated.
        foreach (var sample in _containerGroup.children.ToArray())
            sample.DestroyNow();
        var rates = CrateGachaUtilities.GetDropRatesFromCache(crateData);
        // The type of the row list decides which Describe overload is passed.
        AddSection(texts.currenciesText, rates.currencyDropRates, DropRateRow.Describe);
        AddSection(texts.cardsText, rates.itemDropRates, DropRateRow.Describe);
        placement.LayoutNow();
    }

    void AddSection<T>(string header, IReadOnlyList<CrateDropRate<T>> rows, Func<T, double, DropRateRow.Look> describe)
    {
        // An empty list makes no section, not even a header.
        if (rows.Count > 0)
            Stage.Create<GachaOddsDialogContainer>(_gachaOddsDialogContainer, _containerGroup).RenderDropRates(rows, header, describe);
    }

    public void HandleConfirmButtonPressed() => Close();
}

public sealed class GachaOddsDialogContainer : Component
{
    Template _dropRateRow = null!;
    Text _headerText = null!;

    public void RenderDropRates<T>(IReadOnlyList<CrateDropRate<T>> dropRates, string headerText, Func<T, double, DropRateRow.Look> describe)
    {
        _headerText.text = headerText;
        // Rows with a zero amount are left out, for example a guaranteed rarity at 100% for which
        // the crate has no entries.
        foreach (var (position, row) in dropRates.Index())
            if (row.numberOfItems != 0)
                Stage.Create<DropRateRow>(_dropRateRow, sceneObject).Render(describe(row.type, row.numberOfItems), row.chance, position % 2 == 0);
    }
}

public sealed class DropRateRow : Component
{
    /// <summary>
    /// The amount is finished text except for the words Render puts before it.
    /// </summary>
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
        // A rarity without artwork throws, which ends Setup before the remaining rows are made.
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

    /// <summary>
    /// Cash gets the game's number format with decimals, the other two a plain invariant number.
    /// None and USD, which CurrencyDropRate can sort, have no look and throw.
    /// </summary>
    public static Look Describe(UserData.Currency currency, double amount)
    {
        var settings = DataManager.instance.coreConfigurationData;
        var name = UILocalizationSettings.main.GetCurrencyString(currency);
        return currency switch
        {
            UserData.Currency.Cash => new(settings.idleCurrencySettings.altIcon, name, FormattingUtilities.GetFormattedNumber(amount, isUserValue: false, forceDecimals: true)),
            UserData.Currency.DazeVodaz => new(settings.hardCurrencySettings.icon, name, amount.ToString(CultureInfo.InvariantCulture)),
            UserData.Currency.Liquor => new(settings.GetCurrencySpriteFromCurrency(currency), name, amount.ToString(CultureInfo.InvariantCulture)),
            _ => throw new NotImplementedException($"Currency type not supported {currency}"),
        };
    }
}
