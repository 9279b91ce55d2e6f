namespace Gildenrow;

public static class LeaderboardUtils
{
    /// <summary>The theme of the event that the summary belongs to, as long as that is the scheduled one.</summary>
    public static EventThemeSettings? theme =>
        DataManager.instance.scheduledEventData is { } scheduled && UserData.current!.eventSummaryState.IsForCurrentEvent(scheduled)
            ? scheduled.GetStory().themeSettings : null;

    public static List<LeaderboardEntryRenderData> GenerateLeaderboardEntries(LeaderboardResults results, LeaderboardType leaderboardType,
        LeaderboardRewardResponseData rewards) =>
        [.. results.entries.Select(entry => GenerateLeaderboardEntryData(results, entry, leaderboardType, rewards))];

    /// <summary>The server's tiers win over the authored ones.</summary>
    public static ActiveRewardTier TierOf(LeaderboardResults results, LeaderboardEntry entry, LeaderboardRewardResponseData rewards) =>
        rewards.HasRewards() ? rewards.GetReward(results.maxBucketSize, entry.rank)
            : UserData.current!.eventSummaryState.leaderboardRewardList?.GetReward(results.maxBucketSize, entry.rank) ?? default;

    public static LeaderboardEntryRenderData GenerateLeaderboardEntryData(LeaderboardResults results, LeaderboardEntry entry,
        LeaderboardType leaderboardType, LeaderboardRewardResponseData rewards)
    {
        // A friend among the players of an event keeps a friend's row; in town friends show their season.
        var isFriendAtEvent = entry.player is AbstractFacebookPlayer && leaderboardType.HasFlag(LeaderboardType.Event);
        return new(isFriendAtEvent ? LeaderboardType.FriendsEvent : leaderboardType, entry.player.name == results.activeEntry.player.name,
            entry, TierOf(results, entry, rewards));
    }

    /// <summary>The items, with fallbacks in place of those that the player owns already.</summary>
    public static List<CrateItemDataBase> AfterFallbacks(IEnumerable<CrateItemDataBase>? items)
    {
        var fallbacks = DataManager.instance.coreConfigurationData.leaderboardCrateItemFallbackGenerator;
        return [.. (items ?? []).Select(item => fallbacks.GenerateFallback(item, UserData.current!.permanentUserDataProgress!))
            .OfType<CrateItemDataBase>()];
    }

    /// <summary>The player hears what to do, the log what went wrong.</summary>
    /// <param name="tryAgain">Without it the message only closes.</param>
    public static void ShowError(LeaderboardServiceError error, Action? tryAgain = null, Action<DialogBase>? onReady = null)
    {
        Log.Warning("#Leaderboards# " + error);
        ScreenManager.instance.ShowDialogAsync<BasicDialog>(nameof(BasicDialog), true, false, dialog =>
        {
            var texts = LeaderboardConfigurationData.main;
            dialog.Initialize(texts.unreachableTitle, texts.unreachableBody,
                tryAgain == null ? UILocalizationSettings.main.okButton : texts.tryAgain, okCallback: tryAgain, hideCancel: tryAgain == null);
            // The board's lesson may have begun before the server failed.
            dialog.AllowBackButtonDuringPlotPoints(DialogBase.DEFAULT_BACKBUTTON_DELAY);
            onReady?.Invoke(dialog);
        });
    }
}
