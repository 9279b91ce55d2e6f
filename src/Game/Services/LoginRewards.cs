/*
 * Stands for login rewards and news where there are none: nothing can be collected, and the flows
 * only report that they are complete.
 */
namespace Gildenrow;

public sealed class LoginRewards
{
    [Seam("there is nothing to collect")]
    public bool CanCollect() => false;
}

/// <summary>A gift for every day of the month.</summary>
public sealed class LoginRewardService : ServiceBase
{
    public static LoginRewardService instance => InScene<LoginRewardService>.instance;

    [Seam("there are no rewards")]
    public void SetFTUEComplete() { }

    /// <summary>
    /// DeeplinkService calls this after each link, so it must stay callable at that point.
    /// </summary>
    [Seam("there are no rewards")]
    public void InvokeTryLoginRewardsFlow() { }
}

public sealed class LoginRewardFlowController
{
    public static LoginRewardFlowController current { get; } = new();

    /// <summary>
    /// Completion is reported before the method returns. The other callbacks are never called, so a
    /// caller must continue from onComplete alone.
    /// </summary>
    [Seam("there are no rewards; the caller goes on")]
    public void BeginFlowIfLoginRewardsAvailable(Action<LoginRewards>? onGetLoginRewards, Action? onGetLoginRewardsError, Action? onComplete,
        Func<LoginRewards, bool>? shouldDisplayLoginRewards = null, bool shouldSendVantryEventOnView = false, bool forceViewOverAllUI = false) => onComplete?.Invoke();
}

public sealed class NewsService : ServiceBase
{
    public static NewsService instance => InScene<NewsService>.instance;

    [Seam("there is no news; the caller goes on")]
    public void GetNewsAndShowForced(Action? onComplete) => onComplete?.Invoke();
}
