namespace Gildenrow;

// Earned coins come with the server's replies, again and again until it hears that they were consumed.
// A reward is queued, then in process while its dialog is open, then claimed, which is saved.
public sealed partial class OfferwallTapjoy
{
    const string RewardsKey = "tapJoyRewards", IdKey = "id", currencyAmountKey = "currencyAmount", timestampKey = "timestamp";

    public List<OfferwallReward> offerwallRewardsInQueue { get; } = [];
    public List<OfferwallReward> offerwallRewardsInProcess { get; } = [];

    internal void HandleRewards(JsonData? json)
    {
        if (json is not { isArray: true })
        {
            Complain("#TapJoy#: Json data is null. Check backend response");
            return;
        }
        var claimedBefore = new List<OfferwallReward>();
        foreach (var reward in json.elements.Select(ReadReward).OfType<OfferwallReward>())
        {
            if (offerwallRewardsInQueue.Concat(offerwallRewardsInProcess).Any(known => known.id == reward.id))
                continue;
            var isClaimed = UserData.current!.claimedOfferwallRewards.Any(old => old.id == reward.id && old.timestamp == reward.timestamp);
            (isClaimed ? claimedBefore : offerwallRewardsInQueue).Add(reward);
        }
        RefreshRewardButton();
        UpdateConsumedRewardsOnServer(claimedBefore);
    }

    static OfferwallReward? ReadReward(JsonData? entry)
    {
        if (entry is not { isObject: true })
        {
            Complain(Tag + "Reward Entry is null");
            return null;
        }
        if (!entry.TryGetNatural(out var amount, currencyAmountKey))
            return Missing(currencyAmountKey);
        if (!entry.TryGetNatural(out var timestamp, timestampKey))
            return Missing(timestampKey);
        return entry.TryGetString(out var id, IdKey)
            ? new() { id = id!, amount = (int)amount, timestamp = (int)timestamp } : Missing(IdKey);

        static OfferwallReward? Missing(string key)
        {
            Complain($"{Tag}missing key: [ {key} ] ");
            return null;
        }
    }

    public void MoveRewardsFromQueueToProcess() => Move(offerwallRewardsInQueue, offerwallRewardsInProcess);

    /// <summary>For a claim that didn't come about.</summary>
    public void ReturnRewardsToQueue() => Move(offerwallRewardsInProcess, offerwallRewardsInQueue);

    /// <summary>Records them as claimed.</summary>
    public void ClearOfferwallRewardsInProcess()
    {
        foreach (var reward in offerwallRewardsInProcess)
            UserData.current!.AddClaimedOfferwallRewards(reward);
        offerwallRewardsInProcess.Clear();
    }

    /// <summary>
    /// Saves first: once the server has heard of it, the save is the only place where the coins are.
    /// What isn't consumed now comes with a later reply, and is tried again then.
    /// </summary>
    public void UpdateConsumedRewardsOnServer(IReadOnlyCollection<OfferwallReward> rewards)
    {
        if (rewards.Count == 0 || BaseGameController.instance.settings.blockSaving)
            return;
        var ids = string.Join(',', rewards.Select(reward => reward.id));
        GenericStore.instance.SaveAsync(saveError =>
        {
            if (saveError == null)
                BackendServiceCallManager.instance.ConsumeRewards(ids, null, error => Log.Error($"{error}"));
        }, StoreServiceType.Local);
    }

    static void Move(List<OfferwallReward> from, List<OfferwallReward> to)
    {
        to.AddRange(from.Except(to).ToArray());
        from.Clear();
        RefreshRewardButton();
    }

    // A map that doesn't exist yet refreshes its button when it is first shown.
    static void RefreshRewardButton() => ScreenManager.current?.mapScreen?.offerwallRewardButton?.ActivateRewardButton();
}
