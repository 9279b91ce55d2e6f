/*
 * Answers questions about shards that need no state of their own: the price of a character, the
 * progress it belongs to, and which shard goes with which character or time skip. Searches run
 * over ShardService's list, which counts as empty if the service is missing.
 * ProcessTimeSkipShardsForFallbacks also changes data: it fills the fallback wallet, and its
 * caller must add the returned rest to the main one.
 */
namespace Gildenrow;

public static class ShardUtilities
{
    static IEnumerable<Shard> shards => ServiceLocator.instance.GetService<ShardService>()?.shards ?? [];

    /// <summary>
    /// The shard data must have a character. The price depends on that character's rarity and is 0
    /// if there are no costs for it.
    /// </summary>
    public static int GetRequiredShards(IAbstractCharacterUnlockShardData shardData) =>
        DataManager.instance.coreConfigurationData.GetUnlockCostsByRarity(shardData.unlockAbstractCharacterData!)?.shards ?? 0;

    public static UserProgressData? ProgressOf(IAbstractCharacterUnlockShardData shardData) =>
        UserData.current?.GetUserProgressDataFromContent(shardData.unlockAbstractCharacterDataContentMode);

    public static string GetExpectedShardViewDataName(IShardData shardData) => shardData.GetDataName() + "View";

    public static bool IsShardCharacter(AbstractCharacterData abstractCharacterData) => abstractCharacterData.shardData != null;

    public static bool IsShardForAbstractCharacter(IShardData shardData, AbstractCharacterData abstractCharacterData) =>
        shardData is IAbstractCharacterUnlockShardData unlock && unlock.unlockAbstractCharacterData == abstractCharacterData;

    public static bool IsShardForTimeSkip(IShardData shardData, TimeSkipCardData timeSkipCardData) =>
        shardData is ITimeSkipShardData timeSkip && timeSkip.timeSkipCardData == timeSkipCardData;

    public static IAbstractCharacterUnlockShardData? GetShardData(AbstractCharacterData abstractCharacterData) =>
        shards.Select(shard => shard.shardData).OfType<IAbstractCharacterUnlockShardData>()
            .FirstOrDefault(data => data.unlockAbstractCharacterData == abstractCharacterData);

    /// <summary>
    /// Spent kinds stay in the wallet with an amount of 0, so counting entries alone would give too
    /// many.
    /// </summary>
    public static int NonZeroDistinctCount() =>
        UserData.current?.shardCurrencies.GetAllShardCurrencies().Count(currency => currency.amount > 0) ?? 0;

    /// <summary>Puts what the main wallet may not hold into the fallback wallet; returns the rest, for the main one.</summary>
    public static int ProcessTimeSkipShardsForFallbacks(ITimeSkipShardData shardData, int amountToAdd, string source)
    {
        var held = ShardService.GetShardCount(shardData);
        if (held + amountToAdd <= shardData.maxShards)
            return amountToAdd;

        // With a limit of 10, 8 held and 5 to add, 3 overflow and 2 are returned. With 10 or more
        // already held, all 5 overflow and 0 is returned.
        var overflow = held < shardData.maxShards ? held + amountToAdd - shardData.maxShards : amountToAdd;
        if (overflow > 0)
        {
            // The shards must be in the fallback wallet before the dialog is queued, since
            // TellOfOverflow reads the amounts from there.
            UserData.current!.fallbackShardCurrencies.AddShards(shardData, overflow, false);
            QueueTimeSkipShardConversionDialog();
        }
        return amountToAdd - overflow;
    }

    public static void QueueTimeSkipShardConversionDialog() => ServiceLocator.instance.GetService<ShardService>()?.TellOfOverflow();
}
