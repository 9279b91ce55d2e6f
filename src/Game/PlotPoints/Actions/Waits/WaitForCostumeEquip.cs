/*
 * Waits at the character screen until one character puts on one costume.
 */
namespace Gildenrow;

public sealed class WaitForCostumeEquip : EventWait
{
    AssetReferenceAbstractCharacterData _abstractCharacter = new();
    AssetReferenceCostumeData _costume = new();

    protected override ScreenID place => ScreenID.Character;

    protected override Action? Listen(Action happened)
    {
        if (_abstractCharacter.asset is not { } person)
            return null;
        void Handle()
        {
            // The event carries no costume, so the current one is compared; changing into another
            // doesn't count.
            if (person.currentCostumeData == _costume.asset)
                happened();
        }
        person.onCostumeEquip += Handle;
        return () => person.onCostumeEquip -= Handle;
    }
}
