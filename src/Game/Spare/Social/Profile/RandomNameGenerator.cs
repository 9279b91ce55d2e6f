/*
 * Joins two random picks, so the same name can come up twice.
 */
using System.Globalization;
using Gildenrow;

namespace Quenmark.Core;

public static class RandomNameGenerator
{
    /// <summary>A character's name and a number, like Alpha482.</summary>
    public static string GenerateRandomPlayerName()
    {
        var characters = DataManager.instance.allCharacterDatas;
        // 100 plus 0 to 899 keeps the number at three digits.
        return characters[Chance.Below(characters.Count)].displayName + (100 + Chance.Below(900)).ToString(CultureInfo.InvariantCulture);
    }
}
