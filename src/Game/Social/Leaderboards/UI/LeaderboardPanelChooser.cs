namespace Gildenrow;

/// <summary>A row of the list. It keeps its panel as long as the records that it is given are of one kind.</summary>
public sealed class LeaderboardPanelChooser : Component
{
    Template _globalEventPanel = null!, _globalEventPanelWithoutAvatar = null!, _friendsEventPanel = null!, _friendsMainGamePanel = null!;

    AbstractLeaderboardPanel? _panel;
    Template? _currentChoice;

    public void SetDataContext(LeaderboardEntryViewModel row)
    {
        var choice = row.leaderboardEntryRenderData.leaderboardType switch
        {
            LeaderboardType.FriendsMainGame => _friendsMainGamePanel,
            LeaderboardType.FriendsEvent => _friendsEventPanel,
            _ when FeatureSettings.instance.GetFeature(FeatureSettings.Feature.NonFriendLeaderboardAvatar) => _globalEventPanel,
            _ => _globalEventPanelWithoutAvatar,
        };
        if (_panel == null || choice != _currentChoice)
        {
            _panel?.sceneObject.Destroy();
            (_panel, _currentChoice) = (Stage.Create<AbstractLeaderboardPanel>(choice, sceneObject), choice);
        }
        _panel.RenderEntry(row, AbstractLeaderboardPanel.Type.PlayerList);
    }
}
