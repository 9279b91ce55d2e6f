/*
 * Changes a currency bar's icon, add picture and text colour with the content mode. OnCreated
 * records the original look and Initialize starts listening to UserDataService. Each change then
 * selects the original look, the event's theme or a plain black text, and Dress applies it.
 */
namespace Gildenrow;

/// <summary>A currency that an event calls by another name and shows with a picture of its own.</summary>
public abstract class ThemedCurrencyBar : CurrencyBar
{
    Image? _addImage;
    Sprite? _originalSprite, _originalAddSprite;
    Colour _originalColour;

    protected override void OnCreated()
    {
        (_originalSprite, _originalAddSprite) = (_icon?.sprite, _addImage?.sprite);
        // Read before any theme is applied, as this is what the bar returns to after an event.
        // White serves when there is no amount text.
        _originalColour = _amount?.colour ?? Colour.White;
    }

    public override void Initialize()
    {
        // Removing first keeps the handler attached only once when Initialize runs again.
        UserDataService.instance.onContentChanged -= OnContentChangedHandler;
        UserDataService.instance.onContentChanged += OnContentChangedHandler;
    }

    protected override void OnDestroyed()
    {
        // The service may already be gone at this point, so current is tested for null.
        if (UserDataService.current is { } service)
            service.onContentChanged -= OnContentChangedHandler;
    }

    public void OnContentChangedHandler(UserData.Content newContent, UserData.Content oldContent)
    {
        try
        {
            if (newContent != UserData.Content.TimeLimitedEvent)
                Dress(_originalSprite, _originalAddSprite, _originalColour);
            else if (DataManager.instance.scheduledEventData?.GetStory().themeSettings?.GetAlternativeCurrency(currency) is { } theme)
                Dress(theme.currencySprite, theme.addButtonSprite, theme.hudTextColor);
            else
                Dress(null, null, Colour.Black);
        }
        catch (Exception exception)
        {
            Log.Error($"{GetType().Name}.OnContentChangedHandler:\n{exception}");
        }
    }

    /// <summary>
    /// A null picture keeps the one now shown, but the colour is set regardless. An event without a
    /// theme for this currency therefore turns only the text black.
    /// </summary>
    void Dress(Sprite? icon, Sprite? add, Colour colour)
    {
        if (icon != null)
            _icon?.sprite = icon;
        if (add != null)
            _addImage?.sprite = add;
        _amount?.colour = colour;
    }
}
