/*
 * Switches between the permanent game and the timed event, and lets a question be answered as if
 * the other one were active. A switch deactivates the old content while mode and progression still
 * point to it, then swaps both, activates the new content, refreshes the services and raises
 * onContentChanged. RetrieveValueFromContent swaps the same fields for the length of one call and
 * puts them back. Much of the class reads contentMode and user.currentUserDataProgress, so the two
 * have to change together.
 */
using System.Globalization;

namespace Gildenrow;

// One of the two contents is active. Assigning contentMode is the only way from one to the other.
public sealed partial class UserDataService
{
    UserData.Content _contentMode = UserData.Content.None;

    public UserData.Content contentMode
    {
        get => _contentMode;
        // Assigning the active content again does nothing, so it can't serve as a refresh.
        set
        {
            if (value != _contentMode)
                SwitchTo(value);
        }
    }

    // A step that throws is logged and the switch goes on, so that the game isn't left between two contents.
    void SwitchTo(UserData.Content newContent)
    {
        var oldContent = _contentMode;
        EventService.instance.DelayedEvaluateState();
        // Has to run before the swap, because it reads the old mode and the old progression.
        Guard("deactivating " + oldContent, DeactivateCurrentContent);

        _contentMode = newContent;
        user.currentUserDataProgress = user.GetUserProgressDataFromContent(newContent);
        Guard("activating " + newContent, ActivateCurrentContent);

        Vantry.Instance.SendEvent(new ZRWActionEvent("SwitchWorld", newContent == UserData.Content.TimeLimitedEvent ? eventID : "main"));
        Guard("refreshing services for " + newContent, () => RefreshServices(newContent, oldContent));
        Guard("notifying content changed to " + newContent, () => onContentChanged?.Invoke(newContent, oldContent));
    }

    static void Guard(string stage, Action step)
    {
        try
        {
            step();
        }
        catch (Exception exception)
        {
            Log.Error("UserData: exception occurred while " + stage + " mode. Exception:\n" + exception);
        }
    }

    /// <summary>
    /// Leaves the mode as it is, and does nothing while no content is active, as on the first
    /// switch.
    /// </summary>
    public void DeactivateCurrentContent()
    {
        if (_contentMode == UserData.Content.None)
            return;

        var progression = user.currentUserDataProgress!;
        absence.Cross();
        user.Unsubscribe(progression);
        user.UndoBreakpointUnlockActions(progression);
        progression.storeState.Deactivate();
        if (EconomyService.IsRegistered(user))
            EconomyService.UnregisterEconomyProvider(user);
        OnDeactivateCurrentContent?.Invoke();
    }

    /// <summary>
    /// Mirrors DeactivateCurrentContent: what is subscribed, registered and performed here is
    /// undone there. Mode and progression must be set before the call.
    /// </summary>
    public void ActivateCurrentContent()
    {
        if (_contentMode == UserData.Content.None)
            return;

        var progression = user.currentUserDataProgress!;
        EconomyService.main!.SetEconomy(DataManager.instance.economy);
        // The same user is the provider for both contents, so the check keeps it from being
        // registered twice.
        if (!EconomyService.IsRegistered(user))
            EconomyService.RegisterEconomyProvider(user);
        user.Subscribe(progression);
        SeasonService.instance.UpdateActiveSeasonData();
        user.PerformBreakpointUnlockActions(progression);
        UpdateAdBonus();
        Fix0Cash();
        user.CalculateIdleCurrencyPerSecond();
        progression.storeState.Activate();
        // The time away is paid before the built businesses start producing again.
        BusinessAwayReward();
        foreach (var business in progression.businesses.Where(business => business.isBuilt))
            business.StartProduction();
        TrackSeasonFirebase(user);
        OnActivateCurrentContent?.Invoke();
        // Comes last, so the flag is set here only when each step above has run without throwing.
        BaseGameController.instance.isMainSceneFinishLoading = true;
    }

    /// <summary>
    /// Runs after the swap, so the services and storeState already see the new content. One guard
    /// covers the whole sequence: a handler that throws ends it.
    /// </summary>
    void RefreshServices(UserData.Content newContent, UserData.Content oldContent)
    {
        SeasonService.instance.OnContentChangedHandler(newContent, oldContent);
        TradeService.instance.OnContentChangedHandler(newContent, oldContent);
        GoalService.instance.OnContentChangedHandler(newContent, oldContent);
        BadgeNotificationService.instance.OnContentChangedHandler(newContent, oldContent);
        AdMediation.instance.OnContentChangedHandler(newContent, oldContent);
        if (newContent == UserData.Content.TimeLimitedEvent && user.isFirstStart)
            StartEventFirstTime();
        // Comes after StartEventFirstTime, so an introduction owed there is told in this same
        // pass.
        OwedStories.TellAll();
        storeState!.OnContentChangedHandler(newContent, oldContent);
    }

    /// <summary>
    /// UpdateSeason goes first, because the introduction and the starting cash are both read from
    /// the current season.
    /// </summary>
    void StartEventFirstTime()
    {
        SeasonService.instance.UpdateSeason();
        if (!EventService.instance.shouldSkipPlotPoints)
            OwedStories.Owe(SeasonService.instance.introduction);
        UpdateStartingCashOnSeasonChanged();
        GoalService.instance.UpdateGoals(true);
        // Cleared only once the setup above is through; if that throws, the flag stays set and the
        // next switch to the event tries again.
        user.isFirstStart = false;
        Vantry.Instance.SendEvent(new ZRWActionEvent("firstStart", eventID));
        TrackEventStartFirebase();
        onEventFirstStart?.Invoke(eventID);
    }

    /// <summary>
    /// Answers a question as if the other content were active. Only what the answer reads is swapped:
    /// no earnings are paid, no production is touched and nobody is told.
    /// </summary>
    public T RetrieveValueFromContent<T>(UserData.Content targetContentMode, Func<T> evaluate)
    {
        if (targetContentMode == _contentMode)
            return evaluate();

        // Kept in locals, so a nested call restores the state of the call around it.
        var (mode, progression, season) = (_contentMode, user.currentUserDataProgress, SeasonService.instance.currentSeasonData);
        try
        {
            // Writes the field and not the property, whose setter would start a real switch.
            _contentMode = targetContentMode;
            user.currentUserDataProgress = user.GetUserProgressDataFromContent(targetContentMode);
            EconomyService.main!.SetEconomy(DataManager.instance.economy);
            SeasonService.instance.currentSeasonData = DataManager.instance.allSeasonDatas?.ElementAtOrDefault(user.seasonIndex);
            return evaluate();
        }
        finally
        {
            // Restored even when the function throws. The mode goes back before the economy is
            // read again, in the same order as on the way in.
            _contentMode = mode;
            user.currentUserDataProgress = progression;
            EconomyService.main!.SetEconomy(DataManager.instance.economy);
            SeasonService.instance.currentSeasonData = season;
        }
    }

    static void TrackSeasonFirebase(UserData userData) => FirebaseAnalytics.LogEvent("season",
        (FirebaseAnalytics.ParameterLevel, userData.seasonIndex + 1),
        ("softCurrency", userData.softCurrency), ("dazeVodaz", userData.dazeVodaz));

    /// <summary>
    /// The invariant culture keeps the date in the same form whatever language the device is set
    /// to.
    /// </summary>
    static void TrackEventStartFirebase() => FirebaseAnalytics.LogEvent("firstStart",
        ("eventId", eventID), ("lastSessionTimestamp", TimeUtils.GetUnixTimeStampInSeconds()),
        ("lastSessionDate", Clock.utcNow.ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture)));
}
