/*
 * Exchanges all held shards of an owned character for cards of that character.
 * CanConvertRemainingShards tells whether there is something to convert; ConvertShardToFallback
 * checks again, changes the card and shard balances and returns the amounts for display.
 */
namespace Gildenrow;

/// <summary>Converts the shards of a character that is already unlocked into its cards.</summary>
public static class ShardConvertCalculator
{
    // The target is owned, and gets its cards, in the content that the shard unlocks it in, whichever one plays now.
    public static bool CanConvertRemainingShards(Shard shard) =>
        shard.shardData is IAbstractCharacterUnlockShardData { unlockAbstractCharacterData: { } target } shardData
        && ShardUtilities.ProgressOf(shardData)?.HasUnlockedAbstractCharacter(target) == true
        && ShardService.GetShardCount(shardData) > 0;

    /// <summary>
    /// Returns null and changes nothing if no shards are held or the owned character can't be
    /// found; only the latter is logged. A shard that unlocks nobody throws.
    /// </summary>
    public static ConversionResult? ConvertShardToFallback(Shard shard)
    {
        if (shard.shardData is not IAbstractCharacterUnlockShardData shardData)
            throw new NotImplementedException($"Shards of type {shard.GetShardType()} have no conversion");
        var held = ShardService.GetShardCount(shardData);
        if (held <= 0)
            return null;

        var progress = ShardUtilities.ProgressOf(shardData);
        if (shardData.unlockAbstractCharacterData is not { } target
            || progress?.GetUpgradeableFromData(target.GetAssociatedUpgradeableType(), target) is not AbstractCharacter owned)
        {
            Log.Error($"Could not find AbstractCharacter for {shardData.unlockAbstractCharacterData?.name}");
            return null;
        }

        // The cast drops any fraction, so 7.9 would give 7 cards.
        var cards = (int)DataManager.instance.coreConfigurationData.shardConversionCrateItemFallbackGenerator
            .GetAbstractCharacterUnlockShardFallbackAmount(held);
        var ownedName = owned.dataName ?? "";
        progress.cards.AddCards(target, cards, true, "Unlock", shard.GetShardType(), "", ownedName, 1,
            shardData.unlockAbstractCharacterDataContentMode);
        // Takes the whole amount held, the same number that the cards were worked out from, so
        // none remain for a second conversion.
        UserData.current!.shardCurrencies.RemoveShards(shardData, held, true, "Convert to cards", shard.GetShardType(), ownedName, 1);
        return new(held, new(shard), cards, new(target));
    }
}
