/*
 * Swaps a reward that the player can't receive for cards, or a missing reward for the backup item.
 * GenerateFallback sorts the source by kind: an unlock already owned becomes cards for the same
 * thing, in a count from that kind's equation, and a shard that can't be given goes through
 * CardsFor, which converts its rolled quantity. Whatever comes out has its quantity rolled before
 * it is returned.
 */
using System.Globalization;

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
        // A source that matches no case, such as an unlock still to be had, stays as it is; only a
        // null source leads to the backup item.
        var item = source switch
        {
            CharacterCrateItemData { characterData: { } data } when userProgressData.HasUnlockedCharacter(data) =>
                Cards(data, _characterCardCountFallback),
            RepeaterCrateItemData { repeaterData: { } data } when userProgressData.HasUnlockedRepeater(data) =>
                Cards(data, _repeaterCardCountFallback),
            CostumeCrateItemData { costumeData: { } data } when userProgressData.HasUnlockedCostume(data) =>
                Cards(data, _costumeCardCountFallback),
            ShardCrateItemData { shardData: { } data } shard when !data.CanGiveShard(userProgressData) => CardsFor(shard, data),
            _ => source,
        } ?? backupCrateItemData;
        item?.GenerateRewardItemQuantity();
        return item;
    }

    /// <summary>
    /// Without an equation each shard is worth one card.
    /// </summary>
    public double GetAbstractCharacterUnlockShardFallbackAmount(double shardRewardQuantity) =>
        GetAbstractCharacterUnlockShardFallbackAmount(shardRewardQuantity, _shardCardCountFallback?.Evaluate() ?? 1);

    /// <summary>
    /// Rounds up, so that a remainder still earns a card: 25 shards at 10 for a card give 3.
    /// </summary>
    public static double GetAbstractCharacterUnlockShardFallbackAmount(double shardRewardQuantity,
        double shardRewardQuantityPerCharacterCard) =>
        Math.Ceiling(shardRewardQuantity / shardRewardQuantityPerCharacterCard);

    CardCrateItemData CardsFor(ShardCrateItemData shard, IShardData data)
    {
        // Only shards that unlock a character have something to make cards of; others that can't
        // be given throw and don't get the backup item.
        if (data is not IAbstractCharacterUnlockShardData { unlockAbstractCharacterData: { } target })
            throw new NotImplementedException("Fallback for type shardData not implemented");
        var shards = shard.GenerateRewardItemQuantity();
        var cards = GetAbstractCharacterUnlockShardFallbackAmount(shards).ToString("F0", CultureInfo.InvariantCulture);
        var label = string.Create(CultureInfo.InvariantCulture, $"{shard.name}_{shards}x_Shards_Converted_To_{cards}x");
        return Cards(target, EconomyEquation.Create(label, cards));
    }

    static CardCrateItemData Cards(IProgressData data, EconomyEquation? count)
    {
        var cards = new CardCrateItemData { asset = data };
        cards.SetRewardQuantityEquations(count, count);
        return cards;
    }
}
