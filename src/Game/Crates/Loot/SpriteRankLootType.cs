/*
 * Splits an amount of money into flying sprites, and holds the kinds of loot that pay out currency
 * or cards. Divide works out how many pieces of each rank the amount needs, largest first, and
 * GetSprites thins these counts towards the limit and shares out the money. Each currency sprite
 * carries its part as a payload that Give can add to the user's balance. Cards skip the ranks and
 * travel as one sprite.
 */
namespace Gildenrow;

/// <summary>Loot in coins, notes and bundles.</summary>
public abstract class SpriteRankLootType : LootType
{
    List<LootTypeSpriteRank> _lootSpriteRanks = [];
    List<LootTypeSpriteRank>? _sortedRanks;

    /// <summary>Largest pieces first; they always add up to the amount.</summary>
    public override List<LootSprite> GetSprites(LootPayload amountOrData, int maxSpriteCount)
    {
        var whole = amountOrData.amount;
        var shares = Divide(whole);
        var total = shares.Sum(share => share.count);
        if (total > maxSpriteCount)
            for (var i = 0; i < shares.Count; i++)
            {
                var (rank, count, amount) = shares[i];
                // Scales the counts down in proportion: 2, 5 and 7 pieces with a limit of 7 become
                // 1, 2 and 3. A rank that holds money keeps at least one piece, so many ranks can
                // exceed a small limit.
                var fewer = Math.Floor(maxSpriteCount / total * count);
                shares[i] = (rank, amount > 0 ? Math.Max(1, fewer) : fewer, amount);
            }

        var sprites = new List<LootSprite>();
        foreach (var (rank, count, amount) in shares)
        {
            var rest = amount;
            for (var i = 0; i < count; i++)
            {
                // Floored parts leave a rest: 7 over 3 pieces gives 2 each, and the last piece
                // then takes 3.
                var part = Math.Floor(amount / count);
                sprites.Add(new(this, rank.sprite, part));
                rest -= part;
            }
            if (rest <= 0)
                continue;
            // No sprite exists yet when the amount is below the smallest rank, as 0.5 is for a
            // rank of 1; one sprite then carries it all.
            if (sprites.Count == 0)
                sprites.Add(new(this, rank.sprite, whole));
            else
                sprites[^1] = sprites[^1] with { amountOrData = sprites[^1].amountOrData.amount + rest };
        }
        return sprites;
    }

    List<(LootTypeSpriteRank rank, double count, double amount)> Divide(double amount)
    {
        _sortedRanks ??= [.. _lootSpriteRanks.OrderByDescending(rank => rank.amount)];
        var shares = new List<(LootTypeSpriteRank rank, double count, double amount)>();
        foreach (var rank in _sortedRanks)
        {
            var count = Math.Floor(amount / rank.amount);
            shares.Add((rank, count, count * rank.amount));
            amount -= count * rank.amount;
        }
        // What the ranks can't express goes to the smallest one, so 7.5 with a rank of 1 is 7
        // pieces worth 7.5.
        if (amount > 0 && shares.Count > 0)
            shares[^1] = shares[^1] with { amount = shares[^1].amount + amount };
        return shares;
    }
}

public class CurrencyLootType : SpriteRankLootType
{
    UserData.Currency _currency;

    public UserData.Currency currency => _currency;

    public override void Give(LootPayload amountOrData, UserData.Content contentMode) =>
        UserDataService.instance.AddCurrency(_currency, amountOrData.amount, content: contentMode);

    public override void RemoveOffset(LootPayload amountOrData, int groupId) =>
        UserDataService.instance.AddCurrencyOffset(amountOrData.amount, groupId);

    public override AudioClip? GetCollectedSound() =>
        CurrencyKind.Find(_currency)?.landingSound(DataManager.instance.audioConfigurationData);
}

public class CardLootType : LootType
{
    public override void Give(LootPayload amountOrData, UserData.Content contentMode)
    {
        // The cast throws for a plain money payload.
        var cards = (LootCardData)amountOrData;
        UserDataService.instance.cards?.AddCards(cards.dataAsset, (int)cards.amount, false, forceContentType: contentMode);
    }

    public override void RemoveOffset(LootPayload amountOrData, int groupId) => throw new NotImplementedException("Cards are never held back");
    public override AudioClip? GetCollectedSound() => null;
    public override List<LootSprite> GetSprites(LootPayload amountOrData, int maxSpriteCount) => [new(this, displaySprite, amountOrData)];
}
