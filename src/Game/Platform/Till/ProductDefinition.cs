namespace Gildenrow;

public enum IAPProductType { Consumable, NonConsumable, Subscription }

/// <summary>What the game tells the till of a product that it wants to sell.</summary>
public readonly record struct ProductDefinition(string id, IAPProductType type);
