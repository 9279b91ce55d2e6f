/*
 * Draws cards for one thing out of the groups that its flags include. GenerateReward gathers the
 * candidates of each group through GetAvailableCards, picks one by weight and keeps the resulting
 * item in _lastGeneratedReward. GetCardType, displayName and the inherited RewardPlayer read that
 * field, so GenerateReward has to run first, and RewardPlayer empties it again.
 */
namespace Gildenrow;

/// <summary>
/// Cards for something that the player owns. The lower its level compared with others of its kind, the likelier it is drawn.
/// </summary>
public class RandomCardCrateItemData : RandomCrateItemData<CardCrateItemData>, ICardCrateItem
{
    bool _includeBusinessCards;
    bool _includeCharacterCards;
    bool _includeCharacterCostumeCards;
    bool _includeRepeaterCards;
    bool _includeRepeaterCostumeCards;

    public bool includeBusinessCards => _includeBusinessCards;
    public bool includeCharacterCards => _includeCharacterCards;
    public bool includeCharacterCostumeCards => _includeCharacterCostumeCards;
    public bool includeRepeaterCards => _includeRepeaterCards;
    public bool includeRepeaterCostumeCards => _includeRepeaterCostumeCards;
    /// <summary>
    /// Empty before a draw, where GetCardType throws.
    /// </summary>
    public string displayName => _lastGeneratedReward?.asset?.GetDisplayName() ?? "";

    public override CrateContentType GetCrateContentType() => CrateContentType.Card;
    public override bool CanReward(UserData.Content contentMode) => true;

    public string GetCardType() => _lastGeneratedReward?.GetCardType()
        ?? throw new InvalidOperationException(
            "Tried getting card type of random card before generating reward or after rewarding player!");

    public override CrateItemDataBase? GenerateReward()
    {
        var candidates = new List<KeyValuePair<IProgressData, double>>();
        // Each group is weighed against its own mean before all go into one pool, so high levels
        // among businesses don't sway the weights of characters.
        foreach (var group in IncludedGroups())
            candidates.AddRange(GetAvailableCards(rarity, group));
        // Min below throws on an empty list.
        if (candidates.Count == 0)
            return null;

        // Weights may be negative; they are shifted so that the lowest is 0.
        var shift = -Math.Min(0, candidates.Min(candidate => candidate.Value));
        // Weights of -2, 1 and 3 get a shift of 2 and go in as 0, 3 and 5; without a negative one
        // the shift is 0.
        if (WeightedPick.From(candidates, candidate => candidate.Value + shift) is not { Key: { } data })
            return null;
        _lastGeneratedReward = WithSameQuantity(new CardCrateItemData());
        _lastGeneratedReward.asset = data;
        return _lastGeneratedReward;
    }

    /// <summary>The group's members of this rarity, each weighted by how its level compares with the group's mean.</summary>
    public List<KeyValuePair<IProgressData, double>> GetAvailableCards(ItemRarity rarity, IEnumerable<IUpgradeable> upgradeables)
    {
        var group = upgradeables.ToList();
        // Average would throw on an empty group. The weighting goes by the item's own rarity, the
        // filter below by the parameter; GenerateReward passes the same for both.
        if (group.Count == 0 || DataManager.instance.coreConfigurationData.GetRandomCardWeighting(this.rarity) is not { } weighting)
            return [];
        // The mean covers members of all rarities, as the filter comes after it.
        var mean = (float)group.Average(member => member.GetUpgradeLevel());
        return group.Where(member => member.GetRarity() == rarity && member.GetDataAsset() != null)
            .Select(member => KeyValuePair.Create(member.GetDataAsset()!, (double)weighting.WeightOf(member.GetUpgradeLevel(), mean)))
            .ToList();
    }

    IEnumerable<IEnumerable<IUpgradeable>> IncludedGroups()
    {
        // Without a user there are no groups, and GenerateReward gives null.
        if (UserData.current?.currentUserDataProgress is not { } progress)
            yield break;
        if (_includeBusinessCards)
            yield return progress.businesses.Where(business => business.purchased);
        if (_includeCharacterCards)
            yield return progress.characters;
        if (_includeRepeaterCards)
            yield return progress.repeaters;
        if (_includeCharacterCostumeCards)
            yield return UserDataService.instance.GetCostumesThatCanReceiveCards(UpgradeableType.Character).OfType<Costume>();
        if (_includeRepeaterCostumeCards)
            yield return UserDataService.instance.GetCostumesThatCanReceiveCards(UpgradeableType.Repeater).OfType<Costume>();
    }
}
