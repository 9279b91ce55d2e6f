/*
 * Lets a tester see what an event progress or a leaderboard rank would bring, and ask for the
 * leaderboard rewards of a rank. At start it gathers up to two milestone lists and two sets of
 * leaderboard tiers, one from the scheduled event and one from the player's summary, and fills the
 * dropdowns with them. A change in a dropdown or input field runs the matching preview, which
 * reads the fields afresh and draws the cards. The milestone button only previews again and closes
 * the dialog, while the leaderboard button raises a static event and leaves the giving to its
 * subscribers.
 */
using System.Globalization;

namespace Gildenrow;

/// <summary>Debug panel: what a progress or a rank would bring.</summary>
public sealed class EventRewardsTool : Component
{
    public delegate void GiveDebugRewards(RewardsTiersData data, int rank, int totalPlayers);

    const int DefaultRank = 1, DefaultPlayers = 200;

    OptionPicker _milestoneRewardsDropdown = null!, _leaderboardRewardsDropdown = null!;
    CardGroupRenderer _milestoneRewardsCardGroupRenderer = null!, _leaderboardRewardsCardGroupRenderer = null!;
    InputField _milestoneProgressInput = null!, _leaderboardRankInput = null!, _leaderboardTotalPlayersInput = null!;
    List<EventMilestoneListAsset> _eventMilestoneLists = [];
    List<RewardsTiersData> _leaderboardRewardsList = [];

    /// <summary>
    /// Static, so a subscriber needs no reference to the panel, and it stays subscribed after the
    /// panel is gone until it removes itself.
    /// </summary>
    public static event GiveDebugRewards? OnDebugRewardsRequested;

    /// <summary>
    /// The dropdown's index is the position in the list, so options and list must keep the same
    /// order. An index outside the list gives null, and the callers then do nothing.
    /// </summary>
    EventMilestoneListAsset? chosenList => _eventMilestoneLists.ElementAtOrDefault(_milestoneRewardsDropdown.index);
    RewardsTiersData? chosenTiers => _leaderboardRewardsList.ElementAtOrDefault(_leaderboardRewardsDropdown.index);
    /// <summary>
    /// Only text that is no whole number falls back to the default: "7" gives 7, "" or "abc" gives
    /// 1. A number that parses is passed on as typed.
    /// </summary>
    int rank => int.TryParse(_leaderboardRankInput.text, out var number) ? number : DefaultRank;
    int totalPlayers => int.TryParse(_leaderboardTotalPlayersInput.text, out var number) ? number : DefaultPlayers;

    protected override void OnStarted()
    {
        // Without a player's event summary both lists stay empty and no handler is attached, so
        // the previews and buttons find nothing chosen and return.
        if (UserData.current?.eventSummaryState is not { } summary)
            return;
        var authored = DataManager.instance.scheduledEventData?.rewards;
        // OfType drops nulls as well as lists of another type, so a missing source shortens the
        // list instead of leaving a hole that would shift the dropdown's indexes.
        _eventMilestoneLists = [.. new[] { authored?.milestones, ListOf(summary) }.OfType<EventMilestoneListAsset>()];
        _leaderboardRewardsList = [.. new[] { authored?.leaderboardRewards, summary.leaderboardRewardList }.OfType<RewardsTiersData>()];

        _leaderboardRewardsCardGroupRenderer.Render([]);
        _milestoneRewardsDropdown.onChanged += PreviewMilestones;
        _milestoneProgressInput.onChanged += _ => PreviewMilestones();
        _leaderboardRewardsDropdown.onChanged += PreviewRank;
        _leaderboardRankInput.onChanged += _ => PreviewRank();
        _leaderboardTotalPlayersInput.onChanged += _ => PreviewRank();
        // The options come after the handlers are attached, so a change that SetOptions may raise
        // already reaches the previews.
        _milestoneRewardsDropdown.SetOptions(_eventMilestoneLists.Select(list => list.name));
        _leaderboardRewardsDropdown.SetOptions(_leaderboardRewardsList.Select(tiers => tiers.name));
    }

    /// <summary>
    /// The path is checked before milestoneList is read, so a summary whose asset is absent yields
    /// null and is dropped from the choices.
    /// </summary>
    static IEventMilestoneList? ListOf(EventSummaryState summary) =>
        summary.isCreated && AssetManager.Instance.HasAsset(summary.milestoneListPath) ? summary.milestoneList : null;

    void PreviewMilestones()
    {
        if (chosenList is not { } list)
            return;
        // The invariant culture makes the point the decimal sign on every device, and Float allows
        // no thousands separators: "1.5" is 1.5, but "1,500" fails to parse and counts as 0.
        var progress = double.TryParse(_milestoneProgressInput.text, NumberStyles.Float, CultureInfo.InvariantCulture, out var typed)
            ? typed : 0;
        var items = list.GetCollectedRewardsAtValue(progress);
        // The returned quantity is dropped here; the call is made for its effect on the item, and
        // so must come before the cards are rendered.
        items.ForEach(item => item.GenerateRewardItemQuantity());
        _milestoneRewardsCardGroupRenderer.Render(items);
    }

    void PreviewRank()
    {
        if (chosenTiers is not { } tiers)
            return;
        var items = LeaderboardController.RewardsOf(tiers, totalPlayers, rank).Select(item => item.GenerateReward())
            .OfType<CrateItemDataBase>();
        _leaderboardRewardsCardGroupRenderer.Render([.. items], UserData.current!.permanentUserDataProgress!,
            DataManager.instance.coreConfigurationData.leaderboardCrateItemFallbackGenerator);
    }

    /// <summary>Only shows the rewards; grants nothing.</summary>
    public void HandleMilestoneButtonPressed()
    {
        if (chosenList == null)
            return;
        PreviewMilestones();
        GetInParents<DialogBase>()?.Close();
    }

    public void HandleLeaderboardButtonPressed()
    {
        if (chosenTiers is not { } tiers)
            return;
        // Without a subscriber nothing is given, yet the dialog closes all the same.
        OnDebugRewardsRequested?.Invoke(tiers, rank, totalPlayers);
        GetInParents<DialogBase>()?.Close();
    }
}
