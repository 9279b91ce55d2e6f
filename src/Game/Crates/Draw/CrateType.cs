namespace Gildenrow;

/// <summary>Their names are saved and sent.</summary>
public enum CrateType
{
    None, StoreBronze, StoreSilver, StoreGold, Timer, Cash, Breakpoint, StoreLegendary,
    GoalBronze, GoalSilver, GoalGold, GoalLegendary, Boss, Promo,
}
