namespace Gildenrow;

// A reward is granted at once and saved together with its token, so that it is given exactly once whatever fails in between.
public sealed partial class LoginRewardService
{
    const string BACKEND_SEND_TOKEN_KEY = "monthlyLoginRewardToken", BACKEND_TOKEN_CONSUME_STATUS_KEY = "monthlyLoginRewardStatus";

    string? _sentToken;
    bool _hasStatus;

    public event Action<LoginRewards, ContentReward>? onGiveReward;

    /// <summary>While saving is blocked, as in every story, the token couldn't be sent, so a collect waits.</summary>
    public static bool isSavingBlocked => BaseGameController.current is { settings.blockSaving: true };

    /// <summary>True for an outdated calendar whose token has been sent already.</summary>
    public bool IsTaken(LoginRewards rewards) => rewards.token != null && rewards.token == _sentToken;

    public void ConsumeLoginRewards(LoginRewards rewards, Action<LoginRewards, ContentReward>? onComplete,
        Action<LoginRewardServiceError>? onError) => StartRoutine(Collect(rewards, onComplete, onError));

    IEnumerator Collect(LoginRewards rewards, Action<LoginRewards, ContentReward>? onComplete, Action<LoginRewardServiceError>? onError)
    {
        while (isSavingBlocked)
            yield return null;
        var store = GenericStore.instance;
        if (store.blockRemoteDataSave || rewards.token == null || IsTaken(rewards))
        {
            onError?.Invoke(store.blockRemoteDataSave ? LoginRewardServiceError.FailedSave : LoginRewardServiceError.InvalidToken);
            yield break;
        }
        // Saved before the grant: if the server doesn't answer, the game restarts from this save.
        UserService.current?.SaveDataLocalSync();
        store.blockLocalDataSave = true;
        (_sentToken, _hasStatus) = (rewards.token, false);
        var reward = Give(rewards);
        BackendServiceCallManager.instance.SetCustomSaveUserKeyValueEntry(BACKEND_SEND_TOKEN_KEY, rewards.token);
        store.SetDirty(UserData.current!);
        yield return Until.Called(done => store.SaveAsync(_ => done(), StoreServiceType.Remote));
        if (isOver)
            yield break;

        // The cached rewards go first: a reward without a presentation reopens the calendar at once, which must not get the used
        // token.
        Forget();
        if (!_hasStatus)
        {
            store.blockLocalDataSave = store.blockRemoteDataSave = true;
            BackendServiceCallManager.instance.RemoveAuxiliaryDataHandler(BACKEND_TOKEN_CONSUME_STATUS_KEY);
            onError?.Invoke(LoginRewardServiceError.FailedSave);
            yield break;
        }
        onComplete?.Invoke(rewards, reward);
        onGiveReward?.Invoke(rewards, reward);
    }

    static ContentReward Give(LoginRewards rewards)
    {
        var (listed, contentMode) = rewards.GetCurrentReward();
        var item = OrFallback(listed, contentMode);
        var day = rewards.currentIndex + 1;
        item.RewardPlayer(item.generatedQuantity, "Login Rewards", $"{rewards.name} - Day {day}", contentMode: contentMode);
        Vantry.Instance.SendEvent(new ZRWActionEvent("Daily Reward Collected", $"{rewards.name}_{day}"));
        return new(item, contentMode);
    }

    // Any status means that the token is used up, whether by this save or an earlier one.
    void HandleTokenConsumeStatusReceived(JsonData status)
    {
        _hasStatus = true;
        GenericStore.instance.blockLocalDataSave = false;
        BackendServiceCallManager.instance.ClearCustomSaveUserKeyValueEntry(BACKEND_SEND_TOKEN_KEY);
    }
}
