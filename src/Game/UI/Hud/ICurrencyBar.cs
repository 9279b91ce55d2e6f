/*
 * Adds to a loot target a glow and an action that can override its interaction.
 */
namespace Gildenrow;

public interface ICurrencyBar : ILootTarget
{
    void SetInteractionOverride(Action? interactionOverride);
    void PlayGlow();
}
