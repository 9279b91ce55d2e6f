/*
 * Pairs a character's skin with the balance data it dresses.
 */
namespace Gildenrow;

public class CharacterMapping(ICharacterSkin skin, AbstractCharacterData balance)
    : GenericMapping<ICharacterSkin, AbstractCharacterData>(skin, balance);
