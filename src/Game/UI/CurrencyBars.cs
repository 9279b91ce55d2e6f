/*
 * Gives the HUD's currency bars a common base. A concrete bar names its currency, and DidCollect
 * leads to UpdateHud, except in the cash bar, where it does nothing. An outside caller can hang
 * one action on a bar with SetInteractionOverride and run it with TriggerInteractionOverride.
 */
namespace Gildenrow;

public interface ICurrencyBar : ILootTarget
{
    void SetInteractionOverride(Action? interactionOverride);
    void PlayGlow();
}

/// <summary>An amount of the player's in the HUD, with a button to get more.</summary>
public abstract class CurrencyBar : Component, ICurrencyBar
{
    /// <summary>
    /// Holds one action at a time: setting another replaces it, and setting null removes it, after
    /// which the trigger does nothing.
    /// </summary>
    Action? _interactionOverride;

    public abstract UserData.Currency currency { get; }

    public void SetInteractionOverride(Action? interactionOverride) => _interactionOverride = interactionOverride;
    public bool InteractionOverrideExists() => _interactionOverride != null;
    public void TriggerInteractionOverride() => _interactionOverride?.Invoke();

    /// <summary>
    /// A bar without an Animator ignores the call.
    /// </summary>
    public void PlayGlow() => Get<Animator>()?.SetTrigger("Glow");

    [Seam("shows no amount")]
    public void UpdateHud() { }

    [Seam("the bar's own rectangle")]
    public virtual Rectangle GetLootTargetWorldRect() => placement.worldRect;

    public virtual void OnCollectableItemSpawned() { }

    public virtual void DidCollect() => UpdateHud();
}

public sealed class IdleCurrencyBar : CurrencyBar
{
    public override UserData.Currency currency => UserData.Currency.Cash;

    // Follows the amounts that the landing coins hand back.
    public override void DidCollect() { }
}

public sealed class SoftCurrencyBar : CurrencyBar
{
    public override UserData.Currency currency => UserData.Currency.Liquor;
    public Placement softCurrencyIcon => placement;
}

public sealed class HardCurrencyBar : CurrencyBar
{
    public override UserData.Currency currency => UserData.Currency.DazeVodaz;
    public Placement hardCurrencyIcon => placement;
}
