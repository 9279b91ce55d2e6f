namespace Gildenrow;

/// <summary>What a highlight tells the animator of its target, at its start and at its end.</summary>
public sealed record GlowTriggers(string start, string? stop)
{
    public static readonly GlowTriggers Control = new("Glowing", "Normal"), Card = new("Glow", "StopGlow"),
        DialogButton = new("Attracting", "Normal"), CloseButton = new("Glowing", null), Offer = new("Attract", null);
}
