namespace Gildenrow;

/// <summary>What is switched on. The server may say so; without a word everything is, but for the two youngest.</summary>
public sealed class FeatureSettings : ResettableSingleton<FeatureSettings>
{
    public enum Feature
    {
        NonFriendLeaderboardEnabled, NonFriendLeaderboardShow, dailyLoginRewardMonthlyListEnabled, MainReturnAdEnabled, EventReturnAdEnabled,
        NonFriendLeaderboardAvatar, SubscriptionEnabled, fanEnabled, discountCallout, xsollaIntegration, wappier, seasonPassEnabled, daysChallengeEnabled,
    }

    readonly Dictionary<Feature, bool> _features = [];

    public ReturnAdSettings mainReturnAdSettings { get; private set; } = new();
    public EventReturnAdSettings eventReturnAdSettings { get; private set; } = new();
    public bool hasFetchedSettings { get; private set; }

    public bool GetFeature(Feature feature) => _features.TryGetValue(feature, out var isOn) ? isOn
        : feature is not (Feature.seasonPassEnabled or Feature.daysChallengeEnabled);

    public void SetFeature(Feature feature, bool value) => _features[feature] = value;

    [Seam("the server says nothing")]
    public void LoadFeatureSettings(Action? onComplete, Action? onError)
    {
        hasFetchedSettings = true;
        onComplete?.Invoke();
    }
}
