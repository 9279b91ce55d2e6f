namespace Gildenrow;

/// <summary>Asks a player who has reached the profile's season for a name and an avatar, until they have answered.</summary>
public sealed class PlayerProfileFTUEHandler(AvatarService avatarService)
{
    // Seconds until the question returns after a server failure; without a delay it would come back at once.
    const float DelayAfterFailure = 120;

    static bool _flowCancelledPrematurely, _hasServerFailed;

    RoutineHandle? _ftueTask;
    bool _isInitialized;
    float _ftueDelay;

    public static event Action? onFTUECompleted;

    public static bool isProfileSeason =>
        UserData.current?.permanentSeasonNumber >= DataManager.instance.coreConfigurationData.minimumSeasonForPlayerProfileFtue;

    /// <summary>Why the profile and the boards can't open: they need a name. Null once the player has one.</summary>
    public static string? whyLocked => isSeen ? null
        : !isProfileSeason ? UILocalizationSettings.main.nameComesInSeason.FormatLocalized(
            DataManager.instance.coreConfigurationData.minimumSeasonForPlayerProfileFtue)
        : ConnectionTester.isConnected ? UILocalizationSettings.main.nameComesFirst
        : UILocalizationSettings.main.nameNeedsConnection;

    static bool isSeen => UserData.current is { hasSeenPlayerProfileFTUE: true };

    static bool isScreenFree =>
        BaseGameController.current is { isStartUpSeqenceComplete: true } && ScreenManager.instance.IsFreeForDialog();

    public void InitializeFTUE(float delay)
    {
        if (isSeen || _isInitialized)
            return;
        (_ftueDelay, _isInitialized) = (delay, true);
        Wait(delay);
    }

    public void ForceFTUE() => Queue();

    /// <summary>The dialog that closes next doesn't count as answered.</summary>
    public static void CancelFlow() => _flowCancelledPrematurely = true;

    /// <summary>Called when the player gives up after a server failure: the question returns after a delay.</summary>
    public static void PostponeFlow() => _flowCancelledPrematurely = _hasServerFailed = true;

    public void Destroy() => _ftueTask?.Stop();

    void Wait(float delay)
    {
        _ftueTask?.Stop();
        _ftueTask = avatarService.StartRoutine(WaitForTheMoment(delay));
    }

    IEnumerator WaitForTheMoment(float delay)
    {
        while (avatarService.avatarDataList.Count == 0 || !isProfileSeason)
            yield return null;
        yield return new WaitSeconds(delay);
        if (!isSeen)
            Queue();
    }

    void Queue() => SequenceService.instance.QueueSequence(Ask, static () => isScreenFree && ConnectionTester.isConnected,
        nameof(PlayerProfileFTUEDialog));

    void Ask(Action end)
    {
        _flowCancelledPrematurely = _hasServerFailed = false;
        ScreenManager.instance.ShowDialogThen<PlayerProfileFTUEDialog>(nameof(PlayerProfileFTUEDialog),
            dialog => dialog.Setup(avatarService.GetEquippedAvatarData(), avatarService.avatarDataList), closed =>
            {
                // The turn ends first, so that the question can be queued again.
                end();
                if (closed == null)
                    CancelFlow();
                HandleClosed();
            });
    }

    void HandleClosed()
    {
        if (_flowCancelledPrematurely)
        {
            _flowCancelledPrematurely = false;
            Wait(_hasServerFailed ? DelayAfterFailure : _ftueDelay);
            return;
        }
        UserData.current!.hasSeenPlayerProfileFTUE = true;
        GenericStore.instance.SaveAsync(null, StoreServiceType.Both);
        onFTUECompleted?.Invoke();
    }
}
