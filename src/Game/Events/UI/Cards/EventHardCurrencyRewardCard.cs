/*
 * Takes only hard currency; EventRewardCard<TItem> does the showing.
 */
namespace Gildenrow;

public sealed class EventHardCurrencyRewardCard : EventRewardCard<HardCurrencyCrateItemData>;
