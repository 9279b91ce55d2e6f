namespace Gildenrow;

// A present is handed over at once, and the save that holds it carries the token. So it exists once, whatever breaks in between.
public sealed partial class LoginRewardService
{
    const string TokenKey = "monthlyLoginRewardToken", StatusKey = "monthlyLoginRewardStatus";

    public event Action<LoginRewards, ContentReward>? onGiveReward;

    public void ConsumeLoginRewards(LoginRewards rewards, Action<LoginRewards, ContentReward>? onComplete, Action<LoginRewardServiceError>? onError)
    {
        var store = GenericStore.instance;
        if (store.blockRemoteDataSave || rewards.token == null)
        {
            onError?.Invoke(rewards.token == null ? LoginRewardServiceError.InvalidToken : LoginRewardServiceError.FailedSave);
            return;
        }
        // Should the server not answer, the game starts again from here.
        UserService.instance?.SaveDataLocalSync();
        store.blockLocalDataSave = true;
        var reward = Give(rewards);
        BackendServiceCallManager.instance.SetCustomSaveUserKeyValueEntry(TokenKey, rewards.token);
        store.SaveAsync(error =>
        {
            if (!isAlive)
                return;

            // First: a present without a show asks for the calendar at once, and must not be given the used token again.
            Forget();
            if (error != null)
            {
                store.blockLocalDataSave = store.blockRemoteDataSave = true;
                BackendServiceCallManager.instance.RemoveAuxiliaryDataHandler(StatusKey);
                onError?.Invoke(LoginRewardServiceError.FailedSave);
            }
            else
            {
                store.blockLocalDataSave = false;
                onComplete?.Invoke(rewards, reward);
                onGiveReward?.Invoke(rewards, reward);
            }
        }, StoreServiceType.Remote);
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

    // Taken now or before: either way the token is used up.
    static void HandleTokenConsumeStatusReceived(JsonData status) => BackendServiceCallManager.instance.ClearCustomSaveUserKeyValueEntry(TokenKey);
}
