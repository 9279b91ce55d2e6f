namespace Gildenrow;

/// <summary>The leaderboard of the last event is still being counted.</summary>
public sealed class WaitingForResultsButton : EventButton
{
    Text? _text;

    protected override void OnInitialize() =>
        _text?.text = DataManager.instance.leaderboardConfigurationData.waitingForLeaderboardResultsButtonTitle;
}
