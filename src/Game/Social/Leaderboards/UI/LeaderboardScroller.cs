/*
 * Turns the records of a board into list rows and gives the active player's record a header and,
 * if the list overflows, a footer. Render shows the rows before it decides on the footer, because
 * that depends on the size of the list's content. The two panels and their view models are kept
 * between renders, and Clear brings back the loading look without destroying them.
 */
using System.Numerics;

namespace Gildenrow;

/// <summary>The rows of a board. The player's own is pinned below a list that scrolls, and stands alone above one that loads.</summary>
public sealed class LeaderboardScroller : Component
{
    Template _leaderboardPanelTemplate = null!, _altLeaderboardPanelTemplate = null!;
    SceneObject _playerTopPanelContainer = null!, _playerBottomPanelContainer = null!;
    Text _noPlayersText = null!;
    ListView _list = null!;
    Curve _scrollCurve = null!;

    AbstractLeaderboardPanel? _header, _footer;
    LeaderboardEntryViewModel? _headerViewModel, _footerViewModel;
    RoutineHandle? _scrolling;
    /// <summary>
    /// Index into the records last rendered, or -1 when the player is not among them.
    /// </summary>
    int _activePlayerIndex = -1;
    bool _enableActivePlayerPanelRewardButton;

    public int count { get; private set; }

    Placement window => _list.scroll.placement;

    /// <summary>
    /// Render may have made the header already, and a second one must not join it.
    /// </summary>
    protected override void OnStarted() => _header ??= CreatePanel(_playerTopPanelContainer);

    AbstractLeaderboardPanel CreatePanel(SceneObject container) => Stage.Create<AbstractLeaderboardPanel>(
        FeatureSettings.instance.GetFeature(FeatureSettings.Feature.NonFriendLeaderboardAvatar)
            ? _leaderboardPanelTemplate : _altLeaderboardPanelTemplate, container);

    public void Render(List<LeaderboardEntryRenderData> records, string noPlayers)
    {
        // If several records are marked as the active player's, the last one counts.
        var settings = LeaderboardConfigurationData.main;
        (count, _activePlayerIndex) = (records.Count, records.FindLastIndex(static record => record.isActivePlayer));
        (_list.before, _list.after, _list.spacing) = (settings.padding, settings.padding, settings.spacing);
        // Made once per render, so that showing the list a second time below binds the same view
        // models.
        var rows = records.ConvertAll(CreateViewModel);
        ShowRows(count);

        _noPlayersText.text = noPlayers;
        _noPlayersText.sceneObject.SetActive(count == 0);
        if (_activePlayerIndex >= 0)
            RenderOwnRows(records[_activePlayerIndex]);
        // The header gives way as soon as there is any record.
        _headerViewModel?.SetHidden(count > 0);
        // Decided before the list is shortened, so that the shorter content cannot undo it. Of 20
        // records with the player at index 19, the list keeps 19 and the footer stands for the
        // last; at index 4 all 20 stay and the footer repeats the player's row.
        var isPinned = _activePlayerIndex >= 0 && CanShowBottomPanel();
        // The pinned row stands where the last one would.
        if (isPinned && _activePlayerIndex == count - 1)
            ShowRows(count - 1);
        ShowFooter(isPinned);
        ScrollToPlayer();

        void ShowRows(int number) =>
            _list.Show(number, (row, index) => row.Get<LeaderboardPanelChooser>()!.SetDataContext(rows[index]));
    }

    void RenderOwnRows(LeaderboardEntryRenderData own)
    {
        _header ??= CreatePanel(_playerTopPanelContainer);
        _header.RenderEntry(_headerViewModel = CreateViewModel(own), AbstractLeaderboardPanel.Type.UserHeader);
        // A footer from an earlier render keeps its old record here, but Render then hides it.
        if (!CanShowBottomPanel())
            return;
        _footerViewModel = CreateViewModel(own);
        _footerViewModel.EnablePrimaryButton(true);
        // The view model is new for each render, so this handler is not added twice to one.
        _footerViewModel.onPrimaryButtonClicked += _ => ScrollToPlayer();
        _footer ??= CreatePanel(_playerBottomPanelContainer);
        _footer.RenderEntry(_footerViewModel, AbstractLeaderboardPanel.Type.UserFooter);
    }

    // The list ends above the pinned row, so that its last row can be seen.
    void ShowFooter(bool isShown)
    {
        _footerViewModel?.SetHidden(!isShown);
        // Raises the lower edge of the window by the height of the footer, or puts it back to 0.
        window.offsetMin = window.offsetMin with { Y = isShown ? _playerBottomPanelContainer.placement.size.Y : 0 };
    }

    /// <summary>
    /// Measured against this component and not against the window, whose lower edge ShowFooter
    /// moves.
    /// </summary>
    public bool CanShowBottomPanel() => _list.scroll.content.size.Y > placement.size.Y;

    LeaderboardEntryViewModel CreateViewModel(LeaderboardEntryRenderData record)
    {
        var viewModel = new LeaderboardEntryViewModel(record);
        ApplyRewardButtonRule(viewModel);
        viewModel.onSecondaryButtonClicked += static row => LTE_Events.ShowLeaderboardRewards(row.tierPlacement);
        return viewModel;
    }

    /// <summary>
    /// A null row is passed over, as the header and footer have no view model before the player's
    /// record is rendered.
    /// </summary>
    void ApplyRewardButtonRule(LeaderboardEntryViewModel? row) => row?.EnableSecondaryButton(_enableActivePlayerPanelRewardButton
        && UserDataService.instance.contentMode == UserData.Content.TimeLimitedEvent && row.leaderboardEntryRenderData.hasRewards);

    /// <summary>
    /// Updates the header and footer at once; the list's rows take up the new value when the next
    /// Render creates their view models.
    /// </summary>
    public void EnableActivePlayerPanelRewardButton(bool enable)
    {
        _enableActivePlayerPanelRewardButton = enable;
        ApplyRewardButtonRule(_headerViewModel);
        ApplyRewardButtonRule(_footerViewModel);
    }

    public void ScrollToPlayer()
    {
        // Stopped first, so that two routines do not pull at the list together.
        StopRoutine(_scrolling);
        if (_activePlayerIndex < 0 || !isActiveAndEnabled)
            return;
        // Rows run downwards from 0 into negative Y: a row whose top is at 300 and whose height is
        // 80 has its middle at -340.
        var middle = new Vector2(0, -_list.TopOf(_activePlayerIndex) - _list.row.size.Y / 2);
        _scrolling = StartRoutine(ScrollRectUtility.ScrollToCenter(_list.scroll, _scrollCurve, _list.scroll.content.ToWorld(middle)));
    }

    /// <summary>Back to the look of a list that loads.</summary>
    public void Clear()
    {
        StopRoutine(_scrolling);
        (count, _activePlayerIndex) = (0, -1);
        _list.Show(0, static (_, _) => { });
        // Before the player's first record there is no view model, and the header's loading look
        // comes from its own OnStarted.
        _headerViewModel?.SetHidden(false);
        _headerViewModel?.ShowLoadingDisplay();
        ShowFooter(false);
        _noPlayersText.sceneObject.SetActive(true);
    }
}
