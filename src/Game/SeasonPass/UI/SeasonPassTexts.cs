namespace Gildenrow;

/// <summary>The pass's words that the server doesn't send.</summary>
public sealed class SeasonPassTexts : DataAsset
{
    /// <summary>From January on.</summary>
    List<string> _titles = [];
    string _unclaimedRewardsText = "";

    public string unclaimedRewardsText => _unclaimedRewardsText;

    public string TitleOf(SeasonPassChallengeSettings settings) => _titles[settings.startTime.Month - 1];
}
