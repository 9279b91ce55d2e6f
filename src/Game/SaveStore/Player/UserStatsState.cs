namespace Gildenrow;

/// <summary>How many rewarded ads the player watched, and whether the tenth was reported.</summary>
public sealed class UserStatsState : GSObject
{
    public int numberOfVideoAdsWatched
    {
        get => GetProperty(0, "numberOfVideoAdsWatched");
        set => SetProperty(value, "numberOfVideoAdsWatched");
    }
    public bool isKochavaEventForTenVideoAdsSent
    {
        get => GetProperty(false, "isKochavaEventForTenVideoAdsSent");
        set => SetProperty(value, "isKochavaEventForTenVideoAdsSent");
    }
}
