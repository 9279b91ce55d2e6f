/*
 * Setup sends the animator to its hidden state. The overloads for a business and a character look
 * up a multiplier and pass it to the first Run, which sets the text and starts the animation.
 * HandleAnimationComplete then calls the stored callback.
 */
namespace Gildenrow;

/// <summary>Shows one multiplier for a moment.</summary>
public sealed class PermanentBonus : Component
{
    Animator _animator = null!;
    Text _text = null!;
    Action? _completeCallback;

    public void Setup() => _animator.SetTrigger("Hidden");

    public void Run(double multiplier, Action? onComplete)
    {
        _text.text = "x" + FormattingUtilities.GetFormattedNumber(multiplier, decimalPlaces: 0);
        // A Run that starts before the last one has ended replaces its callback, which is then not
        // called.
        _completeCallback = onComplete;
        _animator.SetTrigger("Show");
    }

    /// <summary>Does nothing for perk types other than payout and speed; onComplete isn't called then.</summary>
    public void Run(Business business, UpgradePerkType perkType, Action? onComplete)
    {
        if (perkType == UpgradePerkType.Payout)
            Run(business.GetBusinessPayoutMultiplier(business.GetUpgradeLevel()), onComplete);
        else if (perkType == UpgradePerkType.TimerReduction)
            Run(business.GetBusinessTimerReductionMultiplier(business.GetUpgradeLevel()), onComplete);
    }

    /// <summary>
    /// For the Reward perk nothing is shown and onComplete isn't called.
    /// </summary>
    public void Run(Character character, UpgradePerkType perkType, Action? onComplete)
    {
        if (perkType != UpgradePerkType.Reward)
            Run(character.characterData!.GetUpgradePerkMultiplier(perkType, character.level), onComplete);
    }

    public void HandleAnimationComplete() => _completeCallback?.Invoke();
}
