/*
 * Offers rewards whose concrete item is only settled by a draw. GenerateReward in the derived
 * classes lists the candidates of the wanted rarity, and GenerateFrom picks one, puts it in a new
 * item and keeps that in _lastGeneratedReward. ID, name and icon are answered by that item, and
 * RewardPlayer hands the grant to it and clears the field. The order is therefore GenerateReward,
 * then any questions, then RewardPlayer once; asking for these outside it throws, while granting
 * outside it is logged and gives nothing.
 */
namespace Gildenrow;

/// <summary>A reward of a given kind and rarity whose concrete item is drawn when it is generated.</summary>
public abstract class RandomCrateItemData<TItem> : CrateItemDataBase where TItem : CrateItemDataBase, new()
{
    ItemRarity _rarity;

    /// <summary>
    /// Null until a draw succeeds and again after RewardPlayer. Derived classes that don't use
    /// GenerateFrom have to set it themselves, as RandomCardCrateItemData does.
    /// </summary>
    protected TItem? _lastGeneratedReward;

    public ItemRarity rarity => _rarity;

    public override ItemRarity GetRarity() => _rarity;
    public override string GetRewardId() => Pending("reward ID").GetRewardId();
    public override string GetRewardName() => Pending("reward name").GetRewardName();
    public override Sprite? GetRewardIcon() => Pending("reward icon").GetRewardIcon();

    public abstract override CrateItemDataBase? GenerateReward();

    /// <summary>Grants what it generated last, once.</summary>
    public override void RewardPlayer(double quantity, string source, string subsource, string itemType = "", string itemName = "",
        int itemAmount = 0, UserData.Content contentMode = UserData.Content.None)
    {
        if (_lastGeneratedReward is not { } pending)
        {
            Log.Error("Tried rewarding player without generating reward! Call GenerateReward() first!");
            return;
        }
        // Cleared before the grant, so that a second call, even one made during the grant or after
        // it threw, finds nothing to give.
        _lastGeneratedReward = null;
        pending.RewardPlayer(quantity, source, subsource, itemType, itemName, itemAmount, contentMode);
    }

    // Only the generated item can answer these.
    public override bool CanReward(UserData.Content contentMode) => throw new NotImplementedException();
    public override IRewardPresentation? GetEventRewardPresentation() => throw new NotImplementedException();
    public override IRewardPresentation? GetLoginRewardPresentation() => throw new NotImplementedException();
    public override IRewardPresentation? GetSeasonPassRewardPresentation() => throw new NotImplementedException();

    /// <summary>
    /// The wanted text only fills the message of the exception.
    /// </summary>
    protected TItem Pending(string wanted) =>
        _lastGeneratedReward ?? throw new InvalidOperationException($"Tried to get {wanted} before generating reward");

    /// <summary>
    /// An empty list gives null before Chance is asked. Otherwise the index has to lie between 0
    /// and one less than the count, so 3 candidates take 0, 1 or 2. The new item gets its quantity
    /// before assign attaches the data.
    /// </summary>
    protected TItem? GenerateFrom<TData>(IReadOnlyList<TData> candidates, Action<TItem, TData> assign)
    {
        if (candidates.Count == 0)
            return null;
        var item = WithSameQuantity(new TItem());
        assign(item, candidates[Chance.Below(candidates.Count)]);
        return _lastGeneratedReward = item;
    }
}

public class RandomCharacterCrateItemData : RandomCrateItemData<CharacterCrateItemData>
{
    public override CrateContentType GetCrateContentType() => CrateContentType.Character;
    public override CrateItemDataBase? GenerateReward() =>
        GenerateFrom(GetAvailableUnlocks(rarity), (item, data) => item.characterData = data);

    public List<CharacterData> GetAvailableUnlocks(ItemRarity rarity) => OfRarity(rarity).Where(data => data.CanUnlock()).ToList();
    public List<CharacterData> GetAvailableCards(ItemRarity rarity) => OfRarity(rarity).Where(data => data.IsUnlocked()).ToList();

    /// <summary>
    /// RandomRepeaterCrateItemData looks for repeaters in allCharacterDatas too; OfType keeps to
    /// the one kind and drops null entries.
    /// </summary>
    static IEnumerable<CharacterData> OfRarity(ItemRarity rarity) =>
        DataManager.instance.allCharacterDatas.OfType<CharacterData>().Where(data => data.rarity == rarity);
}

public class RandomRepeaterCrateItemData : RandomCrateItemData<RepeaterCrateItemData>
{
    public override CrateContentType GetCrateContentType() => CrateContentType.Repeater;

    public override CrateItemDataBase? GenerateReward()
    {
        // Null when no repeater of this rarity passes CanUnlock.
        var item = GenerateFrom(GetAvailableUnlocks(rarity), (item, data) => item.repeaterData = data);
        if (item == null)
            Log.Warning("No available rewards in " + nameof(RandomRepeaterCrateItemData));
        return item;
    }

    public List<RepeaterData> GetAvailableUnlocks(ItemRarity rarity) =>
        DataManager.instance.allCharacterDatas.OfType<RepeaterData>().Where(data => data.rarity == rarity && data.CanUnlock()).ToList();
}

public class RandomCostumeCrateItemData : RandomCrateItemData<CostumeCrateItemData>
{
    public override CrateContentType GetCrateContentType() => CrateContentType.Costume;
    public override CrateItemDataBase? GenerateReward() =>
        GenerateFrom(GetAvailableUnlocks(rarity), (item, data) => item.costumeData = data);

    public List<CostumeData> GetAvailableUnlocks(ItemRarity rarity) =>
        DataManager.instance.allCostumeDatas.OfType<CostumeData>().Where(data => data.rarity == rarity && data.CanUnlock()).ToList();
}

// Both draw from all costumes; they exist because authored crates name them by these classes.
public class RandomCharacterCostumeCrateItemData : RandomCostumeCrateItemData;

public class RandomRepeaterCostumeCrateItemData : RandomCostumeCrateItemData;

/// <summary>
/// Draws from the shards of ShardService and not from DataManager, and attaches the Shard itself,
/// which sets the item's shardData too.
/// </summary>
public abstract class RandomShardCrateItemData : RandomCrateItemData<ShardCrateItemData>
{
    public override CrateContentType GetCrateContentType() => CrateContentType.Shard;
    public override string GetDataName() => Pending("data name").GetDataName();

    public override CrateItemDataBase? GenerateReward()
    {
        // Progress is null without a current user and goes on to CanGiveShard like that.
        var item = GenerateFrom(GetAvailableShards(UserData.current?.currentUserDataProgress), (item, shard) => item.shard = shard);
        if (item == null)
            Log.Warning("No available rewards in " + nameof(RandomShardCrateItemData));
        return item;
    }

    /// <summary>
    /// Without a ShardService the list is empty, so GenerateReward warns and gives null.
    /// </summary>
    public List<Shard> GetAvailableShards(UserProgressData? userProgressData) =>
        (ServiceLocator.instance.GetService<ShardService>()?.shards ?? []).FindAll(shard => CanAward(shard.shardData, userProgressData));

    /// <summary>
    /// Derived classes narrow the choice here: they test the shard's kind and leave rarity and
    /// CanGiveShard to this method.
    /// </summary>
    public virtual bool CanAward(IShardData shardData, UserProgressData? userProgressData) =>
        shardData.GetRarity() == GetRarity() && shardData.CanGiveShard(userProgressData);
}

public class RandomTimeSkipShardCrateItemData : RandomShardCrateItemData
{
    /// <summary>
    /// The kind is tested first, so the base check runs for time-skip shards alone.
    /// </summary>
    public override bool CanAward(IShardData shardData, UserProgressData? userProgressData) =>
        shardData is ITimeSkipShardData && base.CanAward(shardData, userProgressData);
}

public class RandomAbstractCharacterUnlockShardCrateItemData : RandomShardCrateItemData
{
    public override bool CanAward(IShardData shardData, UserProgressData? userProgressData) =>
        shardData is IAbstractCharacterUnlockShardData && base.CanAward(shardData, userProgressData);
}
