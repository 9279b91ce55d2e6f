/*
 * Upgrades a character, writing the row first so that level + 1 is the level reached.
 */
namespace Gildenrow;

public static class SimulatedCharacter
{
    public static void Upgrade(Character character)
    {
        ReportBuilder.instance.AddEntry($"UPGRADE character {character.GetDisplayName()} to {character.level + 1}");
        character.Upgrade(false);
    }
}
