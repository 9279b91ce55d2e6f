namespace Gildenrow;

/// <summary>The card of a milestone that brings an avatar. A class of its own so that a template can name it.</summary>
public sealed class EventAvatarRewardCard : EventRewardCard<AvatarCrateItemData>;
