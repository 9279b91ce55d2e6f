namespace Gildenrow;

public sealed class EventCardRewardCard : EventRewardCard<CardCrateItemData>;
