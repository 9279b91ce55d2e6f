/*
 * Searches one crate's contents in a fixed order and returns the first character or business
 * found. Find walks the pairs of method and rarity in lockedSteps and then unlockedSteps, or in
 * unlockedSteps alone, and passes the same index to each method. A method returns null when its
 * list is too short, which sends Find on to the next pair. The search is lazy, so methods after
 * the first hit aren't called.
 */
using static Gildenrow.ItemRarity;

namespace Gildenrow;

/// <summary>Picks the hint that a crate's store card shows: locked characters first, then character cards, then businesses.</summary>
public sealed class CrateHint(CrateData crate)
{
    delegate IProgressData? Step(ItemRarity rarity, int index);

    (Step step, ItemRarity rarity)[] lockedSteps =>
    [
        (GetLockedCharacterByRarity, Rare), (GetLockedRandomCharacterByRarity, Rare),
        (GetLockedCharacterByRarity, Epic), (GetLockedCharacterByRarity, Common),
        (GetLockedRandomCharacterByRarity, Epic), (GetLockedRandomCharacterByRarity, Common),
    ];

    (Step step, ItemRarity rarity)[] unlockedSteps =>
    [
        (GetUnlockedCharacterByRarity, Rare), (GetUnlockedCharacterByRarity, Epic), (GetUnlockedCharacterByRarity, Common),
        (GetUnlockedRandomCharacterByRarity, Rare), (GetUnlockedRandomCharacterByRarity, Epic),
        (GetUnlockedRandomCharacterByRarity, Common),
        (GetUnlockedRandomBusinessByRarity, Epic), (GetUnlockedRandomBusinessByRarity, Rare), (GetUnlockedRandomBusinessByRarity, Common),
    ];

    /// <param name="index">The place in each step's list of candidates, the likeliest first.</param>
    public IProgressData? Find(int index, bool skipLocked) => (skipLocked ? unlockedSteps : lockedSteps.Concat(unlockedSteps))
        .Select(next => next.step(next.rarity, index)).FirstOrDefault(found => found != null);

    /// <summary>
    /// The index isn't carried over between steps: with index 1, one Rare unlock here and two
    /// random Rare ones, Find passes this list over and returns the second random character, not
    /// the first.
    /// </summary>
    public CharacterData? GetLockedCharacterByRarity(ItemRarity rarity, int index) =>
        crate.GetCharacterUnlocksByRarity(rarity).ElementAtOrDefault(index);

    /// <summary>
    /// Past the end the default entry has a null Key, which Find takes as not found.
    /// </summary>
    public CharacterData? GetLockedRandomCharacterByRarity(ItemRarity rarity, int index) =>
        crate.GetRandomCharacterUnlocksByRarity(rarity).ElementAtOrDefault(index).Key;

    public CharacterData? GetUnlockedCharacterByRarity(ItemRarity rarity, int index) =>
        crate.GetCharacterCardsByRarity(rarity).ElementAtOrDefault(index);

    public CharacterData? GetUnlockedRandomCharacterByRarity(ItemRarity rarity, int index) =>
        crate.GetRandomCharacterCardsByRarity(rarity).ElementAtOrDefault(index).Key;

    /// <summary>
    /// A key that isn't a BusinessData becomes null, so Find passes it over.
    /// </summary>
    public BusinessData? GetUnlockedRandomBusinessByRarity(ItemRarity rarity, int index) =>
        crate.GetRandomBusinessByRarity(rarity).ElementAtOrDefault(index).Key as BusinessData;
}
