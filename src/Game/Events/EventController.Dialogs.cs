/*
 * Decides what a press on the event button does. Inside the event it offers the way out; in town
 * the service's current state picks a dialog or starts the leaderboard collection. The dialogs get
 * callbacks into the rest of the controller: starting leads to AttemptLoadEvent, leaving to
 * HandleLeaveConfirmed, collecting to OnCollectReward. CloseSales stands apart: the frame update
 * calls it once the event has closed.
 */
namespace Gildenrow;

// The dialogs that a press on the event's button opens.
public sealed partial class EventController
{
    static EventUISettings ui => EventUISettings.main;

    public void OnEventButtonPressed()
    {
        // Must come before the states: during a visit the state is normally Playing, which would
        // open the start dialog.
        if (isInEvent)
        {
            Show<EventLeaveDialog>(ui.eventLeaveDialog, dialog => dialog.Initialize(HandleLeaveConfirmed));
            return;
        }
        // A state without a case here, such as Idle, leaves the press without effect.
        switch (events.currentState)
        {
            case EventGameState.Upcoming:
                Show<EventComingSoonDialog>(ui.eventComingSoonDialog, dialog => dialog.Initialize());
                break;
            case EventGameState.Playable or EventGameState.Playing:
                ShowEventStartDialog();
                break;
            case EventGameState.RewardsUnavailable:
                ShowHelp();
                break;
            case EventGameState.CollectRewards:
                // Brings the liquor figures up to date before the dialog opens, since the player
                // may have gained some in town.
                CountLiquor();
                ShowCompleteDialog(summary.IsForCurrentEvent(scheduledEvent) ? ui.eventCompleteDialog : ui.collectPreviousRewardsDialog);
                break;
            case EventGameState.WaitingForLeaderboardRewards:
                ShowWaitingMessage();
                break;
            // While a sequence is active this case doesn't match, and the press is ignored.
            case EventGameState.CollectLeaderboardRewards when !SequenceService.instance.isSequenceActive:
                leaderboardController.collector.CollectLeaderBoardRewards();
                break;
        }
    }

    // With whatever has opened above them. A payment at the till and a trunk that is being opened come to their end first.
    static void CloseSales()
    {
        var dialogs = screens.GetDialogs();
        var first = dialogs.FindIndex(static dialog => dialog is ISalesDialog);
        // Waiting costs nothing, because the next frame tries again.
        if (first < 0 || StoreService.instance is { isPurchaseProcessing: true } || Sheet.shown != null
            || dialogs.Exists(static dialog => dialog is CrateDialog))
            return;
        // Closes from the top down, on a copy, so that closing can't disturb the loop. With a sale
        // at place 1 of 3, place 2 closes first, then the sale; place 0 stays.
        foreach (var dialog in dialogs.Skip(first).Reverse().ToArray())
            dialog.Close();
    }

    // A lesson that points at the leave button counts as an open dialog, so the usual check is skipped during one.
    void HandleLeaveConfirmed()
    {
        if (screens.isPlotpointDialogOpen)
            UnloadEvent();
        else
            AttemptUnloadEvent();
    }

    public void OnEnterEventButtonClicked() => ShowEventStartDialog();

    public void ShowEventStartDialog() => screens.ShowDialogSync<EventStartDialog>(nameof(EventStartDialog), true, false,
        dialog => dialog.Initialize(AttemptLoadEvent, leaderboardController.featuredRewardCrate));

    public void OnRequestEventStartDialog()
    {
        // The request can come at any time, so it is dropped unless the event runs and the player
        // is in town.
        if (!events.isEventRunning || isInEvent)
            return;
        // AttemptLoadEvent does nothing unless the map is the current screen, so the map comes
        // first.
        screens.ShowScreen(ScreenID.Map);
        ShowEventStartDialog();
    }

    public void OnInfoButtonPressed() => ShowEventInfoDialog();

    public void ShowEventInfoDialog() => Show<EventInfoDialog>(ui.eventInfoDialog, dialog => dialog.Initialize());

    void ShowCompleteDialog(Template? template) => Show<AbstractEventCompleteDialog>(template, dialog =>
    {
        try
        {
            dialog.Initialize();
            // Attached after Initialize has succeeded. If that throws, the dialog closes without a
            // payout and help opens instead.
            dialog.onCollect += OnCollectReward;
        }
        catch (Exception failure)
        {
            Log.Error($"There was a problem displaying {dialog.GetType().Name} \n {failure}");
            ShowHelp();
            dialog.Close();
        }
    });

    static void ShowHelp() =>
        screens.ShowDialogAsync<HelpDialog>(nameof(HelpDialog), true, false, dialog => dialog.goBackToSettings = false);

    static void ShowWaitingMessage() => screens.ShowDialogAsync<BasicDialog>(nameof(BasicDialog), true, false, dialog =>
    {
        var texts = DataManager.instance.leaderboardConfigurationData;
        dialog.Initialize(texts.waitingForLeaderboardResultsButtonTitle, texts.waitingForLeaderboardResultsContent,
            UILocalizationSettings.main.okButton);
    });

    static void Show<T>(Template? template, Action<T> fill) where T : DialogBase => screens.ShowDialogSync(template!, true, false, fill);
}
