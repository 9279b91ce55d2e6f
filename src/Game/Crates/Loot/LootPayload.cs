namespace Gildenrow;

/// <summary>What loot carries: an amount of money, or cards.</summary>
public record LootPayload(double amount)
{
    public static implicit operator LootPayload(double amount) => new(amount);
}

public sealed record LootCardData(IProgressData dataAsset, double amount) : LootPayload(amount);
