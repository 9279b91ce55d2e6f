namespace Gildenrow;

/// <summary>
/// Runs the login reward flow: the calendar, the reward, and the calendar with its new tick. A call during a running flow is answered
/// when that ends.
/// </summary>
public sealed class LoginRewardFlowController(LoginRewardService service)
{
    Action? _onRewardFlowComplete;
    bool _isFlowInProgress, _isClaiming, _isOnlyLooking;

    static ScreenManager screens => ScreenManager.instance;
    static LoginRewardsDialog? calendar => ScreenManager.current?.GetDialog<LoginRewardsDialog>();
    static bool isOnTheStreet => UserDataService.instance.contentMode == UserData.Content.Permanent;

    public void ShowIfCollectable()
    {
        if (isOnTheStreet)
            BeginFlowIfLoginRewardsAvailable(null, null, null, static rewards => rewards.CanCollect(), true);
    }

    /// <summary>Opens the calendar at the player's request. Does nothing while a flow is running, which opens it by itself.</summary>
    public void Show()
    {
        if (!isOnTheStreet || _isFlowInProgress)
            return;
        var hide = LoginRewardsUIUtility.ShowActivityIndicator();
        service.RefreshRewards();
        BeginFlowIfLoginRewardsAvailable(_ => hide(), _ => hide(), hide, forceViewOverAllUI: true);
    }

    public void BeginFlowIfLoginRewardsAvailable(Action<LoginRewards>? onGetLoginRewards,
        Action<LoginRewardServiceError>? onGetLoginRewardsError, Action? onComplete,
        Func<LoginRewards, bool>? shouldDisplayLoginRewards = null, bool shouldSendVantryEventOnView = false,
        bool forceViewOverAllUI = false)
    {
        if (!service.IsLoginRewardFlowAccessible())
        {
            onComplete?.Invoke();
            return;
        }
        _onRewardFlowComplete += onComplete;
        if (_isFlowInProgress)
            return;
        _isFlowInProgress = true;
        service.GetLoginRewards(rewards =>
        {
            if (shouldDisplayLoginRewards?.Invoke(rewards) == false)
            {
                EndFlow();
                return;
            }
            if (shouldSendVantryEventOnView)
                Vantry.Instance.SendEvent(new ZRWActionEvent("Daily Reward Viewed", rewards.name));
            if (forceViewOverAllUI)
                Open(rewards, null);
            else
                SafeForDialogSequenceService.instance.QueueSequence(new(UserData.Content.Permanent, ScreenID.Map, OpenInTurn));
            onGetLoginRewards?.Invoke(rewards);
        }, error =>
        {
            onGetLoginRewardsError?.Invoke(error);
            HandleLoginRewardError(error);
        });
    }

    // Since it was queued the clock may have been set back, and another day has another present; or the player has won one of them.
    void OpenInTurn(Action end)
    {
        service.RefreshRewards();
        service.GetLoginRewards(rewards =>
        {
            if (rewards.CanCollect())
            {
                Open(rewards, end);
                return;
            }
            EndFlow();
            end();
        }, error =>
        {
            HandleLoginRewardError(error);
            end();
        });
    }

    void Open(LoginRewards rewards, Action? onClosed)
    {
        (_isClaiming, _isOnlyLooking) = (false, !rewards.CanCollect());
        if (service.IsTaken(rewards))
        {
            EndFlow();
            onClosed?.Invoke();
            return;
        }
        LoginRewardsUIUtility.OpenLoginRewardsDialog(rewards, () =>
        {
            // After a claim the present comes next. Any other close ends the flow, also a link's: the start may be waiting for that.
            if (!_isClaiming)
                EndFlow();
            onClosed?.Invoke();
            // A calendar that stood open over midnight didn't show the new reward, so it opens again.
            if (_isOnlyLooking && service.currentState == LoginRewardState.CurrentRewardAvailable)
                ShowIfCollectable();
        });
        service.SetFTUEComplete();
    }

    /// <summary>The open calendar shows another day's present. The right one opens by itself.</summary>
    public void CloseOutdated()
    {
        if (!_isClaiming)
            calendar?.Close();
    }

    void EndFlow()
    {
        var waiting = _onRewardFlowComplete;
        (_onRewardFlowComplete, _isFlowInProgress, _isClaiming) = (null, false, false);
        waiting?.Invoke();
    }

    public void ClaimReward(LoginRewards rewards, Action<LoginRewardServiceError>? onError)
    {
        _isFlowInProgress = _isClaiming = true;
        service.StartRoutine(Claim(rewards, onError));
    }

    IEnumerator Claim(LoginRewards rewards, Action<LoginRewardServiceError>? onError)
    {
        // The story that blocks saving lies below the calendar, and must be read to its end.
        if (LoginRewardService.isSavingBlocked)
            calendar?.Close();
        while (LoginRewardService.isSavingBlocked)
            yield return null;
        LoginRewardsUIUtility.ConsumeLoginRewardsWithActivityIndicator(rewards, (_, reward) => Present(reward.crateItemData), error =>
        {
            onError?.Invoke(error);
            HandleLoginRewardError(error);
        });
    }

    void Present(CrateItemDataBase item)
    {
        if (item.GetLoginRewardPresentation() is not { } presentation)
        {
            ShowNewTick();
            return;
        }
        if (!presentation.IsSafeToPlayAnywhere())
            calendar?.Close();
        presentation.Play(ShowNewTick);
    }

    void ShowNewTick() => LoginRewardsUIUtility.LoadLoginRewardsWithActivityIndicator(rewards =>
    {
        if (calendar is not { } open)
        {
            Open(rewards, null);
            return;
        }
        (_isClaiming, _isOnlyLooking) = (false, !rewards.CanCollect());
        open.Setup(rewards);
        open.PlayRewardCheckmarkAnimation();
    }, error =>
    {
        calendar?.Close();
        HandleLoginRewardError(error);
    });

    /// <summary>Opens the calendar without waiting for a safe moment, as a story needs it.</summary>
    public void ShowAtOnce(LoginRewards rewards)
    {
        if (calendar == null && !_isClaiming)
            Open(rewards, null);
    }

    void HandleLoginRewardError(LoginRewardServiceError error)
    {
        Log.Error($"[LoginRewardFlowController][HandleLoginRewardError][LoginRewardServiceError] {error}");
        var texts = UILocalizationSettings.main;
        switch (error)
        {
            case LoginRewardServiceError.FailedDownload or LoginRewardServiceError.FailedParsingJson:
                Tell(texts.loginRewardGetErrorTitle, texts.loginRewardGetErrorBody);
                break;
            case LoginRewardServiceError.InvalidToken or LoginRewardServiceError.FailedSave:
                // Saving is blocked after these errors, so the game has to restart.
                Tell(texts.loginRewardSaveErrorTitle, texts.loginRewardSaveErrorContent, BaseGameController.instance.ResetGame);
                break;
        }
        // The flow ends last, so that its listeners already see the error dialog loading.
        EndFlow();
    }

    static void Tell(string title, string content, Action? onClosed = null) =>
        screens.ShowDialogThen<BasicDialog>("BasicDialog",
            dialog => dialog.Initialize(title, content, UILocalizationSettings.main.okButton, hideCancel: true), onClosed);
}
