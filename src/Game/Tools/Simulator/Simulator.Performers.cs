namespace Gildenrow;

// The default player does whatever has become possible, the cheapest first.
public sealed partial class Simulator
{
    static InputActionsManager actions => InputActionsManager.instance;

    public void HandleCashActionsAvailable() => PerformAll(actions.availableCashActions, static action => action.costCash);
    public void HandleLiquorActionsAvailable() => PerformAll(actions.availableLiquorActions, static action => action.costLiquor);
    public void HandleCardActionsAvailable() => PerformAll(actions.availableCardActions, static action => action.costCards);
    public void HandleDazecoinActionsAvailable() => PerformAll(actions.availableDazevodazActions, static action => action.costDaze);
    public void HandleCharacterRequirementActionsAvailable() => PerformAll(actions.availableCharacterReqActions, static _ => 0);
    public void HandleClaimGoalActionsAvailable() => Perform(actions.claimGoalAction);
    public void HandleFreeCrateActionAvailable() => Perform(actions.freeTrunkAction);
    public void HandleVideoAdAvailable() => Perform(actions.videoAdAction, isSignificant: false);

    // Over a copy: a purchase refills the list. Equal prices keep their order.
    void PerformAll(List<BaseInputAction> available, Func<BaseInputAction, double> price)
    {
        foreach (var action in available.OrderBy(price).ToArray())
            Perform(action);
    }

    void Perform(BaseInputAction action, bool isSignificant = true)
    {
        action.Refresh();
        if (!action.available)
            return;
        var run = _currentRun;
        action.Perform();
        // The last goal of the game ends its run, and must not count for the next.
        if (isSignificant && run == _currentRun)
            IncrementSignificantActions();
    }

    // The character requirements' event isn't switched here: it stays subscribed while the player is away.
    void Listen(bool isOn)
    {
        actions.onCashActionsAvailable -= HandleCashActionsAvailable;
        actions.onCardActionsAvailable -= HandleCardActionsAvailable;
        actions.onLiquorActionsAvailable -= HandleLiquorActionsAvailable;
        actions.onDazecoinActionsAvailable -= HandleDazecoinActionsAvailable;
        actions.onVideoAdAvailable -= HandleVideoAdAvailable;
        actions.onClaimGoalActionAvailable -= HandleClaimGoalActionsAvailable;
        actions.onFreeTrunkActionAvailable -= HandleFreeCrateActionAvailable;
        if (!isOn)
            return;
        actions.onCashActionsAvailable += HandleCashActionsAvailable;
        actions.onCardActionsAvailable += HandleCardActionsAvailable;
        actions.onLiquorActionsAvailable += HandleLiquorActionsAvailable;
        actions.onDazecoinActionsAvailable += HandleDazecoinActionsAvailable;
        actions.onVideoAdAvailable += HandleVideoAdAvailable;
        actions.onClaimGoalActionAvailable += HandleClaimGoalActionsAvailable;
        actions.onFreeTrunkActionAvailable += HandleFreeCrateActionAvailable;
    }
}
