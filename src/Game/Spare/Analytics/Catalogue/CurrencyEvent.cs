namespace Gildenrow;

/// <summary>A change of balances in currencies of any name. The sender adds what came in and went out.</summary>
public sealed class CurrencyEvent() : VantryEvent("currency");
