namespace Gildenrow;

/// <summary>Whoever asks for a rewarded ad.</summary>
public interface IAdMediationDelegate
{
    /// <summary>Its name in the analytics.</summary>
    string Source();

    AdRewardType GetAdRewardType();

    /// <param name="hasError">The ad failed, with an error that is rewarded anyway.</param>
    void GiveVideoReward(bool hasError);

    /// <summary>The ad failed before it began. This may follow a reward.</summary>
    void HandleVideoRewardFailed(string error);
}
