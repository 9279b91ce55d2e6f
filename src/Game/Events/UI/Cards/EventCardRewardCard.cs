namespace Gildenrow;

/// <summary>The card of a milestone that brings upgrade cards. A class of its own so that a template can name it.</summary>
public sealed class EventCardRewardCard : EventRewardCard<CardCrateItemData>;
