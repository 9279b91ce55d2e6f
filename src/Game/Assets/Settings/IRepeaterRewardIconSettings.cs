/*
 * A contract for twenty icons, each of which may be null. The interface has no fallback of its
 * own, so whoever reads an icon must handle null and turn to another source.
 */
namespace Gildenrow;

/// <summary>The pictures of what repeaters bring. An event may leave any of them to the main game.</summary>
public interface IRepeaterRewardIconSettings
{
    Sprite? timerRepeaterIcon { get; }
    Sprite? idleCurrencyRepeaterRewardIcon { get; }
    Sprite? softCurrencyRepeaterRewardIcon { get; }
    Sprite? hardCurrencyRepeaterRewardIcon { get; }
    Sprite? randomBusinessRepeaterRewardIcon { get; }
    Sprite? randomCostumeRepeaterRewardIcon { get; }
    /// <summary>
    /// Three groups of four follow, each from common to legendary: cards of no named kind,
    /// character cards, and repeater cards. Costumes and businesses have a single icon each, so a
    /// lookup by rarity has nothing to offer for them.
    /// </summary>
    Sprite? randomCommonCardsRepeaterRewardIcon { get; }
    Sprite? randomRareCardsRepeaterRewardIcon { get; }
    Sprite? randomEpicCardsRepeaterRewardIcon { get; }
    Sprite? randomLegendaryCardsRepeaterRewardIcon { get; }
    Sprite? randomCommonCharacterCardsRepeaterRewardIcon { get; }
    Sprite? randomRareCharacterCardsRepeaterRewardIcon { get; }
    Sprite? randomEpicCharacterCardsRepeaterRewardIcon { get; }
    Sprite? randomLegendaryCharacterCardsRepeaterRewardIcon { get; }
    Sprite? randomCommonRepeaterCardsRepeaterRewardIcon { get; }
    Sprite? randomRareRepeaterCardsRepeaterRewardIcon { get; }
    Sprite? randomEpicRepeaterCardsRepeaterRewardIcon { get; }
    Sprite? randomLegendaryRepeaterCardsRepeaterRewardIcon { get; }
    Sprite? randomAbstractCharacterUnlockShardRepeaterRewardIcon { get; }
    Sprite? randomTimeSkipShardRepeaterRewardIcon { get; }
}
