/*
 * Keeps track of the open pass and purchase dialogs and queues purchase reminders. The pass dialog
 * connects ShowPassPurchaseReminder to the progress bar's tier event. That method queues one
 * sequence, and tiers whose request is turned down are added to a counter. When the sequence runs,
 * Remind takes the whole range of tiers, asks ReminderNames for candidates and shows the first
 * that exists in the configuration.
 */
using System.Globalization;

namespace Gildenrow;

/// <summary>Opens the pass's dialogs, and reminds a player without premium of it when certain tiers are reached.</summary>
public sealed class SeasonPassUIController : IResettable
{
    const float SecondsToFillTrack = 1.5f;

    static SeasonPassUIController? _instance;

    SeasonPassDialog? _currentSeasonPassDialog;
    SeasonPassPurchaseDialog? _currentSeasonPassPurchaseDialog;

    /// <summary>How many tiers were reached while a reminder was waiting to be shown.</summary>
    int _tierCounter;

    public static SeasonPassUIController instance
    {
        get
        {
            (_instance ??= new()).RegisterForReset();
            return _instance;
        }
    }

    public bool IsSeasonPassScreenOpened => _currentSeasonPassDialog.Exists();

    static ScreenManager screens => ScreenManager.instance;
    static SeasonPassController controller => SeasonPassController.instance;

    /// <summary>
    /// Drops the whole instance: the dialogs it holds and the tier count go with it, and the next
    /// access makes a new controller.
    /// </summary>
    public void Reset() => _instance = null;

    public void OpenSeasonPass(Action? onClosed)
    {
        if (!controller.isOpen)
            return;
        SeasonPassUtility.Report("seasonPassOpen");
        screens.ShowDialogThen<SeasonPassDialog>(nameof(SeasonPassDialog), dialog =>
        {
            // The earlier dialog is closed before its field is overwritten. The new one is stored
            // before the check below, so that CloseSeasonPass in the else branch closes it.
            CloseSeasonPass();
            _currentSeasonPassDialog = dialog;

            // The pass may have ended while its dialog loaded.
            if (controller.isOpen && SeasonPassUtility.settings is { } settings)
                dialog.Setup(settings, controller.NeedForceReset);
            else
                CloseSeasonPass();
        }, onClosed, showOverlay: false);
    }

    public void OpenSeasonPassBuyScreen()
    {
        if (SeasonPassUtility.HasPremiumPass())
            return;
        screens.ShowDialogSync<SeasonPassPurchaseDialog>(nameof(SeasonPassPurchaseDialog), false, true, dialog =>
        {
            dialog.Setup(isPurchaseReminder: false);
            // Closes the dialog held so far; storing the new one first would close that one
            // instead.
            CloseSeasonPassBuyScreen();
            _currentSeasonPassPurchaseDialog = dialog;
        });
    }

    public void CloseSeasonPass() => Close(ref _currentSeasonPassDialog);
    public void CloseSeasonPassBuyScreen() => Close(ref _currentSeasonPassPurchaseDialog);

    /// <summary>
    /// Takes the field by reference so that it is emptied along with the closing, even if its
    /// dialog is already gone.
    /// </summary>
    static void Close<T>(ref T? dialog) where T : DialogBase
    {
        if (dialog.Exists())
            dialog.HandleCloseButtonPress();
        dialog = null;
    }

    /// <param name="tier">The index of the tier that was just reached.</param>
    public void ShowPassPurchaseReminder(int tier)
    {
        if (SeasonPassUtility.HasPremiumPass() || SeasonPassUtility.settings is not { } settings)
            return;
        // First the track fills up to the new tiers.
        var filled = FrameTime.now + SecondsToFillTrack;
        // If tier 4 is queued and the requests for 5 and 6 are turned down, the counter is 2, and
        // Remind covers tiers 4 to 6.
        if (SequenceService.instance.QueueSequence(end => Remind(settings, tier, end), () => FrameTime.now >= filled && MayRemind(),
            nameof(ShowPassPurchaseReminder)))
            SeasonPassUtility.Report("seasonPassComplete");
        else
            _tierCounter++;
    }

    // It belongs over the pass.
    static bool MayRemind() => controller.GetUnclaimedTasks().Count == 0 && screens.IsSafeForPlotPoint()
        && screens.GetDialogs().TrueForAll(static dialog => dialog is SeasonPassDialog);

    /// <summary>The stories that may remind of the tiers of these indexes, the best first.</summary>
    public static IEnumerable<string> ReminderNames(SeasonPassChallengeSettings settings, int tier, int reached, int last, DateTime now)
    {
        // A configured list goes before both fallbacks. Its tiers count from 1, the arguments from
        // 0: with tier 4 and reached 6, entries for tiers 5 to 7 qualify, the last listed first.
        // An entry for the last tier also needs reached to be at least last.
        if (settings.PurchaseScreenData.PurchaseReminderPlotpoints is { Length: > 0 } listed)
            return Enumerable.Reverse(listed).Where(entry => entry.IsPlotpointNameValid() && entry.IsValidTier() && entry.Tier - 1 >= tier
                && reached >= (entry.IsLastTier() ? last : entry.Tier - 1)).Select(entry => entry.PlotpointName);
        // Exactly at the last tier the one configured story is offered, if it is named; beyond it
        // there is none.
        if (reached >= last)
            return reached == last && settings.PurchaseReminderPlotpoint != "" ? [settings.PurchaseReminderPlotpoint] : [];
        // Tier 4 and reached 6 give Range(5, 3), so milestones 7, 6 and 5 in that order. The
        // invariant culture keeps the month's name in English whatever the player's language, as
        // the lookup goes by name.
        return Enumerable.Range(tier + 1, reached - tier + 1).Reverse().Select(number =>
            string.Create(CultureInfo.InvariantCulture, $"SeasonPass {now:MMMM} - Purchase Reminder (Milestone {number})"));
    }

    void Remind(SeasonPassChallengeSettings settings, int tier, Action end)
    {
        var core = DataManager.instance.coreConfigurationData;
        var names = ReminderNames(settings, tier, tier + _tierCounter, SeasonPassUtility.GetLastMilestoneIndex(),
            UnixTimerService.SafeNow(false));
        // Cleared after the sum was handed over, and whether or not a story is shown, so that the
        // next reminder counts afresh.
        _tierCounter = 0;
        // Premium and the pass itself are checked again, as either may have changed during the
        // wait. Both branches hand on or call end, which finishes the queued sequence.
        if (SeasonPassUtility.HasPremiumPass() || !controller.isOpen || names.FirstOrDefault(core.HasSeasonPassPlotPointWithName) is not { } name)
            end();
        else
            PlotPointDialog.ShowOverlaySequence(core.GetSeasonPassPlotPointByName(name), null, end);
    }
}
