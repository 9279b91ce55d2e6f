/*
 * Filters a trunk's contents by what the player can take at this moment. GetValidContents asks
 * IsValid about each item, which chooses a test by the item's type; the random kinds need at least
 * one candidate. Weights play no part, so an entry of weight 0 can be valid. ignoreUnlockFiltering
 * reaches only the card entries, fixed and random.
 */
namespace Gildenrow;

public partial class CrateData
{
    /// <summary>The entries that the player could receive right now.</summary>
    public List<WeightedCrateContents> GetValidContents(bool ignoreUnlockFiltering) =>
        _contents.FindAll(entry => IsValid(entry.item, ignoreUnlockFiltering));

    public static bool IsValidRandomCharacterCostumeCrateItemData(CrateItemDataBase item) =>
        CanUnlockOne(DataManager.instance.allCharacterCostumeDatas, item);

    public static bool IsValidRandomRepeaterCostumeCrateItemData(CrateItemDataBase item) =>
        CanUnlockOne(DataManager.instance.allRepeaterCostumeDatas, item);

    static bool IsValid(CrateItemDataBase item, bool ignoreUnlockFiltering)
    {
        // Null without a user; HasCandidate therefore checks the progress for itself.
        var progress = UserData.current?.currentUserDataProgress;
        // An unlock or shard item without progress data is invalid. A type without an arm of its
        // own counts only if it is currency.
        return item switch
        {
            CardCrateItemData card => ignoreUnlockFiltering || card.CanAwardCard(progress),
            UnlockCrateItemData unlock => unlock.GetProgressData()?.CanUnlock() ?? false,
            ShardCrateItemData shard => shard.GetProgressData()?.CanAwardCard(progress) ?? false,
            RandomCharacterCrateItemData => CanUnlockOne(UpgradeableType.Character, item),
            RandomRepeaterCrateItemData => CanUnlockOne(UpgradeableType.Repeater, item),
            RandomCharacterCostumeCrateItemData => IsValidRandomCharacterCostumeCrateItemData(item),
            RandomRepeaterCostumeCrateItemData => IsValidRandomRepeaterCostumeCrateItemData(item),
            RandomCardCrateItemData card => HasCandidate(card, ignoreUnlockFiltering),
            RandomShardCrateItemData shard => shard.GetAvailableShards(progress).Count > 0,
            _ => item is CurrencyCrateItemData,
        };
    }

    /// <summary>
    /// Type, rarity and unlockability must meet in the same character; a match spread over several
    /// isn't enough.
    /// </summary>
    static bool CanUnlockOne(UpgradeableType type, CrateItemDataBase item) =>
        DataManager.instance.allCharacterDatas.Any(data =>
            data.GetAssociatedUpgradeableType() == type && data.rarity == item.GetRarity() && data.CanUnlock());

    /// <summary>
    /// A missing costume list means no candidate.
    /// </summary>
    static bool CanUnlockOne(IEnumerable<CostumeData>? costumes, CrateItemDataBase item) =>
        costumes?.Any(costume => costume.rarity == item.GetRarity() && costume.CanUnlock()) ?? false;

    static bool HasCandidate(RandomCardCrateItemData card, bool ignoreUnlockFiltering)
    {
        // Comes before the flags, so without progress even ignoreUnlockFiltering finds nothing.
        if (UserData.current?.currentUserDataProgress is not { } progress)
            return false;
        // A null entry has no rarity and so doesn't match.
        bool IsOfRarity(IUpgradeable? owned) => owned?.GetRarity() == card.rarity;
        bool HasCostume(UpgradeableType type) => UserDataService.instance.GetCostumesThatCanReceiveCards(type).Any(IsOfRarity);

        // Each flag guards its own pool, because && binds tighter than ||. One match in an
        // included pool is enough, and the pools after it aren't searched.
        return card.includeCharacterCards && progress.characters.Any(IsOfRarity)
            || card.includeRepeaterCards && progress.repeaters.Any(IsOfRarity)
            || card.includeCharacterCostumeCards && HasCostume(UpgradeableType.Character)
            || card.includeRepeaterCostumeCards && HasCostume(UpgradeableType.Repeater)
            || card.includeBusinessCards && progress.businesses.Any(business =>
                ignoreUnlockFiltering || business.purchased && IsOfRarity(business));
    }
}
