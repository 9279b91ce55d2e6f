/*
 * Points a dialog's asset reference at a name that doesn't exist, takes the way that opens the
 * dialog and checks that the game goes on. Miss does this for one dialog: it waits for the logged
 * error, restores the reference and hands over to GoHome. GoHome presses Escape until the street
 * is free, then checks that no sequence, save block or currency offset is left behind. The
 * season's end is tested apart from Miss, because several dialogs are missing there in one run.
 */
namespace Gildenrow.Tests.Services;

/// <summary>Whoever waits for a dialog that can't come goes on without it: nothing stays held, and its button works again.</summary>
public sealed class MissingDialogTests : WholeGame
{
    static ScreenManager screens => ScreenManager.instance;

    // What comes once, such as a trade, only has to leave the street free.
    static readonly (string dialog, string way, bool comesAgain)[] Ways =
    [
        ("SettingsDialog", "tap settings", true),
        ("ExitConfirmDialog", "key Escape", true),
        ("DailyLoginRewardDialog", "tap settings\nwait 1\ntap login-rewards", true),
        ("NewsDialog", "tap settings\nwait 1\ntap news", true),
        ("LinkDevicePlatformDialog", "tap settings\nwait 1\ntap link-device", true),
        ("SeasonPassDialog", "tap pass-button", true),
        ("SeasonPassPurchaseDialog", "tap pass-button\nwait 1\ntap activate", true),
        ("BuyAutoCollectDialog", "tap automate", true),
        ("EventStartDialog", "tap fair-enter", true),
        ("VideoAdConfirmDialog", "tap video-ad", true),
        ("ActivityIndicatorDialog", "tap video-ad\nwait 1\ntap watch", true),
        ("PurchaseSuccessfulDialog", "tap daze-coins-add\nwait 3\ntap 206 734\nwait 2\ntap sheet-first", true),
        ("ProfileNameChangeDialog", "tap profile\nwait 1\ntap change-name", true),
        ("TradingDialog", "tap quay-3-trade", true),
        ("TradeCompleteDialog", "tap quay-3-trade\nwait 1\ntap yes", false),
        ("StarterPackCrateDialog", "tap offer\nwait 1\ntap buy", false),
    ];

    /// <summary>
    /// Goes through the table first, then through dialogs that code or the clock brings up. Where a
    /// way can be repeated, it is taken again with the reference restored, and the dialog must now
    /// open.
    /// </summary>
    [Fact]
    public void In_town()
    {
        PlayToFullStreet();
        foreach (var (dialog, way, comesAgain) in Ways)
        {
            Miss(dialog, () => Play(way));
            if (!comesAgain)
                continue;
            Play($"wait 1\n{way}\nwait-for {dialog}\nwait 1");
            GoHome(dialog);
        }
        // And what the game shows by itself.
        Miss("NewCostumeDialog", static () => screens.StartCostumeReveal(pirateCostume));
        Miss("YesNoDialog", static () => GameController.OfferRestartWhenFree());
        Miss("UnlockReadyDialog", static () => UserData.current!.shardCurrencies.AddShards(Person("ostwin").shardData!, 99, false));
        // A shop that collects by itself earns during the two hours of sleep, which gives the
        // welcome something to report.
        player.businesses![0].PurchaseAutoCollect();
        Miss("WelcomeBackDialogWithAd", () => SleepUntil(Clock.utcNow.AddHours(2)));
        Miss("TimeSkipLaterDialog", () => SkipTime("tap buy"));
        Miss("TimeSkipCompleteDialog", () => SkipTime("tap buy\nwait-for go\nwait 0.5\ntap go"));
    }

    /// <summary>
    /// Opens the confirmation for the first time skip in the store's list directly, without a walk
    /// through the store. The steps go on from that dialog.
    /// </summary>
    void SkipTime(string steps)
    {
        var card = DataManager.instance.storeConfigurationData!.timeSkipList[0];
        screens.ShowDialogAsync<TimeSkipConfirmDialog>("TimeSkipConfirmDialog", true, false, dialog => dialog.Setup(new(card, null, new("", 0))));
        Play("wait 1\n" + steps);
    }

    [Fact]
    public void At_the_question_for_a_name_which_comes_again()
    {
        PlayTo(2, isNamed: false);
        OpenGame();
        PlayUntil(static () => ScreenManager.current?.currentScreenID == ScreenID.Map);
        // Nothing has to be tapped, as the question comes by itself to a player without a name.
        // Settle lets the game run until it has tried. With the reference restored, the question
        // must come again within the next minute.
        Miss(nameof(PlayerProfileFTUEDialog), Settle);
        PlayUntil(static () => Dialog<PlayerProfileFTUEDialog>() != null, 60);
    }

    [Fact]
    public void At_the_fair()
    {
        PlayToFair();
        player.businesses![0].PurchaseAutoCollect();
        Miss("WelcomeBackDialogWithAd", () => SleepUntil(Clock.utcNow.AddHours(2)));
        // The milestones fill only after the welcome.
        var earned = progress.lastSeenEventGoalProgress;
        PlayUntil(() => progress.lastSeenEventGoalProgress > earned, 10);
    }

    [Fact]
    public void At_a_seasons_end()
    {
        PlayTo(3);
        OpenAt(Clock.utcNow);
        CallTheBoss();
        // Spoils all three dialogs before the fight and leaves them so, because the whole end of
        // the season has to run without them.
        foreach (var dialog in (string[])["FinaleBossWinDialog", "FinaleCrateDialog", "NewSeasonDialog"])
            DataManager.instance.GetDialogAssetReference(dialog)!.SetText("NoSuchDialog");
        Play("wait 1\ntap boss\nwait 1\ntap yes");
        Assert.True(new Monkeys.Hand(Play).GoHome());
        // The third season has index 2, so 3 means that the season advanced although its dialogs
        // were missing.
        Assert.Equal((3, false), (player.seasonIndex, BaseGameController.instance.settings.blockSaving));
        Play("tap noodle-cart/build");
        errors.Clear();
    }

    /// <summary>
    /// The awaited error names the dialog, which proves that the way really asked for it; a way
    /// that led nowhere would otherwise pass. The reference is restored before GoHome, so that what
    /// follows runs with the dialog available.
    /// </summary>
    void Miss(string dialog, Action way)
    {
        var reference = DataManager.instance.GetDialogAssetReference(dialog)!;
        reference.SetText("NoSuchDialog");
        way();
        PlayUntil(() => errors.Exists(error => error.Contains($"dialog: {dialog}")), 10);
        reference.SetText(dialog);
        errors.Clear();
        GoHome(dialog);
    }

    void GoHome(string dialog)
    {
        // Dialogs can lie on top of each other, so up to five presses are allowed. If the street
        // is still not free after them, the checks below fail.
        for (var press = 0; press < 5 && !IsFree(); press++)
            Play("wait 1\nkey Escape\nwait 1");
        var isNext = false;
        // Queues a sequence of its own that may start when the street is free. If an earlier one
        // was never ended, this one doesn't get its turn within the second. It has to call end
        // itself, or it would hold up the queue.
        SequenceService.instance.QueueSequence(end =>
        {
            isNext = true;
            end();
        }, IsFree);
        Play(1);
        Assert.True(isNext, $"{dialog} holds the street up");
        Assert.False(BaseGameController.instance.settings.blockSaving, dialog);
        // An offset other than 0 would mean that an amount is still held back from a counter. The
        // dialog's name is in the pair so that a failure tells which one was missing.
        Assert.All(CurrencyKind.All, kind =>
            Assert.Equal((dialog, 0), (dialog, UserDataService.instance.GetCurrencyOffset(kind.currency, UserData.Content.Permanent))));
    }

    /// <summary>
    /// Being on screen is not enough for the settings button: a dialog may cover it, so it must
    /// also take a touch.
    /// </summary>
    static bool IsFree() => screens.IsSafeForInterruption() && Helper.OnScreen("settings").Any(Helper.CanBeTouched);
}
