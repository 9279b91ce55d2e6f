namespace Gildenrow;

public enum RewardType
{
    None = -1, Character, Repeater, Costume, Business, Card, Shard, SoftCurrency, HardCurrency, IdleCurrency, Avatar, SeasonPassPoints,
}

public enum CardType { None = -1, Character, Repeater, Costume, Business }

/// <summary>A reward as the server names it.</summary>
public record struct Reward(RewardType rewardType, CardType cardType, UserData.Content contentMode, string dataId, string displayName, double count)
{
    public void UpdateDataId(string value) => dataId = value;
}
