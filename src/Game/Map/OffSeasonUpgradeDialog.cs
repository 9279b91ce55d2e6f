namespace Gildenrow;

/// <summary>Shows the upgrade of a business that has no place on this season's street.</summary>
public sealed class OffSeasonUpgradeDialog : DialogBase
{
    [Seam("shows nothing; the caller goes on")]
    public void Setup(Business business, BusinessUpgradePanelItem? businessUpgradePanelItem, bool isCharacterUpgrade, Action? animationCompleteCallback) =>
        animationCompleteCallback?.Invoke();

    [Seam("shows nothing; the caller goes on")]
    public void Setup(Character character, Action? animationCompleteCallback) => animationCompleteCallback?.Invoke();
}

/// <summary>Lets a multiplier grow before the player's eyes.</summary>
public sealed class UpgradeFloatingText : Component
{
    [Seam("shows nothing; the caller goes on")]
    public void Run(UpgradePerkType perkType, double multiplier, double oldMultiplier, Action? onComplete) => onComplete?.Invoke();
}
