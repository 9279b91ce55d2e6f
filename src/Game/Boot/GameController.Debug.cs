/*
 * Lets developers skip time, shows them the frame counter and answers whether the player is idle.
 * SimulateTime hands the span to whatever can advance by itself, and moves stored times into the
 * past for the rest, so that comparing them with the present finds more time gone by. Listeners of
 * onSimulateTime come last, when the game's own state has already moved.
 */
namespace Gildenrow;

// What the debug tools ask of the running game.
public sealed partial class GameController
{
    public static event Action<TimeSpan>? onSimulateTime;

    /// <summary>As if the player had been away that long.</summary>
    public void SimulateTime(int hours, int minutes)
    {
        // Negative hours count as 0 and minutes are held within 0 to 59, so 2 hours and 75 minutes
        // become 2:59. The cap below matters from about 596,523 hours, where the seconds no longer
        // fit an int.
        var span = new TimeSpan(Math.Max(0, hours), Math.Clamp(minutes, 0, 59), 0);
        var seconds = (int)Math.Min(span.TotalSeconds, int.MaxValue);
        player.idleCurrencyWhileAway = 0;
        foreach (var business in player.businesses!)
            business.SimulateTime(seconds);
        RepeaterUtilities.SimulateTime(seconds);
        DataManager.instance.adBonusData?.AdBonusSimulateTime(seconds);
        UserDataService.instance.UpdateAdBonus();
        screens.CheckWelcomeBack(span, null);

        player.lastCrateCollectTime = Earlier(player.lastCrateCollectTime, span);
        if (UserDataService.instance.storeState is { } store)
        {
            store.lastStoreResetTime = Earlier(store.lastStoreResetTime, span);
            store.UpdateCards();
        }
        if (UserDataService.instance.tradeState is { } trades)
        {
            trades.tradeSpawnTime = Earlier(trades.tradeSpawnTime, span);
            TradeService.instance.UpdateTradeTimers();
        }
        EventService.instance.SimulateTime(span);
        screens.mapScreen?.softCurrencyAdController?.SimulateTime(seconds);
        onSimulateTime?.Invoke(span);
    }

    public FpsCounter InitializeFpsCounter()
    {
        var isDevelopment = !Machine.isProduction;
        if (!isDevelopment)
        {
            // Written before the settings are read below, so a production game reads 0 for memory
            // whatever was stored. The FPS setting isn't overwritten: only its default differs,
            // and a stored 1 still shows it.
            Preferences.SetNumber(Constants.SHOW_MEMORY_COUNTER, 0);
            Preferences.Save();
        }
        var root = Screen.CreateRoot("Debug");
        root.KeepAcrossScenes();
        var counter = Stage.Create<FpsCounter>(Resources.Load<Template>("FPSCounter")!, root);
        counter.Show(Preferences.GetNumber(Constants.SHOW_FPS_COUNTER, isDevelopment ? 1 : 0) == 1,
            Preferences.GetNumber(Constants.SHOW_MEMORY_COUNTER, 1) == 1);
        return counter;
    }

    // An unset time (the minimum date) stays unset.
    static DateTime Earlier(DateTime time, TimeSpan span) => time == DateTime.MinValue ? time : time.SafeSubtract(span);

    /// <summary>Nothing moves, nothing is open, nothing waits: the player is just looking at the street.</summary>
    public static bool IsInNeutralGameplayState() =>
        screens is
        {
            // A null screens or SequenceService makes the answer false, but a null mapScreen
            // doesn't, since neither of the patterns for it matches null.
            isLoadingAsyncDialog: false, isDialogOpen: false, inNewCharacterPresentation: false,
            inCharacterRevealSequence: false, inCharacterPlotPoint: false, inOffSeasonDialog: false
        }
        && screens.mapScreen is not ({ characterSparkleActive: true } or { businessSparkleSequenceActive: true })
        && SequenceService.instance is { isSequenceActive: false, delaySequence: false }
        && !DimScreen.IsActive();
}
