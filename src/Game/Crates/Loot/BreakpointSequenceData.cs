/*
 * Describes one step in a row of rewards and the place that plays it. The rewarding constructor
 * fixes the amount and grants it at once, and for a currency it also adds a negative offset that
 * holds the gain back from the display. PlaySequence hands the step to its owner, and a badge or
 * an explosion then carries it. Landing or interrupting clears the offset, so the reward itself
 * does not depend on the animation.
 */
namespace Gildenrow;

/// <summary>A place on the map that shows rewards one after the other.</summary>
public interface ILootSequenceOwner
{
    /// <summary>False once the place has been cleared away, as when the map is left.</summary>
    bool canShowLoot => true;

    string GetSourceForVantryEvent();
    string GetSubSourceForVantryEvent();
    string GetItemTypeForVantryEvent();
    string GetItemNameForVantryCurrencyEvent();
    string GetItemNameForVantryCardEvent();
    void PlayLootSequence(BreakpointSequenceData breakpointSequenceData);
    SceneObject? GetLootRewardParent();
    void InterruptBreakpointSequence();
}

/// <summary>One reward on its way to the HUD. The constructor grants it; the HUD shows a currency only when it has landed.</summary>
public sealed class BreakpointSequenceData
{
    public enum RewardQueueType { None = -1, Single, Start, Middle, End }

    readonly List<SceneObject> _sceneObjects = [];
    readonly double _rewardAmount;
    /// <summary>
    /// Anything but NO_GROUP_ID means that an offset is still held and has to be cleared.
    /// </summary>
    int _currencyOffsetGroupId = CurrencyOffset.NO_GROUP_ID;
    Action? _onFinished;

    /// <summary>A step without a reward: only the capsule plays.</summary>
    public BreakpointSequenceData(ILootSequenceOwner owner, RewardQueueType rewardQueuePosition) =>
        (this.owner, this.rewardQueuePosition, modifier) = (owner, rewardQueuePosition, 1);

    public BreakpointSequenceData(ILootSequenceOwner owner, double modifier, CrateItemDataBase crateReward, int itemAmount,
        RewardQueueType rewardQueuePosition)
    {
        (this.owner, this.modifier, this.crateReward, this.rewardQueuePosition) = (owner, modifier, crateReward, rewardQueuePosition);
        // Must come before Give, which grants this amount and uses the same figure for the offset.
        _rewardAmount = crateReward.GenerateRewardItemQuantity();
        Give(crateReward, itemAmount);
    }

    public ILootSequenceOwner owner { get; }
    public double modifier { get; }
    public CrateItemDataBase? crateReward { get; }
    public RewardQueueType rewardQueuePosition { get; }
    public BreakpointRewardBase? rewardObject { get; set; }
    public LootExplosion? explosion { get; set; }

    public bool rewardIsIdleCurrency => crateReward?.GetCrateContentType() == CrateContentType.Cash;
    /// <summary>
    /// Idle currency reads the item's generatedQuantity at each call; other rewards keep the amount
    /// fixed in the constructor.
    /// </summary>
    public double rewardAmount => rewardIsIdleCurrency ? crateReward!.generatedQuantity : _rewardAmount;

    void Give(CrateItemDataBase item, int itemAmount)
    {
        var source = owner.GetSourceForVantryEvent();
        switch (item.GetCrateContentType())
        {
            // Stands first and tests the class, so a currency item ends up here whatever its
            // content type is.
            case var _ when item is CurrencyCrateItemData:
                var service = UserDataService.instance;
                // Only hard currency from a subscription names its sub-source; other currency
                // sends an empty one.
                var subSource = item is HardCurrencyCrateItemData && source == "Subscription" ? owner.GetSubSourceForVantryEvent() : "";
                service.AddCurrency(item.GetCurrencyType(), _rewardAmount,
                    new(source, subSource, owner.GetItemTypeForVantryEvent(), owner.GetItemNameForVantryCurrencyEvent(), itemAmount));
                // A grant of 50 adds an offset of -50, which cancels the gain on the HUD until the
                // group is cleared.
                _currencyOffsetGroupId = service.AddCurrencyOffset(item.GetCurrencyType(), -_rewardAmount);
                break;
            // The exception leaves the constructor, so no step with such a reward comes into
            // being.
            case CrateContentType.Character or CrateContentType.Costume:
                throw new NotImplementedException("Nobody moves in by a milestone");
            case CrateContentType.Card:
                // A card reports its own display name as sub-source, where other items use the one
                // of the owner.
                item.RewardPlayer(_rewardAmount, source, item.GetProgressData()?.GetDisplayName() ?? item.GetRewardName(),
                    owner.GetItemTypeForVantryEvent(), owner.GetItemNameForVantryCardEvent(), itemAmount);
                break;
            default:
                item.RewardPlayer(_rewardAmount, source, owner.GetSubSourceForVantryEvent(), itemAmount: itemAmount);
                break;
        }
    }

    public void PlaySequence(Action onFinished)
    {
        // Stored before the call, so it is in place even if the owner finishes the step at once.
        _onFinished = onFinished;
        owner.PlayLootSequence(this);
    }

    public void InvokeOnFinished() => _onFinished?.Invoke();

    public void AddSceneObject(SceneObject sceneObject)
    {
        if (!_sceneObjects.Contains(sceneObject))
            _sceneObjects.Add(sceneObject);
    }

    public void ClearAnyOffsets()
    {
        if (_currencyOffsetGroupId != CurrencyOffset.NO_GROUP_ID)
            UserDataService.instance.ClearCurrencyOffset(_currencyOffsetGroupId);
        // Forgetting the id makes further calls harmless, which matters because the badge, the
        // explosion and InterruptSequence can all end up here.
        _currencyOffsetGroupId = CurrencyOffset.NO_GROUP_ID;
    }

    /// <summary>
    /// The explosion runs this when its burst is over, while loot may still be flying. The offset
    /// has to wait for the last item and has its own callback below.
    /// </summary>
    public Action GetExplosionCompleteListener() => () => LootService.current?.RemoveBreakpointSequenceData(this);
    public Action GetAllLootCollectedAction() => ClearAnyOffsets;

    /// <summary>Ends the step at once: removes its objects, lands its loot and clears its offsets.</summary>
    public void InterruptSequence()
    {
        // The badge releases its step here and so clears the offset already; the call at the end
        // covers a step that has neither badge nor explosion.
        rewardObject?.InterruptSequence();
        rewardObject = null;
        foreach (var thing in _sceneObjects)
            if (thing.isAlive)
                thing.Destroy();
        _sceneObjects.Clear();
        // Lands the loot and runs the callbacks that are still waiting, among them the one that
        // clears the offset.
        explosion?.RecycleItemsNow();
        explosion = null;
        ClearAnyOffsets();
    }
}
