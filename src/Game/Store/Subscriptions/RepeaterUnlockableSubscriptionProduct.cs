/*
 * Ties one subscription to the repeater it lends. UpdateProductData follows the till and calls
 * Unlock or Lock, while UnlockWithSequence serves a purchase and adds the welcome. Whether the
 * repeater is lent is read from the town's own data, so repeated calls change nothing. Server
 * values and the reveal both wait for the town: if they come up while other content is played,
 * HandleContentChanged catches up on the return.
 */
namespace Gildenrow;

/// <summary>A subscription that lends the town a repeater for as long as the till calls it owned.</summary>
public sealed class RepeaterUnlockableSubscriptionProduct
{
    const UserData.Content Town = UserData.Content.Permanent;

    /// <summary>
    /// Starts with all zeros. Read refuses a collect time of zero, so the first values received
    /// differ from these and are applied.
    /// </summary>
    RepeaterConfigurations _configurations;
    bool _isDirty, _activationSequencePending;

    public RepeaterUnlockableSubscriptionProduct(SubscriptionData subscriptionData, RepeaterData repeaterData)
    {
        (SubscriptionData, this.repeaterData) = (subscriptionData, repeaterData);
        // Creating a product starts the repeated server calls, so the backend service must exist
        // by now and each subscription should get just one product.
        BackendSubscriptionRepeaterService.instance
            .RunBackendUpdaterForRepeaterSubscriptionProduct(subscriptionData.BackendUpdateIntervalSeconds, OnConfigReceived);
    }

    public SubscriptionData SubscriptionData { get; }
    public RepeaterData repeaterData { get; }
    public bool HasReceivedBackendValues { get; private set; }

    /// <summary>None until the till has started.</summary>
    public IPlatformProduct? PlatformProduct { get; private set; }
    public SubscriptionInfo? SubscriptionInfo { get; set; }

    public string StrippedProductID => SubscriptionData.RelatedStorePurchaseData.productId;
    /// <summary>
    /// Null while nothing is lent; Unlock and Lock both decide by this.
    /// </summary>
    public Repeater? repeater => RepeaterUtilities.GetRepeater(repeaterData, Town);
    public CrateItemDataBase? reward => RepeaterUtilities.GetRepeaterReward(repeaterData, repeater?.level ?? 1);
    public bool isPurchasable => PlatformProduct is { availableToPurchase: true } && ConnectionTester.isConnected;

    static SubscriptionSavedData saved => UserData.current!.subscriptionSavedData;
    static UserProgressData town => UserData.current!.permanentUserDataProgress!;
    static bool isInTown => UserDataService.instance.contentMode == Town;

    public void UpdateProductData(IPlatformProduct product, SubscriptionInfo info)
    {
        (PlatformProduct, SubscriptionInfo) = (product, info);
        if (info.isSubscribed)
            Unlock();
        else
            Lock();
    }

    public void Buy()
    {
        StoreService.instance!.PurchaseProduct(SubscriptionData.RelatedStorePurchaseData, GameProductType.Subscription);
        Vantry.Instance.SendEvent(new ZRWActionEvent("Initiate Subscription", SubscriptionData.ProductSource));
    }

    /// <summary>
    /// Welcomes only a repeater that this call has lent. If UpdateProductData unlocked it earlier,
    /// Unlock returns false and no dialog follows.
    /// </summary>
    public void UnlockWithSequence()
    {
        if (!Unlock())
            return;
        if (isInTown)
            SubscriptionDialogController.ShowFirstTime(this);
        else
            _activationSequencePending = true;
    }

    /// <summary>
    /// Lends the repeater: the first time with its costume and a reward, later with its former progress. False if it is lent already.
    /// </summary>
    public bool Unlock()
    {
        if (repeater != null)
            return false;
        // The saved progress is read here and must be cleared only afterwards, or the repeater
        // would start without it. Clearing it keeps the same progress from being credited again.
        town.ActivateSubscriptionRepeater(new Repeater(repeaterData), saved.SaveFirstUnlockedDate(StrippedProductID),
            saved.GetUnrealizedCollectProgress(StrippedProductID));
        saved.SaveUnrealizedCollectProgress(StrippedProductID, 0);
        // A map slot that exists already is set up afresh to show the new repeater; without a map
        // there is nothing to redraw.
        if (ScreenManager.current?.GetMapScreen()?.GetMapMainCharacterContainerForCharacter(repeaterData) is { } slot)
        {
            slot.Cleanup();
            slot.Setup(repeaterData, false);
        }
        return true;
    }

    public void Lock()
    {
        if (repeater is not { } lent)
            return;
        // Progress is the time already run: with a total of 3600 seconds and 900 remaining, 2700
        // are saved. It has to be worked out while the repeater is still lent, and the cast drops
        // fractions of a second.
        var progress = !RepeaterUtilities.IsRepeaterStarted(repeaterData, Town) ? TimeSpan.Zero
            : RepeaterUtilities.GetRepeaterTotalTime(repeaterData, Town) - RepeaterUtilities.GetRepeaterRemainingTime(repeaterData, Town);
        saved.SaveUnrealizedCollectProgress(StrippedProductID, (int)progress.TotalSeconds);
        town.RemoveRepeater(lent);
    }

    public void HandleContentChanged()
    {
        // Values go first, so the reveal starts with the repeater's data up to date.
        ApplyWaitingValues();
        if (!_activationSequencePending || !isInTown)
            return;
        _activationSequencePending = false;
        ScreenManager.instance.StartAbstractCharacterRevealSequence(repeaterData);
    }

    void OnConfigReceived(RepeaterConfigurations configurations)
    {
        // Or-ing keeps the mark: if new values arrive outside the town and the next reply repeats
        // them, they still wait to be applied.
        _isDirty |= configurations != _configurations;
        _configurations = configurations;
        ApplyWaitingValues();
    }

    /// <summary>
    /// Writes into the shared repeaterData, and only in the town. HasReceivedBackendValues turns
    /// true here and not on arrival, so the controller's dialog waits until the values are in use.
    /// </summary>
    void ApplyWaitingValues()
    {
        if (!_isDirty || !isInTown)
            return;
        repeaterData.SetBaseCollectTime(TimeSpan.FromSeconds(_configurations.collectTime));
        repeaterData.SetRewardAmount(0, _configurations.rewardAmount);
        repeater?.InvokeOnBaseTimeOrRewardDataUpdated();
        (HasReceivedBackendValues, _isDirty) = (true, false);
    }
}
