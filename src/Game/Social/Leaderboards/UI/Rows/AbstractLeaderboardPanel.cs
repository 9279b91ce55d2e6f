using System.Globalization;

namespace Gildenrow;

/// <summary>One row of a board: rank, name and progress. It is used again for one record after the other.</summary>
public abstract class AbstractLeaderboardPanel : Component
{
    public enum Type { UserHeader, UserFooter, PlayerList }

    SceneObject _content = null!, _rankContainer = null!, _leaderboardProgressContainer = null!;
    Box _panelBackground = null!, _medal = null!;
    Button _panelButton = null!;
    Text _rankText = null!, _nameText = null!, _progressText = null!;

    protected LeaderboardEntryViewModel? viewModel { get; private set; }
    protected Type panelType { get; private set; }

    protected static LeaderboardConfigurationData settings => LeaderboardConfigurationData.main;

    /// <summary>How the list shows somebody else in this event. None leaves them as in town.</summary>
    protected abstract PlayerPanelDisplaySettings? GetEventLook(EventThemeSettings theme);

    protected virtual bool showsRank => true;

    protected override void OnStarted()
    {
        if (viewModel == null && DataManager.instance is { isInitialized: true })
            RenderLoadState();
    }

    protected override void OnDestroyed() => Detach();

    public void HandleRowPressed() => viewModel?.InvokePrimaryButtonClicked();

    public void RenderEntry(LeaderboardEntryViewModel row, Type type)
    {
        Detach();
        (viewModel, panelType) = (row, type);
        row.leaderboardEntryRenderData.entry.OnEventProgressChanged += RenderProgress;
        row.onButtonStateChanged += EnableButtons;
        row.onLoadStarted += RenderLoadState;
        row.onHideStatusChanged += ShowUnlessHidden;
        ShowUnlessHidden();
        RenderPlayer(row.leaderboardEntryRenderData);
    }

    void Detach()
    {
        if (viewModel == null)
            return;
        viewModel.leaderboardEntryRenderData.entry.OnEventProgressChanged -= RenderProgress;
        viewModel.onButtonStateChanged -= EnableButtons;
        viewModel.onLoadStarted -= RenderLoadState;
        viewModel.onHideStatusChanged -= ShowUnlessHidden;
    }

    protected virtual void RenderPlayer(LeaderboardEntryRenderData record)
    {
        _rankContainer.SetActive(showsRank && record.rank != LeaderboardEntry.Unranked);
        var medal = settings.medals.ElementAtOrDefault(record.rank - 1);
        _medal.style = medal ?? "";
        (_rankText.text, _rankText.style) = (record.rank.ToString(CultureInfo.InvariantCulture), medal == null
            ? "text-heading" : "text-price");
        Apply(panelType != Type.PlayerList || record.isActivePlayer ? settings.leaderboardUserPanel
            : (LeaderboardUtils.theme is { } theme ? GetEventLook(theme) : null) ?? settings.leaderboardFriendsPanel);
        _nameText.text = record.player.displayName;
        _leaderboardProgressContainer.SetActive(true);
        RenderProgress();
        EnableButtons();
    }

    protected virtual string GetProgressText(LeaderboardEntry entry) => FormattingUtilities.GetFormattedNumber(entry.eventProgress);

    protected virtual void EnableButtons() => _panelButton.enabled = viewModel!.isPrimaryButtonEnabled;

    protected virtual void RenderLoadState()
    {
        _panelButton.enabled = false;
        _rankContainer.SetActive(false);
        _leaderboardProgressContainer.SetActive(false);
        _nameText.text = FacebookFriendsConfigurationData.main.friendsPanelLoading;
        Apply(settings.leaderboardUserPanel);
    }

    void Apply(PlayerPanelDisplaySettings look) => (_panelBackground.style, _nameText.style) = (look.background, look.nameStyle);
    void RenderProgress() => _progressText.text = GetProgressText(viewModel!.leaderboardEntryRenderData.entry);
    void ShowUnlessHidden() => _content.SetActive(!viewModel!.isHidden);
}
