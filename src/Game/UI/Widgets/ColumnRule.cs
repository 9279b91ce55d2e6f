using System.Globalization;
using System.Numerics;

namespace Gildenrow;

/// <summary>
/// So many columns when all conditions hold. Written as "LessThanEqual=6+TabletsLikeIPad:3:2,2:0,5:0.1":
/// conditions, columns, space, offset and height given up; what is missing is zero.
/// </summary>
public sealed class ColumnRule : IAuthoredText
{
    public List<ConditionRule> Conditions = [];
    public int Columns;
    /// <summary>In percent of the whole grid, as the offset.</summary>
    public Vector2 SpacePercentage, PositionOffsetPercentage;
    public float HeightOffsetPercentage;

    public bool Match(int count) => Conditions.TrueForAll(condition => condition.IsTrue(count));

    public void SetText(string text)
    {
        var parts = text.Split(':');
        Conditions = parts[0].Split('+', StringSplitOptions.RemoveEmptyEntries).Select(ConditionRule.Read).ToList();
        Columns = (int)Number(parts, 1);
        (SpacePercentage, PositionOffsetPercentage) = (Pair(parts, 2), Pair(parts, 3));
        HeightOffsetPercentage = Number(parts, 4);
    }

    static Vector2 Pair(string[] parts, int index)
    {
        var numbers = (parts.ElementAtOrDefault(index) ?? "").Split(',');
        return new Vector2(Number(numbers, 0), Number(numbers, 1));
    }

    static float Number(string[] parts, int index) =>
        parts.ElementAtOrDefault(index) is { Length: > 0 } text ? float.Parse(text, CultureInfo.InvariantCulture) : 0;
}
