namespace Quenmark.Core;

public static class Texture2DExtensions
{
    /// <summary>A new picture, every part of every pixel multiplied by that of the colour.</summary>
    public static Texture2D MultiplyWithColor(this Texture2D self, Colour color) => self.Multiplied(color);
}
