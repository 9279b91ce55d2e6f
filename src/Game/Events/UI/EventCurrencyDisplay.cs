namespace Gildenrow;

/// <summary>Shows a currency as the content has it in which this was made.</summary>
public sealed class EventCurrencyDisplay : Component
{
    UserData.Currency _currency = UserData.Currency.None;
    bool _useAltImage;

    protected override void OnCreated()
    {
        if (UserData.current == null || DataManager.instance?.coreConfigurationData is not { } settings)
            return;
        Get<Image>()?.sprite = _useAltImage
            ? settings.GetAltCurrencySpriteFromCurrency(_currency) : settings.GetCurrencySpriteFromCurrency(_currency);
    }
}
