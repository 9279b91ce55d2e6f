/*
 * Writes the explanation of the bonus once, when Setup is called. An event theme, if there is one,
 * selects the event's description and may rename the currency.
 */
namespace Gildenrow;

/// <summary>Explains the friends bonus.</summary>
public sealed class FacebookSoftCurrencyBonusDialog : DialogBase
{
    Text _titleText = null!, _descriptionText = null!, _conversionRateText = null!;
    Image _softCurrencyIcon = null!;

    public void Setup()
    {
        var (settings, theme) = (FacebookFriendsConfigurationData.main, FacebookFriendsConfigurationData.eventTheme);
        // A theme without its own name for the currency falls back to the common name, while the
        // description below is still the event's.
        var currency = theme?.GetLocalizedAltCurrencyName(UserData.Currency.Liquor) ?? UILocalizationSettings.main.currencyLiquors;
        var description = theme == null ? settings.softCurrencyBonusInfoDescription : settings.softCurrencyBonusEventInfoDescription;
        _titleText.text = settings.softCurrencyBonusInfoTitle.FormatLocalized(currency);
        // Completes an equation begun by the icon: a rate of 5 reads " = 5".
        _conversionRateText.text = " = " + settings.softCurrencyBonusConfig.friendCountToSoftCurrencyConversionRate;
        _softCurrencyIcon.sprite = settings.softCurrencySprite;
        _descriptionText.text = description.FormatLocalized(settings.softCurrencyBonusConfig.maxFriendCount, currency);
    }
}
