namespace Gildenrow;

/// <summary>What something costs in one of the game's currencies.</summary>
public readonly record struct PurchasePrice(UserData.Currency currency, double cost)
{
    public static implicit operator double(PurchasePrice price) => price.cost;
}
