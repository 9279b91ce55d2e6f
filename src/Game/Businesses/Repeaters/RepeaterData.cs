namespace Gildenrow;

/// <summary>The authored data of a repeater: a character that brings a reward at fixed intervals.</summary>
public class RepeaterData : AbstractCharacterData
{
    SerializableTimeSpan _baseCollectTime;
    List<RepeaterUpgradePerk> _upgradeBonuses = [];

    public TimeSpan baseCollectTime => _baseCollectTime;
    public override IReadOnlyList<IUpgradePerk> upgradeBonuses => _upgradeBonuses;

    public override UpgradeableType GetAssociatedUpgradeableType() => UpgradeableType.Repeater;

    public double GetTimerReductionMultiplier(int level) => GetUpgradePerkMultiplier(UpgradePerkType.TimerReduction, level);

    // A subscription's settings may change the collect time and the reward, until this asset is loaded again.

    public void SetBaseCollectTime(TimeSpan time) => _baseCollectTime = time;

    public void SetRewardAmount(int index, int amount)
    {
        if (index < 0 || index >= _upgradeBonuses.Count)
            Log.Warning("index does not exist");
        else if (_upgradeBonuses[index].reward is { } reward)
            reward.SetRewardQuantityEquations(amount, amount);
        else
            Log.Warning("Reward is missing from UpgradeBonuses");
    }

    public override IEnumerator PreloadRoutine(Action<AbstractCharacterData>? onPreloadDone = null)
    {
        foreach (var costume in allCostumeDataReferences)
            if (costume.IsAssetPathAssigned)
                yield return costume.LoadAsyncRoutine();
        onPreloadDone?.Invoke(this);
    }
}

/// <summary>What a repeater brings at one level. Only the speed of all levels adds up.</summary>
public class RepeaterUpgradePerk : IUpgradePerk
{
    AssetReferenceCrateItemDataBase _reward = new();
    float _speedMultiplier = 1;

    public CrateItemDataBase? reward => _reward.asset;
    public float speedMultiplier => _speedMultiplier;

    public virtual void Add(IUpgradePerk other) => _speedMultiplier += ((RepeaterUpgradePerk)other)._speedMultiplier - 1;
    public virtual void ClampToMinimumAdditiveValues() => _speedMultiplier = Math.Max(_speedMultiplier, 1);
    public virtual bool HasUpgradePerk(UpgradePerkType type) => type == UpgradePerkType.Reward || GetMultiplier(type) > 1;
    public virtual double GetMultiplier(UpgradePerkType type) => type == UpgradePerkType.TimerReduction ? _speedMultiplier : 1;
    public virtual CrateItemDataBase? GetReward() => reward;
}
