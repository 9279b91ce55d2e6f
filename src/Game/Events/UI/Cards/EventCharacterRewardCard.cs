/*
 * Takes only character items; EventRewardCard<TItem> does the showing.
 */
namespace Gildenrow;

public sealed class EventCharacterRewardCard : EventRewardCard<CharacterCrateItemData>;
