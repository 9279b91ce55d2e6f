namespace Gildenrow;

/// <summary>A character for which the player has just collected enough shards.</summary>
public sealed record AbstractCharacterUnlockShardReward(
    IAbstractCharacterUnlockShardData shardData, IShardViewData shardViewData, int amount, UserData.Content contentMode);
