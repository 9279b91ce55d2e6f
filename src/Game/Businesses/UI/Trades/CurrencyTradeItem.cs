/*
 * Fills a trade row with a currency's name, icons, traded amount and the player's holding. The
 * holding is read once in Setup, so a later change shows only after another call.
 */
namespace Gildenrow;

public sealed class CurrencyTradeItem : TradeItem
{
    Text _title = null!, _youHaveAmount = null!;
    Image _icon = null!, _smallIcon = null!;

    public void Setup(UserData.Currency currency, double amount, bool isRewardView)
    {
        _title.text = UILocalizationSettings.main.GetCurrencyString(currency);
        _icon.sprite = _smallIcon.sprite = DataManager.instance.coreConfigurationData.GetCurrencySpriteFromCurrency(currency);
        _youHaveAmount.text = Write(UserData.current!.GetCurrencyQuantity(currency));
        Show(Write(amount), isRewardView);
    }

    static string Write(double amount) => FormattingUtilities.GetFormattedNumber(amount, decimalPlaces: 3);
}
