/*
 * Moves the player on by one or more seasons, or wipes progress. An ascension undoes the unlock
 * actions, reports the season that ends, resets the active progression, loads the new season's
 * data and cash, and then activates again. The wipes reset a progression and then bind it to its
 * design data anew through InitializeContent. Reports that need the Singular service run as
 * coroutines, so they can go out after the ascension has moved on.
 */
namespace Gildenrow;

// The way into the next season, and back to the very start.
public sealed partial class UserDataService
{
    /// <summary>
    /// Counted from zero: index 3 is the fourth season, which is why the event it triggers says
    /// Season 4.
    /// </summary>
    const int LastSeasonOfTheIntroduction = 3;

    /// <summary>
    /// The order matters: undoing and reporting need the old state, and everything from the season
    /// update on needs the new index.
    /// </summary>
    public void ResetOnAscension(int numberOfSeasons = 1)
    {
        Deactivate();
        ReportAscension(numberOfSeasons);

        var progression = user.currentUserDataProgress!;
        // From here seasonIndex means the new season, so the reports above must already have read
        // it.
        user.seasonIndex += numberOfSeasons;
        // A welcome that is still to come would tell of money that is gone, and a film would double it.
        user.cashEarnedSinceAscension = user.idleCurrencyWhileAway = 0;
        foreach (var lane in progression.goalStates)
            lane.Reset();
        foreach (var business in progression.businesses)
            business.ResetOnAscension();
        onBusinessesReset?.Invoke();

        SeasonService.instance.UpdateSeason();
        // Reads currentSeasonData, so it has to follow UpdateSeason.
        UpdateStartingCashOnSeasonChanged();
        user.CalculateIdleCurrencyPerSecond();
        progression.finaleBossState.Reset();
        progression.tradeState.Reset(true);
        progression.storeState.UpdateCards();
        // Offsets are negative and would hide part of the new cash: with 100 in hand and an offset
        // of -80 left over, the bars would show 20.
        foreach (var kind in CurrencyKind.All)
            ClearCurrencyOffset(kind.currency, contentMode);

        TradeService.instance.UpdateAvailableTrades(contentMode);
        TradeService.instance.QueueForTrade(true);
        GoalService.instance.UpdateGoals(true);
        onAscensionStarted?.Invoke();
        Activate();
        // The ascension has deactivated every business.
        foreach (var business in progression.businesses)
            business.ActivateBusiness();
        onAscensionFinished?.Invoke();
    }

    /// <summary>
    /// Expects seasonIndex to be still that of the ending season. From index 3 with one season, the
    /// reset event says Season 4 and Firebase gets level 4.
    /// </summary>
    static void ReportAscension(int numberOfSeasons)
    {
        Vantry.Instance.SendEvent(new SeasonSummaryEvent(user));
        Vantry.Instance.SendEvent(new ZRWActionEvent("reset", $"Season {user.seasonIndex + numberOfSeasons}"));
        if (user.seasonIndex == LastSeasonOfTheIntroduction)
            TaskManager.CreateTask(SendIntroFTUECompleteSingularEvent()).Start();
        TaskManager.CreateTask(SendLevelCompleteSingularEvent()).Start();

        FirebaseAnalytics.LogEvent(FirebaseAnalytics.EventLevelUp, (FirebaseAnalytics.ParameterLevel, user.seasonIndex + 1));
        FirebaseAnalytics.LogEvent(FirebaseAnalytics.EventLevelEnd, (FirebaseAnalytics.ParameterLevel, user.seasonIndex + 1));
    }

    static IEnumerator SendIntroFTUECompleteSingularEvent()
    {
        yield return new WaitUntil(SingularService.IsInitialized);
        SingularService.SendSingularEvent(SingularService.EVENT_TUTORIAL_COMPLETE, new() { ["name"] = "Season 4 Intro FTUE Completion" });
        FirebaseAnalytics.LogEvent(FirebaseAnalytics.EventTutorialComplete);
    }

    // Waits at least one frame: the season to report is the one that the ascension leads to.
    static IEnumerator SendLevelCompleteSingularEvent()
    {
        yield return null;
        yield return new WaitUntil(SingularService.IsInitialized);
        SingularService.SendLevelCompleteEvent(user.seasonIndex);
    }

    /// <summary>Takes the whole player back to a first start; the content initialisation gives the things owned by default again.</summary>
    public void ResetToDefaultValues()
    {
        // Undone while the businesses still hold the state that their unlock actions are gathered
        // from.
        Deactivate();
        GenericStore.instance.loadDataUsingGameServiceID = false;
        user.dazeVodaz = 0;
        user.lastScreenID = ScreenID.Map;
        foreach (var content in new[] { UserData.Content.Permanent, UserData.Content.TimeLimitedEvent })
        {
            user.GetUserProgressDataFromContent(content)!.ResetToDefaultValues(true);
            InitializeContent(content);
        }
        DataManager.instance.eventAdBonusData?.DeactivateAdBonus();
        DataManager.instance.permanentAdBonusData?.DeactivateAdBonus();

        user.currentUserDataProgress = user.permanentUserDataProgress;
        user.CalculateIdleCurrencyPerSecond();
        TradeService.instance.UpdateTradeTimers();
        Activate();
    }

    /// <summary>
    /// Works on the event's progression whichever content is active.
    /// </summary>
    public void ResetEventProgress()
    {
        user.eventUserDataProgress!.ResetToDefaultValues(true);
        user.eventSummaryState.Clear();
        DataManager.instance.UpdateEventProgressFromData();
        InitializeContent(UserData.Content.TimeLimitedEvent);
    }
}
