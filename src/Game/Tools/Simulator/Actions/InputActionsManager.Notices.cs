/*
 * Turns changes of the game into notices for the player. A handler refreshes the list of its
 * condition and, if something is possible, arms a trigger; the trigger's Notify method looks once
 * more and raises the public event. Cash has no change handler here: a timer checks it and arms
 * itself again after each check. The free trunk's trigger is set for the end of its wait. Cash,
 * trunk and video ad notices are put off while the simulator idles.
 */
namespace Gildenrow;

// The manager's notices are raised by a trigger that is due at once, so the player never acts inside another event's handler.
public sealed partial class InputActionsManager
{
    TimerService.TimerEventRequest? _cashBuyTimer, _scheduledCashNotifyReq, _scheduledCardNotifyReq, _scheduledDazecoinNotifyReq;
    TimerService.TimerEventRequest? _scheduledLiquorNotifyReq, _scheduledCharacterNotifyReq, _scheduledFreeTrunkNotifyReq;
    TimerService.TimerEventRequest? _scheduledClaimGoalNotifyReq, _scheduledVideoAdNotifyReq;

    public event Action? onCashActionsAvailable, onCardActionsAvailable, onDazecoinActionsAvailable, onLiquorActionsAvailable;
    public event Action? onCharacterReqActionsAvailable, onClaimGoalActionAvailable, onFreeTrunkActionAvailable, onVideoAdAvailable;

    static Simulator simulator => Simulator.instance;
    static DateTime now => TimerService.instance!.now;
    static DateTime nextCashCheck => now.AddSeconds(simulator.settings.cashBuyWaitSeconds);

    void RestartCashBuyTimer()
    {
        // The pending check is dropped first, so that after a rebuild the wait is counted from
        // now.
        TimerService.instance!.CancelTrigger(_cashBuyTimer);
        _cashBuyTimer = null;
        ArmCashBuyTimer(nextCashCheck);
    }

    void ArmCashBuyTimer(DateTime due) => TimerService.instance!.Arm(ref _cashBuyTimer, "CASH BUY TIMER", due, HandleCashActions);

    void HandleCashActions()
    {
        // An idle player buys nothing, so the check moves to the end of the idle time, and the
        // lists keep their content until then.
        if (simulator.isIdle)
        {
            ArmCashBuyTimer(simulator.idleEndTime);
            return;
        }
        if (Refresh(_allCashActions, availableCashActions))
            TimerService.instance!.Arm(ref _scheduledCashNotifyReq, "CASH", now, NotifyCashAvailableAction);
        // Armed whether or not anything was affordable, or the checks would end here. With
        // cashBuyWaitSeconds at 30, a check at 12:00:00 is followed by one at 12:00:30.
        ArmCashBuyTimer(nextCashCheck);
    }

    void HandleCardsChanged()
    {
        if (Refresh(_allCardActions, availableCardActions))
            TimerService.instance!.Arm(ref _scheduledCardNotifyReq, "CARDS", now, NotifyCardAvailableAction);
    }

    void HandleSoftCurrencyChanged(UserData changed, double value, double oldValue)
    {
        if (Refresh(_allLiquorActions, availableLiquorActions))
            TimerService.instance!.Arm(ref _scheduledLiquorNotifyReq, "LIQUOR", now, NotifyLiquorAvailableAction);
    }

    void HandleHardCurrencyChanged(UserData changed, double value, double oldValue) => OfferDazeActions();

    /// <summary>
    /// Separate from the currency handler so that a rebuild can offer these actions without a
    /// change of hard currency.
    /// </summary>
    void OfferDazeActions()
    {
        if (Refresh(_allDazeActions, availableDazevodazActions))
            TimerService.instance!.Arm(ref _scheduledDazecoinNotifyReq, "DAZEVODAZ", now, NotifyDazecoinAvailableAction);
    }

    /// <summary>
    /// Serves both a character that joins and one that is upgraded, since either may meet a
    /// business's requirement for automation.
    /// </summary>
    void HandleCharacterChanged(IUpgradeable character)
    {
        if (Refresh(_allCharacterReqActions, availableCharacterReqActions))
            TimerService.instance!.Arm(ref _scheduledCharacterNotifyReq, "CHARACTER CHANGED: " + character.GetDisplayName(), now,
                NotifyCharacterReqAvailableAction);
    }

    void HandleGoalReady(Goal? goal)
    {
        claimGoalAction.Refresh();
        if (claimGoalAction.available)
            TimerService.instance!.Arm(ref _scheduledClaimGoalNotifyReq, "GOAL", now, NotifyClaimGoalAvailableAction);
    }

    /// <summary>
    /// Called when the global bonus changes and at the end of a rebuild. While a bonus runs the ad
    /// is unavailable and nothing is armed.
    /// </summary>
    void HandleGlobalBonusChanged()
    {
        videoAdAction.Refresh();
        if (videoAdAction.available)
            TimerService.instance!.Arm(ref _scheduledVideoAdNotifyReq, "VIDEO", simulator.isIdle ? simulator.idleEndTime : now,
                NotifyVideoAdAvailableAction);
    }

    /// <summary>
    /// The wait is added to the current time: with 20 minutes left at 12:00, the trigger is due at
    /// 12:20.
    /// </summary>
    void HandleFreeCrateCollected() => ArmFreeTrunk(now + UserDataService.instance.timeUntilFreeCrate);

    void ArmFreeTrunk(DateTime due) => TimerService.instance!.Arm(ref _scheduledFreeTrunkNotifyReq, "TRUNK", due, NotifyFreeTrunkAvailableAction);

    /// <returns>Whether any action is available.</returns>
    static bool Refresh(List<BaseInputAction> all, List<BaseInputAction> available)
    {
        // The public list is emptied and refilled in place, so its holders see the new content; a
        // loop over it that triggers a refresh would throw. The order of tracking is kept.
        available.Clear();
        foreach (var action in all)
        {
            action.Refresh();
            if (action.available)
                available.Add(action);
        }
        // True as long as anything is possible, even if nothing changed since the last call, so a
        // notice can repeat for an action that the player left undone.
        return available.Count > 0;
    }

    /// <summary>
    /// The lists may have been refilled between arming and firing, so each notice tests its state
    /// again instead of relying on the moment when it was armed.
    /// </summary>
    void NotifyCashAvailableAction() => RaiseIf(availableCashActions.Count > 0, onCashActionsAvailable);
    void NotifyCardAvailableAction() => RaiseIf(availableCardActions.Count > 0, onCardActionsAvailable);
    void NotifyLiquorAvailableAction() => RaiseIf(availableLiquorActions.Count > 0, onLiquorActionsAvailable);
    void NotifyDazecoinAvailableAction() => RaiseIf(availableDazevodazActions.Count > 0, onDazecoinActionsAvailable);
    void NotifyCharacterReqAvailableAction() => RaiseIf(availableCharacterReqActions.Count > 0, onCharacterReqActionsAvailable);
    void NotifyClaimGoalAvailableAction() => RaiseIf(claimGoalAction.available, onClaimGoalActionAvailable);
    void NotifyVideoAdAvailableAction() => RaiseIf(videoAdAction.available, onVideoAdAvailable);

    void NotifyFreeTrunkAvailableAction()
    {
        // Time alone makes the trunk available, and no event refreshes it, so it is checked when
        // the trigger fires.
        freeTrunkAction.Refresh();
        if (simulator.isIdle)
            ArmFreeTrunk(simulator.idleEndTime);
        else
            RaiseIf(freeTrunkAction.available, onFreeTrunkActionAvailable);
    }

    static void RaiseIf(bool isAvailable, Action? listeners)
    {
        if (isAvailable)
            listeners?.Invoke();
    }
}
