namespace Gildenrow.Engine;

/// <summary>What a picture's colours are multiplied with, and how far they are turned to grey first.</summary>
readonly record struct Tint(Colour colour, float grey)
{
    public static readonly Tint None = new(Colour.White, 0);
}
