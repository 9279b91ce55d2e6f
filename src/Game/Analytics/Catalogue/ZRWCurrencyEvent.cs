namespace Gildenrow;

/// <summary>Says nothing itself: the sender fills in what came and went.</summary>
public sealed class ZRWCurrencyEvent() : ZRWVantryEvent("currency");
