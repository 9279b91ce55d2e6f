/*
 * Calls onComplete before PlayCollectAnimation returns, so steps that follow the animation still
 * run.
 */
namespace Gildenrow;

public sealed class SeasonPassLootablePoints : Component
{
    public static SeasonPassLootablePoints instance => InScene<SeasonPassLootablePoints>.instance;

    [Seam("no points fly")]
    public void PlayCollectAnimation(Action? onComplete = null) => onComplete?.Invoke();
}
