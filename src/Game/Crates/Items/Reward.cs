/*
 * Holds a reward's kind, ID, amount and content mode as a value that can serve as a dictionary
 * key. Equality covers all six fields, display name and count included, so two rewards for the
 * same ID with counts of 5 and 10 are different keys.
 */
namespace Gildenrow;

public enum RewardType
{
    /// <summary>
    /// RewardParserUtility matches server text against these names, so renaming one breaks its
    /// parsing. None is -1, so a default Reward is a Character.
    /// </summary>
    None = -1, Character, Repeater, Costume, Business, Card, Shard, SoftCurrency, HardCurrency, IdleCurrency, Avatar, SeasonPassPoints,
}

public enum CardType { None = -1, Character, Repeater, Costume, Business }

/// <summary>A reward as the server names it.</summary>
public record struct Reward
{
    [Serialised] RewardType _rewardType;
    [Serialised] CardType _cardType;
    [Serialised] UserData.Content _contentMode;
    [Serialised] string _dataId, _displayName;
    [Serialised] double _count;

    public Reward(RewardType rewardType, CardType cardType, UserData.Content contentMode, string dataId, string displayName,
        double count) =>
        (_rewardType, _cardType, _contentMode, _dataId, _displayName, _count) =
            (rewardType, cardType, contentMode, dataId, displayName, count);

    public RewardType rewardType { readonly get => _rewardType; set => _rewardType = value; }
    public CardType cardType { readonly get => _cardType; set => _cardType = value; }
    public UserData.Content contentMode { readonly get => _contentMode; set => _contentMode = value; }
    public string dataId { readonly get => _dataId; set => _dataId = value; }
    public string displayName { readonly get => _displayName; set => _displayName = value; }
    public double count { readonly get => _count; set => _count = value; }

    /// <summary>
    /// Changes only the copy it is called on, as Reward is a struct.
    /// </summary>
    public void UpdateDataId(string value) => dataId = value;
}
