namespace Gildenrow;

/// <summary>A change of the game's own balances. The sender adds what came in and went out.</summary>
public sealed class ZRWCurrencyEvent() : ZRWVantryEvent("currency");
