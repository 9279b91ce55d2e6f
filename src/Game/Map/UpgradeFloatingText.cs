/*
 * Shows a perk's multiplier beside its previous value and calls back when HandleAnimationComplete
 * is called. The overloads for a business or character choose the multiplier function that fits
 * the perk, and the private Run evaluates it for two levels and hands both numbers to the Run that
 * fills the texts and starts the animator. The level must already be raised when they are called.
 */
namespace Gildenrow;

/// <summary>Lets a multiplier grow before the player's eyes.</summary>
public sealed class UpgradeFloatingText : Component
{
    Animator _animator = null!;
    Image _icon = null!;
    Text _text = null!;
    Text? _oldText;
    Action? _completeCallback;

    public bool permanentDisplayDone { get; set; }

    public void Setup() => _animator.SetTrigger("Hide");

    public void Run(UpgradePerkType perkType, double multiplier, double oldMultiplier, Action? onComplete)
    {
        _text.text = "x" + FormattingUtilities.GetFormattedMultiplier(multiplier);
        _oldText?.text = "x" + FormattingUtilities.GetFormattedMultiplier(oldMultiplier);
        // A perk without an icon keeps the sprite of the run before.
        if (PerkIcon.Of(perkType) is { } icon)
            _icon.sprite = icon;
        // A new run replaces a callback that is still waiting, which is then not called.
        _completeCallback = onComplete;
        _animator.SetTrigger("Show");
    }

    /// <returns>False when this level changed nothing of the kind: nothing shows, and nobody is called back.</returns>
    public bool Run(Business business, UpgradePerkType perkType, Action? onComplete) =>
        Run(perkType, business.GetUpgradeLevel(), perkType switch
        {
            UpgradePerkType.Payout => business.GetBusinessPayoutMultiplier,
            UpgradePerkType.TimerReduction => business.GetBusinessTimerReductionMultiplier,
            _ => null,
        }, onComplete);

    /// <returns>False when nothing shows and nobody is called back.</returns>
    public bool Run(Character character, UpgradePerkType perkType, Action? onComplete) =>
        Run(perkType, character.level, perkType switch
        {
            UpgradePerkType.Payout => character.GetPayoutMultiplier,
            UpgradePerkType.TimerReduction => character.GetTimerReductionMultiplier,
            UpgradePerkType.Discount => _ => character.GetDiscountMultiplier(),
            UpgradePerkType.TapPower => character.GetTapPowerMultiplier,
            _ => null,
        }, onComplete);

    /// <summary>
    /// The old value is that of the level below: at level 5 it compares multiplier(5) with
    /// multiplier(4). A null function means the perk doesn't apply.
    /// </summary>
    bool Run(UpgradePerkType perkType, int level, Func<int, double>? multiplier, Action? onComplete)
    {
        if (multiplier != null)
            Run(perkType, multiplier(level), multiplier(level - 1), onComplete);
        return multiplier != null;
    }

    public void HandleAnimationComplete() => _completeCallback?.Invoke();
}
