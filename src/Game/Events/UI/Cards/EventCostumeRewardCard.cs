namespace Gildenrow;

/// <summary>The card of a milestone that brings a costume. A class of its own so that a template can name it.</summary>
public sealed class EventCostumeRewardCard : EventRewardCard<CostumeCrateItemData>;
