/*
 * Opens trunks, watches films, runs an errand and wins a season, as steps for the days of the
 * other parts. Amounts that only the screen tells are read before the button that grants them,
 * while the errand's comes from the authored files. Trunks and the boss are left to GoHome, which
 * reads the cards and calls StrikeTheBoss.
 */
namespace Gildenrow.Tests.Together;

// Trunks, films and the end of a season.
public sealed partial class SevenWeeksTests
{
    const string Calla = "Calla's film";

    void OpenTrunkByLink()
    {
        Play("link gildenrow://open?action=Trunks&type=timer");
        PlayUntil(static () => topDialog is CrateDialog);
    }

    void WatchBonusFilm()
    {
        WaitForFilm();
        TapOnTheStreet("video-ad");
        Tap("watch");
        WatchFilm();
        Assert.True(DataManager.instance.adBonusData.IsBonusActive());
    }

    void WatchCallasFilm()
    {
        WaitForFilm();
        PlayUntil(static () => Stage.FindFirst<SoftCurrencyAdCameraCrew>() != null);
        ScreenManager.instance.mapScreen!.ScrollToFrame(Stage.FindFirst<SoftCurrencyAdCameraCrew>()!.sceneObject);
        Play(1.2f);
        Tap("CameraCrew/film-camera");
        Play("wait-for SoftCurrencyAdConfirmDialog");
        // The amount stands in the confirmation, so it is noted before the film starts.
        _ledger.Note(Calla, new(cider: Reading.Number("SoftCurrencyAdConfirmDialog/amount")));
        Tap("watch");
        WatchFilm();
    }

    void ReadTheNews()
    {
        Play("link gildenrow://open?screen=Offerwall");
        // The errand can be claimed only after the news was opened, and its coins are then
        // collected on the street.
        Tap("offer-news/go");
        Play("wait-for NewsDialog\nwait 0.3\nkey Escape");
        Tap("offer-news/claim");
        Play("wait-for offer-news/claimed");
        GoHome();
        TapOnTheStreet("earned-coins");
        _ledger.Note("errand", Promises.Errand("news"));
        Tap("OfferwallCompleteDialog/claim");
    }

    void StrikeTheBoss()
    {
        // Strikes whenever the boss can be touched, and ends when another dialog, or none, is on
        // top.
        for (var fight = topDialog; topDialog == fight; Play(0.1f))
            if (Helper.OnScreen("taps").FirstOrDefault(Helper.CanBeTouched) is { } boss)
                ObjDriver.Touch(boss);
    }

    /// <summary>
    /// Completes the first five goals of every lane directly in the progress, then refreshes the
    /// display, which had no part in the change, before the boss is called. GoHome fights the
    /// battle on its way, and the season must then be one higher.
    /// </summary>
    void WinTheSeason()
    {
        var next = player.seasonIndex + 1;
        foreach (var lane in progress.goalStates)
            for (var goal = 0; goal < 5; goal++)
                lane.CompleteGoalIndex(goal);
        ScreenManager.instance.mapScreen!.goalDisplay!.UpdateHud();
        TapOnTheStreet("boss");
        Tap("yes");
        GoHome();
        Assert.Equal(next, player.seasonIndex);
    }
}
