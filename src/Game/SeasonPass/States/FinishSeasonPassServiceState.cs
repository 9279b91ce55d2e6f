namespace Gildenrow;

/// <summary>
/// Pays what the saved pass still owes and then puts it away. That happens only when its rewards were worked out, or when the server
/// knows no such pass; after any other answer it stays for the next try.
/// </summary>
public sealed class FinishSeasonPassServiceState : SeasonPassServiceStateBase
{
    bool _isSettled, _goesOn;

    static SeasonPassController controller => SeasonPassController.instance;

    protected override IEnumerator Run()
    {
        yield return WaitForGame();
        yield return new WaitWhile(static () => SeasonPassUIController.instance.IsSeasonPassScreenOpened || PlotPointDialog.activePlotPointCount > 0);
        if (service.GetSettings() == null)
            yield return LoadCurrentSettings();
        _isSettled = status.IsDefault();
        if (!_isSettled)
            yield return Settle();
        if (_isSettled)
            PutAway();
        if (!_goesOn)
            yield return WaitBeforeNextTry();
        if (_isSettled)
            SeasonPassEvents.RaiseReadyToStartNewSeasonPass();
    }

    protected override SeasonPassServiceStateBase LeaveState() => new ActivateSeasonPassServiceState();

    IEnumerator Settle()
    {
        if (service.GetSettings() is { } current && current.ChallengeID == status.challengeId)
        {
            yield return PayOut(current);
            yield break;
        }
        SeasonPassLookup answer = default;
        yield return dataManager.LoadDataById(status.challengeId, found => answer = found);
        if (answer.settings is not { } old)
        {
            Log.Error("SeasonPassService: oldSettings is null");
            _isSettled = answer.isNoSuchPass;
        }
        // A pass that is still running by its dates is paid out only when a successor is known, not after a failed call.
        else if (!old.RunsAt(SeasonPassService.GetServerTime()) || IsSeasonPassSettingsValid())
        {
            yield return PayOut(old);
        }
    }

    IEnumerator PayOut(SeasonPassChallengeSettings old)
    {
        if (!controller.IsInitialized)
            controller.Initialize(old);
        controller.ClaimFinishedTasks();
        if (status.GetUnclaimedRewardsID() is not { Count: > 0 } owed)
        {
            _isSettled = true;
            yield break;
        }
        var isOver = !old.RunsAt(SeasonPassService.GetServerTime());
        void HandleCollected() => _isSettled = true;
        SeasonPassEvents.OnForceRewardClaimed += HandleCollected;
        try
        {
            SeasonPassEvents.RaiseSeasonEnded(old, owed);
            // A pass that only a wrong date had ended goes on when that is put right.
            yield return new WaitUntil(() => _isSettled || isOver && old.RunsAt(SeasonPassService.GetServerTime()));
            _goesOn = !_isSettled;
        }
        finally
        {
            SeasonPassEvents.OnForceRewardClaimed -= HandleCollected;
        }
    }

    void PutAway()
    {
        // Tasks save as they are disposed: afterwards they would begin the next pass with this one's progress.
        controller.Dispose();
        dataManager.DeleteLocalData();
        UserData.current!.permanentUserDataProgress!.PutPassAway();
    }
}
