namespace Gildenrow;

/// <summary>The price of one level.</summary>
public class UpgradeCosts
{
    int _cards;
    double _softCurrency;
    double _idleCurrency;

    public UpgradeCosts()
    {
    }

    public UpgradeCosts(int cards, double softCurrency = 0, double idleCurrency = 0)
    {
        _cards = cards;
        _softCurrency = softCurrency;
        _idleCurrency = idleCurrency;
    }

    public int cards => _cards;
    public double softCurrency => _softCurrency;
    public double idleCurrency => _idleCurrency;
}

/// <summary>How many shards unlock a character.</summary>
public class UnlockCosts
{
    int _shards;

    public int shards => _shards;
}

public class RarityUnlockCosts
{
    UnlockCosts _commonUnlockCosts = new();
    UnlockCosts _rareUnlockCosts = new();
    UnlockCosts _epicUnlockCosts = new();
    UnlockCosts _legendaryUnlockCosts = new();

    public UnlockCosts commonUnlockCosts => _commonUnlockCosts;
    public UnlockCosts rareUnlockCosts => _rareUnlockCosts;
    public UnlockCosts epicUnlockCosts => _epicUnlockCosts;
    public UnlockCosts legendaryUnlockCosts => _legendaryUnlockCosts;
}

/// <summary>How many cards are given in place of a character that the player owns already.</summary>
public class CharacterUnlockCardReward
{
    ItemRarity _rarity = ItemRarity.None;
    int _cardCount;

    public ItemRarity rarity => _rarity;
    public int cardCount => _cardCount;
}
