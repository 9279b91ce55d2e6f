/*
 * Holds the pass's points and the scene pieces around them. AddPoints changes the stored count and
 * then tells the listeners of onPointsChanged.
 */
namespace Gildenrow;

public sealed class SeasonPassPurchaseFulfillmentHandler : PlainService, IPurchaseFulfillmentHandler;

public static class SeasonPassUtility
{
    /// <summary>The new and the old points.</summary>
    public static event Action<int, int>? onPointsChanged;

    public static void AddPoints(int points)
    {
        // Without a loaded user or pass status the points are dropped and no event is raised.
        if (UserData.current?.permanentUserDataProgress?.seasonPassStatus is not { } status)
            return;
        var old = status.challengePoints;
        // Points may be negative but the total stops at 0: 30 with -50 gives 0, and listeners get
        // (0, 30).
        status.challengePoints = Math.Max(0, old + points);
        onPointsChanged?.Invoke(status.challengePoints, old);
    }
}

/// <summary>The pass's button in the HUD. Presentations hide it.</summary>
public sealed class SeasonPassButton : Component
{
    public static SceneObject? buttonObject => InScene<SeasonPassButton>.instance?.sceneObject;
}

public sealed class SeasonPassDialog : DialogBase;

public sealed class SeasonPassLootablePoints : Component
{
    public static SeasonPassLootablePoints instance => InScene<SeasonPassLootablePoints>.instance;

    /// <summary>
    /// Calls onComplete at once, before returning, so callers waiting for the animation still go
    /// on.
    /// </summary>
    [Seam("no points fly")]
    public void PlayCollectAnimation(Action? onComplete = null) => onComplete?.Invoke();
}

public sealed class DaysChallengeScreen : ScreenBase
{
    [Seam("shows nothing")]
    public override void Initialize() { }
}
