/*
 * Pays a set amount of one currency into the given content. Initialize reads the amount, which is
 * zero until then and leaves the credit invalid; Give pays it without testing isValid again.
 */
namespace Gildenrow;

/// <summary>Cash or liquor for one content.</summary>
public sealed class CurrencyCredit(UserData.Currency currency, UserData.Content content) : Credit
{
    double _amount;

    public override int priority => currency == UserData.Currency.Liquor ? 2 : 3;
    public override bool isValid => _amount > 0 && IsCurrent(content);

    public override void Initialize(JsonData jsonData) => _amount = (double)jsonData;

    public override void Give(UserData userData) =>
        UserDataService.instance.AddCurrency(currency, _amount, new("Credit", source), content);

    public override Sprite? GetCreditIcon()
    {
        var data = DataManager.instance;
        // A missing link in this chain yields null; the event does not fall back to the usual
        // icon.
        if (content == UserData.Content.TimeLimitedEvent)
            return data.scheduledEventData?.GetStory().themeSettings?.GetAlternativeCurrency(currency)?.currencySprite;

        return CurrencyKind.Of(currency).look(data.coreConfigurationData).creditIcon;
    }

    public override string GetCreditText() => AmountText(_amount);
}
