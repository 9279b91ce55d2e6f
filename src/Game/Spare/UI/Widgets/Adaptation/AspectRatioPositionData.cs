/*
 * Turns the authored text into a ratio and a position: "9:16:0:40" gives 0.5625 and (0, 40).
 */
using System.Globalization;
using System.Numerics;

namespace Gildenrow;

/// <summary>A place for one shape of screen, authored as "width:height:x:y".</summary>
public sealed class AspectRatioPositionData : IAuthoredText
{
    public float aspect { get; private set; }
    public Vector2 anchoredPosition { get; private set; }

    public void SetText(string text)
    {
        var numbers = Array.ConvertAll(text.Split(':'), part => float.Parse(part, CultureInfo.InvariantCulture));
        // A height of zero gives 0, a ratio that no real screen has, instead of a division by
        // zero.
        aspect = numbers[1] == 0 ? 0 : numbers[0] / numbers[1];
        anchoredPosition = new Vector2(numbers[2], numbers[3]);
    }
}
