/*
 * Fills what the soft currency ad dialogs have in common: title, message, note, currency icon and
 * amount. A subclass calls Fill with its own two texts; name and icon come from the configuration.
 */
using System.Globalization;

namespace Gildenrow;

/// <summary>The base of the camera crew's dialogs: a message, and the soft currency that the ad pays.</summary>
public abstract class SoftCurrencyAdDialog : DialogBase
{
    Text _titleText = null!, _messageText = null!, _noteText = null!, _amountText = null!;
    Image _currencyIcon = null!;

    protected static string currencyName =>
        DataManager.instance.coreConfigurationData.GetCurrencyNameFromCurrency(UserData.Currency.Liquor).ToLowerInvariant();

    protected void Fill(string message, string note)
    {
        _titleText.text = UILocalizationSettings.main.liquorVideoAdsDialogTitle.FormatLocalized(currencyName);
        (_messageText.text, _noteText.text) = (message, note);
        _currencyIcon.sprite = DataManager.instance.coreConfigurationData.GetCurrencySpriteFromCurrency(UserData.Currency.Liquor);
        // Needs softCurrencyAdInfo to be set already. F0 drops the decimals: a reward of 25 shows
        // as "x25".
        _amountText.text =
            string.Format(CultureInfo.InvariantCulture, "x{0:F0}", AdMediation.softCurrencyAdInfo!.softCurrencyVideoAdReward);
    }
}
