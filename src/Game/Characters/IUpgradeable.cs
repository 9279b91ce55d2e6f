namespace Gildenrow;

/// <summary>Something owned, with a level that is bought with cards and currencies.</summary>
public interface IUpgradeable
{
    event Action<IUpgradeable>? onUpgraded;
    event Action? OnLocked;

    void Initialize();
    IProgressData? GetDataAsset();
    int GetNumberOfOwnedCards();
    UpgradeCosts? GetUpgradeCosts();
    bool HasUpgradePerks();
    string? GetDisplayName();
    string? GetDescription();
    int GetUpgradeLevel();
    ItemRarity GetRarity();
    Sprite? GetCardSprite();
    UpgradeableType GetUpgradeableType();
    void Upgrade(bool isFree = false);
}
