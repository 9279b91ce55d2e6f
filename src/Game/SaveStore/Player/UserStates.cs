namespace Gildenrow;

/// <summary>How many rewarded ads the player watched, and whether the tenth was reported.</summary>
public sealed class UserStatsState : GSObject
{
    public int numberOfVideoAdsWatched { get => GetProperty(0, "numberOfVideoAdsWatched"); set => SetProperty(value, "numberOfVideoAdsWatched"); }
    public bool isKochavaEventForTenVideoAdsSent { get => GetProperty(false, "isKochavaEventForTenVideoAdsSent"); set => SetProperty(value, "isKochavaEventForTenVideoAdsSent"); }
}

/// <summary>A registration that older saves may carry; nothing reads it, it only stays saved.</summary>
public sealed class NFTState : GSObject
{
    public bool isRegistered { get => GetProperty(false, "isRegistered"); set => SetProperty(value, "isRegistered"); }
    public double registrationTimestamp { get => GetProperty(0.0, "registrationTimestamp"); set => SetProperty(value, "registrationTimestamp"); }
    public string email { get => GetProperty("", "email"); set => SetProperty(value, "email"); }
    public int dismissCount { get => GetProperty(0, "dismissCount"); set => SetProperty(value, "dismissCount"); }
}
