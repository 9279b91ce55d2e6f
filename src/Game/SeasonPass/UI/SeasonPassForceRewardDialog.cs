/*
 * Shows unclaimed rewards as merged cards and grants them when the player collects or closes.
 * Setup turns the ids into rewards and has to run before RewardPlayer, which works from the list
 * that it fills. Merging serves the display; granting goes through the rewards one by one.
 */
namespace Gildenrow;

/// <summary>Hands over what an ended pass still owes. The back key collects too.</summary>
public sealed class SeasonPassForceRewardDialog : DialogBase
{
    const int CardsPerRow = 3;

    readonly SeasonPassRewarder _seasonPassRewarder = new();
    readonly List<ChallengeProgressBarReward> _unclaimedRewards = [];
    SeasonPassDress _dress = null!;
    Text _descriptionText = null!;
    ScrollView _rewardsScrollView = null!;
    CardGroupRenderer _cardGroupRenderer = null!;
    Template _amountTemplate = null!;

    /// <summary>The least and the greatest height of the reward list.</summary>
    float _minSize = 450, _maxSize = 940;

    public bool isCollected { get; private set; }

    public void Setup(SeasonPassChallengeSettings settings, List<string> rewardIds)
    {
        _dress.Wear(settings);
        _descriptionText.text = _dress.texts.unclaimedRewardsText;
        List<ChallengeProgressBarReward> tiers = [.. settings.Track(RewardSettingType.Free), .. settings.Track(RewardSettingType.Paid)];
        OrderedDictionary<string, (CrateItemDataBase item, double quantity)> merged = [];
        foreach (var id in rewardIds)
        {
            // Ids found on neither track and rewards that yield no item are left out of both the
            // display and the grant.
            if (tiers.Find(tier => tier.Id == id) is not { } reward
                || _seasonPassRewarder.GenerateCrateReward(reward, out _) is not { } item)
                continue;
            _unclaimedRewards.Add(reward);
            // Items of the same id share a card: amounts of 5 and 10 make one card of 15. An id
            // not met before starts from 0.
            merged[item.GetRewardId()] = (item, merged.GetValueOrDefault(item.GetRewardId()).quantity + item.generatedQuantity);
        }
        // The kept item still carries its own amount alone, so the sum is written back before
        // rendering.
        foreach (var (item, quantity) in merged.Values)
            item.generatedQuantity = quantity;
        _cardGroupRenderer.Render(merged.Values.Select(card => card.item), UserData.current!.permanentUserDataProgress!);

        // Only the cards of currencies tell their amount themselves.
        foreach (var (card, (item, quantity)) in _rewardsScrollView.content.sceneObject.children.Zip(merged.Values))
            if (item is CardCrateItemData or ShardCrateItemData)
            {
                card.Get<UpgradableCardDisplay>()?.HideKind();
                Stage.Create<Text>(_amountTemplate, card).text = "x" + quantity.ToString(Constants.AmericanLocale);
            }

        // With the default sizes, four cards take two rows, 900 high, and fit; seven take three,
        // 1350, so the list stops at 940 and scrolls. The cast keeps a partly filled row from
        // being lost in whole-number division.
        var height = MathF.Ceiling((float)merged.Count / CardsPerRow) * _minSize;
        _rewardsScrollView.placement.SetHeight(Math.Min(_maxSize, height));
        _rewardsScrollView.enabled = height > _maxSize;
    }

    public void RewardPlayer()
    {
        if (isCollected)
            return;
        // Set before granting, so that a second press grants nothing.
        isCollected = true;
        var shows = _unclaimedRewards.ConvertAll(_seasonPassRewarder.Grant);

        // Closed first: the presentations play on the map, which the dialog hides.
        Close();
        foreach (var show in shows)
            show?.Play(null);
    }

    public override void HandleCloseButtonPress() => RewardPlayer();
}
