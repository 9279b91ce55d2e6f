namespace Gildenrow;

public sealed class EventSoftCurrencyRewardCard : EventRewardCard<SoftCurrencyCrateItemData>;
