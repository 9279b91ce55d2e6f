/*
 * Passes a press on to the row, with itself as the star.
 */
namespace Gildenrow;

public sealed class RateGameStarObject : Component
{
    RateGameStars _starContainer = null!;

    public void OnRateStarPressed() => _starContainer.OnRateStarPressed(this);
}
