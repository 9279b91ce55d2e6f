namespace Gildenrow;

/// <summary>The kinds of crate. Their names are saved and sent, so they must not change.</summary>
public enum CrateType
{
    None, StoreBronze, StoreSilver, StoreGold, Timer, Cash, Breakpoint, StoreLegendary,
    GoalBronze, GoalSilver, GoalGold, GoalLegendary, Boss, Promo,
}
