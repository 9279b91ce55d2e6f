namespace Gildenrow;

/// <summary>The card of a milestone that brings soft currency. A class of its own so that a template can name it.</summary>
public sealed class EventSoftCurrencyRewardCard : EventRewardCard<SoftCurrencyCrateItemData>;
