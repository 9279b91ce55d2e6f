/*
 * Carries the one colour that DebugABResourceData looks up for the player.
 */
namespace Gildenrow;

public sealed class DebugABResource(Colour colour) : ABResource
{
    public Colour colour { get; } = colour;
}
