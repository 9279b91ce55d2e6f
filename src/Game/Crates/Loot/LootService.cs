namespace Gildenrow;

/// <summary>A place on the map that shows rewards one after the other.</summary>
public interface ILootSequenceOwner
{
    string GetSourceForVantryEvent();
    string GetSubSourceForVantryEvent();
    string GetItemTypeForVantryEvent();
    string GetItemNameForVantryCurrencyEvent();
    string GetItemNameForVantryCardEvent();
    void PlayLootSequence(BreakpointSequenceData breakpointSequenceData);
    SceneObject? GetLootRewardParent();
    void InterruptBreakpointSequence();
}

/// <summary>One reward on its way; it was granted when this was made.</summary>
public class BreakpointSequenceData(ILootSequenceOwner owner, double modifier, CrateItemDataBase? crateReward,
    BreakpointSequenceData.RewardQueueType rewardQueuePosition)
{
    public enum RewardQueueType { None = -1, Single, Start, Middle, End }

    Action? _onFinished;

    public ILootSequenceOwner owner { get; } = owner;
    public double modifier { get; } = modifier;
    public CrateItemDataBase? crateReward { get; } = crateReward;
    public RewardQueueType rewardQueuePosition { get; } = rewardQueuePosition;
    public double rewardAmount => crateReward?.generatedQuantity ?? 0;
    public bool rewardIsIdleCurrency => crateReward?.GetCrateContentType() == CrateContentType.Cash;
    public List<SceneObject> sceneObjects { get; } = [];

    public void PlaySequence(Action onFinished)
    {
        _onFinished = onFinished;
        owner.PlayLootSequence(this);
    }

    public void InvokeOnFinished() => _onFinished?.Invoke();

    public void AddSceneObject(SceneObject sceneObject)
    {
        if (!sceneObjects.Contains(sceneObject))
            sceneObjects.Add(sceneObject);
    }
}

/// <summary>The badge of a reward; the map's panels carry it.</summary>
public abstract class BreakpointRewardBase : Component
{
    [Seam("stays where it is")]
    public void Setup(BreakpointSequenceData sequence) { }
}

/// <summary>Grants the rewards of milestones and repeaters and has their owners show them in turn.</summary>
public class LootService : ServiceBase
{
    public static LootService instance => InScene<LootService>.instance;

    [Seam("grants the rewards, shows nothing")]
    public void PlayBreakpointSequence(ILootSequenceOwner owner, IEnumerable<CrateItemDataBase?> items, int breakpointLevel,
        double breakpointModifier, bool isMaxCustomerBonus)
    {
        foreach (var item in items.OfType<CrateItemDataBase>())
            item.RewardPlayer(item.GenerateRewardItemQuantity(), owner.GetSourceForVantryEvent(), owner.GetSubSourceForVantryEvent(),
                owner.GetItemTypeForVantryEvent(), owner.GetItemNameForVantryCurrencyEvent(), breakpointLevel);
    }

    public void PlayLootSequence(ILootSequenceOwner owner, IEnumerable<CrateItemDataBase?> items, bool isMaxCustomerBonus) =>
        PlayBreakpointSequence(owner, items, 1, 1, isMaxCustomerBonus);

    [Seam("shows nothing")]
    public void PlayBreakpointMaxCustomerSequence(ILootSequenceOwner owner, int breakpointLevel, double breakpointModifier, bool isMaxCustomerBonus) { }

    [Seam("none waits")]
    public int GetBreakpointSequenceCount() => 0;

    [Seam("none plays")]
    public void InterruptBreakpointSequences() { }

    [Seam("none plays")]
    public void ClearExistingSequences() { }
}
