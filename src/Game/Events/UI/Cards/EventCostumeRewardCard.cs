namespace Gildenrow;

public sealed class EventCostumeRewardCard : EventRewardCard<CostumeCrateItemData>;
