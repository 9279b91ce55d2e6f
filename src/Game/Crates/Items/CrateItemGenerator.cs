/*
 * Builds a crate item from a Reward, with its quantity already rolled. GenerateItem leaves the
 * choice of class to Make, which looks the data up by the reward's ID and hands it to Create
 * through a callback. Create names the item, turns the count into an equation and only then
 * attaches the data. Unlocks and avatars that can't be found give null, while types without an
 * item throw.
 */
using System.Globalization;

namespace Gildenrow;

/// <summary>Makes reward items of the server's rewards.</summary>
public class CrateItemGenerator(IProgressDataManager progressDataManager)
{
    public CrateItemGenerator() : this(new RuntimeProgressDataLookup())
    {
    }

    /// <summary>Nothing when the reward names something that doesn't exist here.</summary>
    public CrateItemDataBase? GenerateItem(Reward reward)
    {
        var item = Make(reward);
        item?.GenerateRewardItemQuantity();
        return item;
    }

    /// <summary>
    /// An unlock whose lookup fails misses its guarded case and lands in the shared one that gives
    /// null. Cards and shards have no such guard: they are made even when nothing is found, with a
    /// null asset or shardData, so callers must check. None and Business reach the throw.
    /// </summary>
    CrateItemDataBase? Make(Reward reward) => reward.rewardType switch
    {
        RewardType.Character when Find<CharacterData>(UpgradeableType.Character, reward) is { } data =>
            Create<CharacterCrateItemData>(reward, item => item.characterData = data),
        RewardType.Repeater when Find<RepeaterData>(UpgradeableType.Repeater, reward) is { } data =>
            Create<RepeaterCrateItemData>(reward, item => item.repeaterData = data),
        RewardType.Costume when Find<CostumeData>(UpgradeableType.Costume, reward) is { } data =>
            Create<CostumeCrateItemData>(reward, item => item.costumeData = data),
        RewardType.Avatar when AvatarService.instance.GetAvatarForReward(reward.dataId) is { } data =>
            Create<AvatarCrateItemData>(reward, item => item.avatarData = data),
        RewardType.Character or RewardType.Repeater or RewardType.Costume or RewardType.Avatar => null,
        RewardType.Card => Create<CardCrateItemData>(reward, item => item.asset = FindCardData(reward)),
        RewardType.Shard => Create<AbstractCharacterUnlockShardCrateItemData>(reward, item =>
            item.shardData = progressDataManager.GetShardData().Find(shard => shard?.GetDataName() == reward.dataId)),
        RewardType.SoftCurrency => Create<SoftCurrencyCrateItemData>(reward),
        RewardType.HardCurrency => Create<HardCurrencyCrateItemData>(reward),
        RewardType.IdleCurrency => Create<IdleCurrencyCrateItemData>(reward),
        RewardType.SeasonPassPoints => Create<SeasonPassPointCrateItemData>(reward),
        _ => throw new NotImplementedException($"No item for rewards of type {reward.rewardType}"),
    };

    /// <summary>
    /// Runs inside Create's callback, so a card type without a case throws while the item is being
    /// made. Business has cards here although a Business reward has no item of its own in Make.
    /// </summary>
    IProgressData? FindCardData(Reward reward) => reward.cardType switch
    {
        CardType.Character => progressDataManager.GetData<CharacterData>(UpgradeableType.Character, reward.dataId, reward.contentMode),
        CardType.Repeater => progressDataManager.GetData<RepeaterData>(UpgradeableType.Repeater, reward.dataId, reward.contentMode),
        CardType.Costume => progressDataManager.GetData<CostumeData>(UpgradeableType.Costume, reward.dataId, reward.contentMode),
        CardType.Business => progressDataManager.GetData<BusinessData>(UpgradeableType.Business, reward.dataId, reward.contentMode),
        _ => throw new NotImplementedException($"No item for cards of type {reward.cardType}"),
    };

    T? Find<T>(UpgradeableType type, Reward reward) where T : class, IProgressData =>
        progressDataManager.GetDataFromDataName<T>(type, reward.dataId, reward.contentMode);

    static T Create<T>(Reward reward, Action<T>? assign = null) where T : CrateItemDataBase, new()
    {
        var label = string.Create(CultureInfo.InvariantCulture, $"{reward.rewardType}_{reward.dataId}_{reward.count}x");
        var item = new T { name = "GeneratedCrateItem_" + label };
        // The count is written with two decimals and a point in any culture: 12.5 becomes 12.50,
        // and 0.004 becomes 0.00. Large counts get no exponent.
        var quantity = EconomyEquation.Create("GeneratedCrateItemEquation_" + label,
            reward.count.ToString("F2", CultureInfo.InvariantCulture));
        item.SetRewardQuantityEquations(quantity, quantity);
        assign?.Invoke(item);
        return item;
    }
}
