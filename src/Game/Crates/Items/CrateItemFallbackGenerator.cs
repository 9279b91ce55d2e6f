namespace Gildenrow;

/// <summary>Finds something else for a player who can't receive a reward.</summary>
public class CrateItemFallbackGenerator : DataAsset
{
    EconomyEquation? _characterCardCountFallback;
    EconomyEquation? _repeaterCardCountFallback;
    EconomyEquation? _costumeCardCountFallback;
    EconomyEquation? _shardCardCountFallback;
    AssetReferenceCrateItemDataBase _backupCrateItemData = new();

    public CrateItemDataBase? backupCrateItemData => _backupCrateItemData.asset;

    public CrateItemDataBase? GenerateFallback(CrateItemDataBase? source, UserProgressData userProgressData)
    {
        var item = source switch
        {
            CharacterCrateItemData { characterData: { } data } when userProgressData.HasUnlockedCharacter(data) => Cards(data, _characterCardCountFallback),
            RepeaterCrateItemData { repeaterData: { } data } when userProgressData.HasUnlockedRepeater(data) => Cards(data, _repeaterCardCountFallback),
            CostumeCrateItemData { costumeData: { } data } when userProgressData.HasUnlockedCostume(data) => Cards(data, _costumeCardCountFallback),
            ShardCrateItemData { shardData: { } data } shard when !data.CanGiveShard(userProgressData) => CardsFor(shard, data),
            _ => source,
        } ?? backupCrateItemData;
        item?.GenerateRewardItemQuantity();
        return item;
    }

    public double GetAbstractCharacterUnlockShardFallbackAmount(double shardRewardQuantity) =>
        GetAbstractCharacterUnlockShardFallbackAmount(shardRewardQuantity, _shardCardCountFallback?.Evaluate() ?? 1);

    public static double GetAbstractCharacterUnlockShardFallbackAmount(double shardRewardQuantity, double shardRewardQuantityPerCharacterCard) =>
        Math.Ceiling(shardRewardQuantity / shardRewardQuantityPerCharacterCard);

    CardCrateItemData CardsFor(ShardCrateItemData shard, IShardData data)
    {
        if (data is not IAbstractCharacterUnlockShardData { unlockAbstractCharacterData: { } target })
            throw new NotImplementedException("Fallback for type shardData not implemented");
        var cards = new CardCrateItemData { asset = target };
        var amount = GetAbstractCharacterUnlockShardFallbackAmount(shard.GenerateRewardItemQuantity());
        cards.SetRewardQuantityEquations(amount, amount);
        return cards;
    }

    static CardCrateItemData Cards(IProgressData data, EconomyEquation? count)
    {
        var cards = new CardCrateItemData { asset = data };
        cards.SetRewardQuantityEquations(count, count);
        return cards;
    }
}
