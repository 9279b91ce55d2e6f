namespace Gildenrow;

public sealed class EventAvatarRewardCard : EventRewardCard<AvatarCrateItemData>;
