/*
 * Exercises the screen manager: switching screens, the back key, loading and closing dialogs, the
 * shared dark overlay, and the questions that decide whether something may interrupt the player.
 * Screens switch within the call, whereas dialogs load over some frames, so the tests step the
 * game between a request and its result. Open requests a dialog and waits for it; calling
 * ShowDialogAsync directly leaves it loading, which several tests need. The overlay is one object
 * shared by the dialogs, so its active flag and its place among its siblings are checked as
 * dialogs come and go.
 */
namespace Gildenrow.Tests;

public class ScreenManagerTests : ScreenTest
{
    [Fact]
    public void ScreensSwitchAtOnceAndSomeAreMadeAfresh()
    {
        // The bare screen has no cards for them.
        DataManager.instance.allPermanentCharactersData.Clear();
        var transitions = new List<(ScreenID, ScreenID)>();
        screens.onScreenTransitionFinished += (from, to) => transitions.Add((from, to));
        screens.ShowScreen(ScreenID.Map);
        // Showing the current screen again raises no transition; the list expected below has Map
        // as a target once.
        screens.ShowScreen(ScreenID.Map);
        screens.ShowScreen(ScreenID.Character);
        var first = screens.characterScreen;
        Assert.False(screens.mapScreen!.sceneObject.activeSelf);
        screens.ShowScreen(ScreenID.ExternalClaim);
        // ExternalClaim becomes the current screen but is not remembered: the last screen is set
        // to None. The character screen is dropped on the way and built anew later, hence the
        // NotSame check.
        Assert.Equal((ScreenID.ExternalClaim, ScreenID.None), (screens.currentScreenID, account.userData.lastScreenID));
        Assert.Null(screens.characterScreen);
        screens.ShowScreen(ScreenID.Character);
        Assert.NotSame(first, screens.characterScreen);
        Assert.Equal([(ScreenID.None, ScreenID.Map), (ScreenID.Map, ScreenID.Character),
            (ScreenID.Character, ScreenID.ExternalClaim), (ScreenID.ExternalClaim, ScreenID.Character)], transitions);
        Assert.Equal(ScreenID.Character, account.userData.lastScreenID);
    }

    [Fact]
    public void BackLeadsToTheMapAndThereAsksToLeave()
    {
        screens.ShowScreen(ScreenID.Store);
        PressBack();
        Assert.Equal(ScreenID.Map, screens.currentScreenID);

        screens.DisableEscapeDialogs();
        PressBack();
        Step(frames: 3);
        Assert.Empty(screens.GetDialogs());

        screens.EnableEscapeDialogs();
        PressBack();
        Step(frames: 3);
        // The exit dialog sits under the effects container and does not count as an open dialog.
        // The second press takes it away, though its object may need some frames to disappear.
        Assert.NotNull(effects.GetInChildren<ExitConfirmDialog>());
        Assert.False(screens.isDialogOpen);
        PressBack();
        Assert.Empty(screens.GetDialogs());
        Step(frames: 3);
        Assert.Null(effects.GetInChildren<ExitConfirmDialog>());
    }

    [Fact]
    public void DialogsLoadOneAfterTheOther()
    {
        var order = new List<string>();
        screens.ShowDialogAsync<BasicDialog>("basicdialog", true, false, _ => order.Add("first"));
        // Despite its name, this call also waits its turn behind the dialog still loading, and its
        // callback comes later. The overlay, however, is up from the first request.
        screens.ShowDialogSync<YesNoDialog>("YesNoDialog", true, false, _ => order.Add("second"));
        Assert.Empty(order);
        Assert.True(overlay.activeSelf);
        Step(frames: 4);
        Assert.Equal(["first", "second"], order);
        // Index 0 is the first dialog and 2 the second, so the overlay lies between them and
        // darkens what is below the top one.
        Assert.Equal(1, overlay.siblingIndex);
    }

    [Fact]
    public void OneKeyPressClosesOnlyTheTopDialog()
    {
        screens.ShowScreen(ScreenID.Store);
        var below = Open<BasicDialog>();
        var top = Open<YesNoDialog>();
        PressBack();
        Assert.Equal((true, false), (below.isAlive, top.isAlive));
        PressBack();
        Assert.False(below.isAlive);
        // The presses were used up by the dialogs; had one also reached the screen, the map would
        // be showing.
        Assert.Equal(ScreenID.Store, screens.currentScreenID);
    }

    [Fact]
    public void ALayerTakesOneDialogAtATime()
    {
        var first = Open<BasicDialog>(layer: 2);
        // A taken layer refuses the second dialog quietly, without an error, and Open returns
        // null. The default layer of -1 takes a dialog beside it.
        Assert.Null(Open<YesNoDialog>(layer: 2));
        Assert.Empty(errors);
        Assert.NotNull(Open<YesNoDialog>());
        first.Close();
        Assert.NotNull(Open<YesNoDialog>(layer: 2));
    }

    [Fact]
    public void AnUnknownDialogHoldsNobodyUp()
    {
        var wentOn = false;
        // No template has this name. The last callback must run within the call, the overlay must
        // not stay on, and layer 3 must be free again for the next dialog.
        screens.ShowDialogAsync<BasicDialog>("Nobody", true, false, null, 3, () => wentOn = true);
        Assert.True(wentOn);
        Assert.False(overlay.activeSelf);
        Assert.NotNull(Open<BasicDialog>(layer: 3));
    }

    [Fact]
    public void TheOverlayComesBackWhenADialogWithoutOneHasClosed()
    {
        var below = Open<BasicDialog>();
        var top = Open<YesNoDialog>(showOverlay: false);
        Assert.False(overlay.activeSelf);
        top.Close();
        Assert.True(overlay.activeSelf);
        below.Close();
        Assert.False(overlay.activeSelf);
    }

    [Fact]
    public void TheOverlayStaysWhileSomebodyNeedsIt()
    {
        var first = Open<BasicDialog>();
        // This dialog is still loading when the first one closes, and that is enough to keep the
        // overlay on.
        screens.ShowDialogAsync<YesNoDialog>("YesNoDialog", true, false);
        first.Close();
        Assert.True(overlay.activeSelf);
        Step(frames: 3);
        // The flag holds for one closing: it keeps the overlay on and is cleared by it, so the
        // dialog closed at the end of the test switches the overlay off.
        screens.keepOverlayActive = true;
        screens.GetDialog<YesNoDialog>()!.Close();
        Assert.Equal((true, false), (overlay.activeSelf, screens.keepOverlayActive));
        AddDialogs();
        Open<BasicDialog>().Close();
        Assert.False(overlay.activeSelf);
    }

    [Fact]
    public void What_a_dialog_has_darkened_stays_dark_until_the_next_one_shows()
    {
        var below = Open<BasicDialog>();
        var busy = Open<ActivityIndicatorDialog>();
        // The indicator closes in the same frame in which the next dialog is requested. Until that
        // one shows, the overlay must stay above the lower dialog, which would otherwise light up
        // for a moment.
        GoOn(ShowNext());
        // The next check means something only while the dialog is still loading, so this is
        // asserted first.
        Assert.True(screens.isLoadingAsyncDialog);
        Assert.True(overlay.siblingIndex > below.sceneObject.siblingIndex);

        IEnumerator ShowNext()
        {
            yield return null;
            screens.ShowDialogAsync<YesNoDialog>("YesNoDialog", true, false);
            busy.Close();
        }
    }

    [Fact]
    public void AClosedDialogIsGoneBeforeItsListenersGoOn()
    {
        var dialog = Open<BasicDialog>();
        var seen = new List<(bool, int)>();
        dialog.onClosed += _ => seen.Add((screens.isDialogOpen, screens.GetDialogs().Count));
        dialog.Close();
        // The second call must do nothing: the listener is expected to have been told once, at a
        // time when no dialog was left.
        dialog.Close();
        Assert.Equal([(false, 0)], seen);
    }

    [Fact]
    public void AllDialogsCloseTogether()
    {
        var dialogs = new DialogBase[] { Open<BasicDialog>(), Open<YesNoDialog>(), Open<ExitConfirmDialog>(showOverlay: false) };
        screens.ForceCloseAllDialog();
        Assert.All(dialogs, dialog => Assert.False(dialog.isAlive));
        Assert.Empty(screens.GetDialogs());
    }

    /// <summary>
    /// The names are compared as text with the strings of the theory, so renaming a value means
    /// changing those too.
    /// </summary>
    public enum Test { Interruption, OnMap, Permanent, Event, PlotPoint, NoDialogs, Tracker }

    // Which tests still say yes when this is going on. Idle on the map all do but the event's.
    [Theory]
    [InlineData("nothing", "Interruption OnMap Permanent PlotPoint NoDialogs Tracker")]
    [InlineData("store", "PlotPoint NoDialogs Tracker")]
    [InlineData("dialog", "PlotPoint NoDialogs")]
    [InlineData("reveal", "")]
    [InlineData("off-season", "")]
    [InlineData("new character", "")]
    [InlineData("hidden hud", "")]
    [InlineData("boss", "Tracker")]
    public void WhoMayInterrupt(string whatGoesOn, string allowed)
    {
        screens.ShowScreen(ScreenID.Map);
        // "nothing" matches no case on purpose and leaves the idle map. So would a misspelt name.
        switch (whatGoesOn)
        {
            case "store": screens.ShowScreen(ScreenID.Store); break;
            case "dialog": Open<BasicDialog>(); break;
            case "reveal": screens.inCharacterRevealSequence = true; break;
            case "off-season": screens.inOffSeasonDialog = true; break;
            case "new character": screens.inNewCharacterPresentation = true; break;
            case "hidden hud": screens.hideHudOnMap = true; break;
            case "boss": progress.finaleBossState.secondsRemaining = 3; break;
        }
        // The order of this list is the order of the names in the expected strings.
        var answers = new (Test test, bool isSafe)[]
        {
            (Test.Interruption, screens.IsSafeForInterruption()), (Test.OnMap, screens.IsSafeToShowDialogOnMapScreen()),
            (Test.Permanent, screens.CanShowPermanentDialogOnMapScreen()), (Test.Event, screens.CanShowEventDialogOnMapScreen()),
            (Test.PlotPoint, screens.IsSafeForPlotPoint()), (Test.NoDialogs, screens.IsSafeForInterruptionNoDialogs()),
            (Test.Tracker, screens.IsSafeForRewardTrackerAnimation()),
        };
        Assert.Equal(allowed, string.Join(" ", answers.Where(answer => answer.isSafe).Select(answer => answer.test)));
    }
}
