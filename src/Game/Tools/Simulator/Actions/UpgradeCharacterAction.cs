/*
 * Offers a character's next upgrade; before the player owns the character, the action is tracked
 * but not possible.
 */
namespace Gildenrow;

public sealed class UpgradeCharacterAction(CharacterData characterData)
    : BaseInputAction(Category.Upgrade, UpgradeCost, ConditionBehavior.Dynamic)
{
    /// <summary>
    /// Looked up at each read, so a character gained after tracking is found.
    /// </summary>
    public Character? owned => user.GetUpgradeableFromData(UpgradeableType.Character, characterData) as Character;

    public override void Perform() => SimulatedCharacter.Upgrade(owned!);

    protected override bool IsPossible() => owned is { } character && CanUpgrade(character);
}
