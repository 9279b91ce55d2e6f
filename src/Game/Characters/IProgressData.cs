namespace Gildenrow;

/// <summary>An authored thing that can be owned, earn cards or be shown as a card.</summary>
public interface IProgressData
{
    bool CanAwardCard(UserProgressData? userProgressData = null);
    bool CanUnlock();
    bool IsUnlocked();
    string GetDisplayName();
    Sprite? GetDisplayIcon();
    string GetLegacyCardType();
    string GetDataName();
    ItemRarity GetRarity();
    UpgradeableType GetAssociatedUpgradeableType();
}
