/*
 * Shows the player's balances in the HUD and gives flying loot its target. UpdateHud takes the
 * balance with its offset from UserDataService, formats it and fits the text to the add button.
 * DidCollect repeats that for landed loot and bumps the bar, though the cash bar just bumps.
 * Themed bars also follow content changes: Initialize subscribes, and the handler swaps pictures
 * and text colour. OnCreated must have saved the normal looks before the first change arrives.
 */
using System.Globalization;

namespace Gildenrow;

public interface ICurrencyBar : ILootTarget
{
    void SetInteractionOverride(Action? interactionOverride);
    void PlayGlow();
}

/// <summary>An amount of the player's in the HUD, with a button to get more. What is still in the air doesn't count yet.</summary>
public abstract class CurrencyBar : Component, ICurrencyBar, IPointerDown
{
    const float Rim = 30;

    protected Text? _amount;
    protected Image? _icon;
    SceneObject? _addButton;
    Animator? _animator;
    Action? _interactionOverride;
    /// <summary>
    /// The text's right edge as laid out, kept from the first update that gets that far. Read
    /// later, it could be the widened edge.
    /// </summary>
    float? _authoredEdge;

    public abstract UserData.Currency currency { get; }

    protected string amountText => _amount?.text ?? "";

    public virtual void Initialize() { }

    public void UpdateHud()
    {
        if (_amount != null)
            _amount.text = Format(UserDataService.instance.GetCurrencyQuantityWithOffset(currency));
        if (_addButton == null)
            return;
        // Comes before the layout below, which reads activeSelf.
        _addButton.SetActive(DataManager.instance.coreConfigurationData.CanHudButtonBeEnabled(ScreenID.Store));
        // Without the button its place is the amount's.
        if (_amount?.placement is not { } room)
            return;
        _authoredEdge ??= room.offsetMax.X;
        // With an authored edge of -90, say, X is -90 beside the button and -30 when the button is
        // hidden.
        room.offsetMax = new(_addButton.activeSelf ? _authoredEdge.Value : -Rim, room.offsetMax.Y);
    }

    /// <summary>
    /// Truncates first because F0 alone would round: 1234.9 shows as 1234, not 1235.
    /// </summary>
    protected virtual string Format(double amount) => Math.Truncate(amount).ToString("F0", CultureInfo.InvariantCulture);

    public void SetInteractionOverride(Action? interactionOverride) => _interactionOverride = interactionOverride;
    public bool InteractionOverrideExists() => _interactionOverride != null;
    public void TriggerInteractionOverride() => _interactionOverride?.Invoke();

    public void OnPointerDown(PointerEvent e)
    {
        UISounds.Play(sounds => sounds.openMenu);
        TriggerInteractionOverride();
    }

    public void PlayGlow() => _animator?.SetTrigger("Glow");

    /// <summary>
    /// Loot heads for the icon, or for the whole bar if there is none.
    /// </summary>
    public virtual Rectangle GetLootTargetWorldRect() => (_icon?.placement ?? placement).worldRect;
    public virtual void OnCollectableItemSpawned() { }

    public virtual void DidCollect()
    {
        UpdateHud();
        Bump();
    }

    // The purse swells under each piece that lands.
    protected void Bump() => _animator?.Play("Bump");
}

/// <summary>A currency that an event calls by another name and shows with a picture of its own.</summary>
public abstract class ThemedCurrencyBar : CurrencyBar
{
    Image? _addImage;
    Sprite? _originalSprite, _originalAddSprite;
    Colour _originalColour;

    protected override void OnCreated()
    {
        (_originalSprite, _originalAddSprite) = (_icon?.sprite, _addImage?.sprite);
        _originalColour = _amount?.colour ?? Colour.White;
    }

    public override void Initialize()
    {
        // Removing first keeps a single subscription when Initialize runs again; removing a
        // handler that isn't there does nothing.
        UserDataService.instance.onContentChanged -= OnContentChangedHandler;
        UserDataService.instance.onContentChanged += OnContentChangedHandler;
    }

    protected override void OnDestroyed()
    {
        // Otherwise the service would hold on to the destroyed bar and go on calling it. The
        // service itself may already be gone.
        if (UserDataService.instance is { } service)
            service.onContentChanged -= OnContentChangedHandler;
    }

    public void OnContentChangedHandler(UserData.Content newContent, UserData.Content oldContent)
    {
        // An exception that left the handler would keep the event's later listeners from being
        // called, so it is logged here.
        try
        {
            // Outside an event the saved looks return. An event with a theme for this currency
            // brings its own, and one without keeps the current pictures and turns the text black.
            if (newContent != UserData.Content.TimeLimitedEvent)
                Dress(_originalSprite, _originalAddSprite, _originalColour);
            else if (DataManager.instance.scheduledEventData?.GetStory().themeSettings?.GetAlternativeCurrency(currency) is { } theme)
                Dress(theme.currencySprite, theme.addButtonSprite, theme.hudTextColor);
            else
                Dress(null, null, Colour.Black);
        }
        catch (Exception exception)
        {
            Debug.LogError($"{GetType().Name}.OnContentChangedHandler:\n{exception}");
        }
    }

    /// <summary>
    /// A null sprite leaves the picture as it is, but the colour is set in each case.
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

public sealed class IdleCurrencyBar : ThemedCurrencyBar
{
    public override UserData.Currency currency => UserData.Currency.Cash;
    public string CashString => amountText;

    /// <summary>
    /// The number and its symbol are fetched apart, so that the symbol can be drawn at 60% size.
    /// </summary>
    protected override string Format(double amount) =>
        $"{FormattingUtilities.GetFormattedNumber(amount, true, false, 2, false, false)} <size=60%>{FormattingUtilities.GetSymbol(amount, false)}</size>";

    // The amount follows what the landing coins hand back.
    public override void DidCollect() => Bump();
}

public sealed class SoftCurrencyBar : ThemedCurrencyBar
{
    public override UserData.Currency currency => UserData.Currency.Liquor;
    public string SoftCurrencyAmt => amountText;
    public Placement? softCurrencyIcon => _icon?.placement;
}

public sealed class HardCurrencyBar : CurrencyBar
{
    public override UserData.Currency currency => UserData.Currency.DazeVodaz;
    public string HardCurrencyAmt => amountText;
    public Placement? hardCurrencyIcon => _icon?.placement;

    /// <summary>
    /// Loot for this bar heads for the amount's text rather than the icon.
    /// </summary>
    public override Rectangle GetLootTargetWorldRect() => (_amount?.placement ?? placement).worldRect;
}
