/*
 * Fills a store card with the upper limits of what a crate gives. Show sends the card and soft
 * currency maximums through UpTo for their wording, but evaluates the idle currency formula and
 * builds that text itself, as its line disappears when there is nothing to win.
 */
using System.Globalization;

namespace Gildenrow;

/// <summary>The lines of a store card that tell the most cards, soft currency and idle currency that its crate gives.</summary>
public sealed class TrunkGoods : Component
{
    Text _cardQuantityText = null!, _softCurrencyQuantityText = null!, _idleCurrencyQuantityText = null!;
    Image _frameBackground = null!, _softCurrencyIcon = null!, _idleCurrencyIcon = null!;
    SceneObject _idleCurrencyLine = null!;

    public void Show(CrateData crate)
    {
        var core = DataManager.instance.coreConfigurationData;
        // A crate without an idle currency formula counts as 0, which hides the line below.
        var cash = crate.maximumIdleCurrencyReward?.Evaluate() ?? 0;
        _frameBackground.sprite = core.GetCharacterCardBackingMiniForCrateType(crate.crateDisplayDataType);
        _cardQuantityText.text = UpTo(crate.GetMaximumCardRewardCount(), "0");
        _softCurrencyQuantityText.text = UpTo(crate.GetMaxSoftCurrency(), UILocalizationSettings.main.crateNoSoftCurrencyGivenText);
        _softCurrencyIcon.sprite = core.GetCurrencySpriteFromCurrency(UserData.Currency.Liquor);
        _idleCurrencyLine.SetActive(cash > 0);
        _idleCurrencyQuantityText.text = UILocalizationSettings.main.upToText + FormattingUtilities.GetFormattedNumber(cash, isUserValue: false);
        _idleCurrencyIcon.sprite = core.GetAltCurrencySpriteFromCurrency(UserData.Currency.Cash);
    }

    /// <summary>
    /// An amount of 12 gives the "up to" text followed by "12!"; 0 or less gives the fallback text
    /// instead.
    /// </summary>
    static string UpTo(double amount, string none) =>
        amount > 0 ? $"{UILocalizationSettings.main.upToText}{amount.ToString(CultureInfo.InvariantCulture)}!" : none;
}
