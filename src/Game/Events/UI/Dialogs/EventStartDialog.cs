/*
 * Fills the invitation with the event's name, explanation and featured rewards, and passes the
 * start callback on when the player accepts. Initialize has to run first, because it stores that
 * callback. The leaderboard part is optional: its label, its cards and the height of the dialog
 * all depend on whether lbRewards is null.
 */
namespace Gildenrow;

/// <summary>Invites the player to the running event and shows the best of what can be won.</summary>
public sealed class EventStartDialog : DialogBase
{
    Text _titleText = null!, _contentText = null!, _leaderboardRewardsText = null!, _cancelButtonText = null!, _okButtonText = null!;
    CardGroupRenderer _cardGroupRenderer = null!, _leaderboardCardGroupRenderer = null!;
    Placement _dialogRectTransform = null!;
    float _heightWithoutLeaderboardRewards, _heightWithLeaderboardRewards;
    Action? _startCallback;

    public void Initialize(Action startCallback, ICrateContent? lbRewards)
    {
        Log.Info("#Leaderboards# Showing Event Start Dialog using Server Data");
        _startCallback = startCallback;
        _titleText.text = DataManager.instance.scheduledEventData!.displayName!;
        _contentText.text = EventService.instance.eventStartExplanation;
        _cancelButtonText.text = EventCommonLocalizationSettings.main.noThanks;
        _okButtonText.text = EventCommonLocalizationSettings.main.letsGo;
        _leaderboardRewardsText.text = UILocalizationSettings.main.leaderboardRewards;

        // Both card groups are rendered with the town's progress and not the event's.
        var (town, settings) = (UserData.current!.permanentUserDataProgress!, DataManager.instance.coreConfigurationData);
        _cardGroupRenderer.Render(EventService.instance.rewards?.featuredRewardCrateItemDatas, town,
            settings.eventRewardsCrateItemFallbackGenerator);
        _leaderboardRewardsText.sceneObject.SetActive(lbRewards != null);
        _leaderboardCardGroupRenderer.sceneObject.SetActive(lbRewards != null);
        if (lbRewards != null)
            _leaderboardCardGroupRenderer.Render(lbRewards.contents, town, settings.leaderboardCrateItemFallbackGenerator);
        // The height has to follow the same condition as the two SetActive calls above, or it
        // would not fit the parts that are visible.
        _dialogRectTransform.SetHeight(lbRewards != null ? _heightWithLeaderboardRewards : _heightWithoutLeaderboardRewards);
    }

    /// <summary>
    /// The callback goes to CloseWith and is not invoked here, which ties the start to the closing
    /// of the dialog.
    /// </summary>
    public void OnEventButtonClicked() => CloseWith(_startCallback);
}
