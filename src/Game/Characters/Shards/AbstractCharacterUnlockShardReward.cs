namespace Gildenrow;

/// <summary>Somebody who can be won over with the shards just reached.</summary>
public sealed record AbstractCharacterUnlockShardReward(
    IAbstractCharacterUnlockShardData shardData, IShardViewData shardViewData, int amount, UserData.Content contentMode);
