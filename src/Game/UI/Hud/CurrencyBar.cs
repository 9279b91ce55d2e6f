using System.Globalization;

namespace Gildenrow;

/// <summary>One of the player's balances in the HUD, with a button to get more. Loot that is still flying isn't counted yet.</summary>
public class CurrencyBar : Component, ICurrencyBar, IPointerDown
{
    const float Rim = 30;

    protected Text? _amount;
    protected Image? _icon;
    SceneObject? _addButton;
    Animator? _animator;
    Action? _interactionOverride;
    float? _authoredEdge;

    UserData.Currency _currency = UserData.Currency.None;

    public virtual UserData.Currency currency => _currency;
    public Placement? icon => _icon?.placement;

    protected string amountText => _amount?.text ?? "";

    public virtual void Initialize() { }

    public void UpdateHud()
    {
        if (_amount != null)
            _amount.text = Format(UserDataService.instance.GetCurrencyQuantityWithOffset(currency));
        if (_addButton == null)
            return;
        _addButton.SetActive(DataManager.instance.coreConfigurationData.CanHudButtonBeEnabled(ScreenID.Store));
        // Without the add button, the amount's text takes its room.
        if (_amount?.placement is not { } room)
            return;
        _authoredEdge ??= room.offsetMax.X;
        room.offsetMax = new(_addButton.activeSelf ? _authoredEdge.Value : -Rim, room.offsetMax.Y);
    }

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

    public virtual Rectangle GetLootTargetWorldRect() => (_icon?.placement ?? placement).worldRect;
    public virtual void OnCollectableItemSpawned() { }

    public virtual void DidCollect()
    {
        UpdateHud();
        Bump();
    }

    // The purse swells under each piece that lands. A glow does that too, and its end puts the light out.
    protected void Bump()
    {
        if (_animator?.currentState is not ("Glow" or "Glowing"))
            _animator?.Play("Bump");
    }
}
