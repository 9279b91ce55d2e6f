/*
 * Draws a row from a view model and keeps it current while attached to it. RenderEntry detaches
 * from the old view model, subscribes to the new one and its entry, and draws the whole row
 * through RenderPlayer; later events redraw just the part that changed. Subclasses add their own
 * parts by overriding RenderPlayer, EnableButtons and RenderLoadState, and must call the base
 * versions, which fill the shared parts.
 */
using System.Globalization;

namespace Gildenrow;

/// <summary>One row of a board: rank, name and progress. It is used again for one record after the other.</summary>
public abstract class AbstractLeaderboardPanel : Component
{
    public enum Type { UserHeader, UserFooter, PlayerList }

    SceneObject _townsfolkMark = null!, _content = null!, _rankContainer = null!, _leaderboardProgressContainer = null!;
    Box _panelBackground = null!, _medal = null!;
    Button _panelButton = null!;
    Text _rankText = null!, _nameText = null!, _progressText = null!;

    protected LeaderboardEntryViewModel? viewModel { get; private set; }
    protected Type panelType { get; private set; }

    protected static LeaderboardConfigurationData settings => LeaderboardConfigurationData.main;

    /// <summary>
    /// Asked only for other players' rows in the list; the player's own take leaderboardUserPanel.
    /// </summary>
    protected abstract PlayerPanelDisplaySettings GetLookOfOthers();

    protected virtual bool showsRank => true;

    protected override void OnStarted()
    {
        // A record may arrive before the start, and the loading look would then overwrite it.
        if (viewModel == null && DataManager.instance is { isInitialized: true })
            RenderLoadState();
    }

    /// <summary>
    /// Without this, an entry or view model that outlives the panel would go on calling into it.
    /// </summary>
    protected override void OnDestroyed() => Detach();

    public void HandleRowPressed() => viewModel?.InvokePrimaryButtonClicked();

    public void RenderEntry(LeaderboardEntryViewModel row, Type type)
    {
        // Must come before the assignment below, since it finds the old subscriptions through
        // viewModel. It also keeps handlers from doubling when the same row is rendered twice.
        Detach();
        (viewModel, panelType) = (row, type);
        row.leaderboardEntryRenderData.entry.OnEventProgressChanged += RenderProgress;
        row.onButtonStateChanged += EnableButtons;
        row.onLoadStarted += RenderLoadState;
        row.onHideStatusChanged += ShowUnlessHidden;
        // The row may have been hidden before this panel subscribed, so its state is read once
        // here.
        ShowUnlessHidden();
        RenderPlayer(row.leaderboardEntryRenderData);
    }

    /// <summary>
    /// Leaves viewModel set. A second call does no harm, as removing a handler that is not there
    /// does nothing.
    /// </summary>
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
        // Rank 1 takes medals[0]. With three medals, rank 4 asks for index 3 and gets null, which
        // clears the medal's style and gives the number its plain heading style.
        var medal = settings.medals.ElementAtOrDefault(record.rank - 1);
        _medal.style = medal ?? "";
        _rankText.text = record.rank.ToString(CultureInfo.InvariantCulture);
        _rankText.style = medal == null ? "text-heading" : "text-price";
        // The || is evaluated before the ?:, so the header, the footer and the player's own list
        // row all get the user's look.
        Apply(panelType != Type.PlayerList || record.isActivePlayer ? settings.leaderboardUserPanel : GetLookOfOthers());
        _nameText.text = record.player.displayName;
        _townsfolkMark.SetActive(record.player.isTownsfolk);
        // Undoes RenderLoadState, which hides the progress.
        _leaderboardProgressContainer.SetActive(true);
        RenderProgress();
        EnableButtons();
    }

    protected virtual string GetProgressText(LeaderboardEntry entry) => FormattingUtilities.GetFormattedNumber(entry.eventProgress);

    /// <summary>
    /// Reads viewModel without a check, so it may run only once RenderEntry has set it.
    /// </summary>
    protected virtual void EnableButtons() => _panelButton.enabled = viewModel!.isPrimaryButtonEnabled;

    /// <summary>
    /// Must work without a view model, as OnStarted calls it before there is one. The next
    /// RenderPlayer brings back what is switched off here.
    /// </summary>
    protected virtual void RenderLoadState()
    {
        _panelButton.enabled = false;
        _rankContainer.SetActive(false);
        _leaderboardProgressContainer.SetActive(false);
        _nameText.text = FacebookFriendsConfigurationData.main.friendsPanelLoading;
        _townsfolkMark.SetActive(false);
        Apply(settings.leaderboardUserPanel);
    }

    /// <summary>What the event's theme has for such a row. Where it has nothing, the row looks as in town.</summary>
    protected static PlayerPanelDisplaySettings GetEventLook(Func<EventThemeSettings, PlayerPanelDisplaySettings?> choose)
    {
        var town = settings.leaderboardFriendsPanel;
        if (LeaderboardUtils.theme is not { } theme)
            return town;
        // Box and text fall back separately: a theme with a background but an empty nameStyle
        // keeps its background, takes the town's name style and logs one warning.
        var look = choose(theme);
        return new()
        {
            background = look?.background is { Length: > 0 } box ? box : Replace("panel background", town.background),
            nameStyle = look?.nameStyle is { Length: > 0 } text ? text : Replace("name font material", town.nameStyle),
        };

        static string Replace(string part, string style)
        {
            Log.Warning($"[LeaderboardPanel] Using main game leaderboard {part} instead of event one because the event one is invalid!");
            return style;
        }
    }

    void Apply(PlayerPanelDisplaySettings look) => (_panelBackground.style, _nameText.style) = (look.background, look.nameStyle);
    void RenderProgress() => _progressText.text = GetProgressText(viewModel!.leaderboardEntryRenderData.entry);
    void ShowUnlessHidden() => _content.SetActive(!viewModel!.isHidden);
}
