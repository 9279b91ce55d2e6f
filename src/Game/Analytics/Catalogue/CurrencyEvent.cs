namespace Gildenrow;

/// <summary>Says nothing itself: the sender fills in what came and went, in currencies of any name.</summary>
public sealed class CurrencyEvent() : VantryEvent("currency");
