namespace Gildenrow;

/// <summary>Shows a currency's icon as the content has it that is active when this object is created.</summary>
public sealed class EventCurrencyDisplay : Component
{
    UserData.Currency _currency = UserData.Currency.None;
    bool _useAltImage;

    protected override void OnCreated()
    {
        if (UserData.current == null || DataManager.instance.coreConfigurationData is not { } settings)
            return;
        Get<Image>()?.sprite = _useAltImage
            ? settings.GetAltCurrencySpriteFromCurrency(_currency) : settings.GetCurrencySpriteFromCurrency(_currency);
    }
}
