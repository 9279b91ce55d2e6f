namespace Gildenrow;

/// <summary>Asks the server now and then for the repeater's values. The same call can switch the subscription off.</summary>
public sealed class BackendSubscriptionRepeaterService : ServiceBase
{
    const float SecondsBeforeFirstCall = 2;

    public static BackendSubscriptionRepeaterService instance => InScene<BackendSubscriptionRepeaterService>.instance;

    static BackendServiceCallManager backend => BackendServiceCallManager.instance;

    public override void Initialize()
    {
        InitLogBreadCrumb(nameof(BackendSubscriptionRepeaterService));
        base.Initialize();
    }

    /// <param name="onConfigReceived">Hears only of values that could be read.</param>
    public void RunBackendUpdaterForRepeaterSubscriptionProduct(int updateIntervalSeconds,
        Action<RepeaterConfigurations> onConfigReceived) =>
        StartRoutine(KeepAsking(updateIntervalSeconds, onConfigReceived));

    /// <param name="onFailed">Isn't called when the server has switched the subscription off.</param>
    public void GetUserRepeaterDetails(Action<RepeaterConfigurations> onReceived, Action? onFailed = null) => backend.GetUserRepeaterDetails(
        reply =>
        {
            if (isAlive && RepeaterConfigurations.Read(reply) is { } values)
                onReceived(values);
        },
        error =>
        {
            if (error.type == BackendError.BackendErrorTypeKey.FEATURE_KILLED)
                SubscriptionController.instance?.KillFeature();
            else
                onFailed?.Invoke();
        });

    IEnumerator KeepAsking(int seconds, Action<RepeaterConfigurations> onReceived)
    {
        yield return new WaitSeconds(SecondsBeforeFirstCall);
        yield return Inquiry.Repeat(seconds, askSoon => GetUserRepeaterDetails(onReceived, askSoon));
    }
}
