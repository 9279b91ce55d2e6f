/*
 * Spreads the player's season points over the tiers and shows them as rows and as a slider. Setup
 * builds the rows and must come first; HandlePointsChanged then repeats the spreading, updates the
 * rows and moves the slider. The rows, both reward lists and _milestonePoints share one index,
 * counted from 0. Tiers that fill up on the way are reported through SendNewMilestoneEvents.
 */
namespace Gildenrow;

/// <summary>The track: a row a tier, and the slider that fills from one row to the next.</summary>
public sealed class SeasonPassProgressBar : Component
{
    const int StepsPerTier = 100;
    const float SecondsToFill = 0.5f;

    readonly List<SeasonPassMilestoneDisplay> _milestoneDisplays = [];
    Slider _progressSlider = null!;
    Placement _filling = null!;
    Template _displayTemplate = null!;
    SceneObject _challengeGoalDisplayParent = null!;
    List<ChallengeProgressBarReward> _freeRewards = [], _premiumRewards = [];
    MilestonePoints[] _milestonePoints = [];

    /// <summary>Raised with the index of a tier that is full for the first time in this pass; never for the first tier.</summary>
    public static event Action<int>? OnTierReached;

    /// <summary>
    /// Each call adds rows and another slider handler, so a bar is set up once.
    /// </summary>
    public void Setup(List<ChallengeProgressBarReward> free, List<ChallengeProgressBarReward> premium)
    {
        (_freeRewards, _premiumRewards) = (free, premium);
        _milestonePoints = [.. free.Select(tier => new MilestonePoints(0, tier.RequiredPoints))];
        // May raise OnTierReached before any row exists; GetMilestoneDisplay gives a listener null
        // at that moment.
        DistributePoints();
        // The slider covers the gaps between rows: three tiers have two gaps, so the maximum is
        // 200.
        _progressSlider.max = StepsPerTier * Math.Max(0, free.Count - 1);
        // The anchor runs from 1 down to 0 as the slider fills: 125 of 200 steps gives 1 - 0.625 =
        // 0.375.
        _progressSlider.onChanged += steps => _filling.anchorMin = new(0, 1 - steps / _progressSlider.max);
        _progressSlider.value = CurrentSliderValue();
        foreach (var _ in free)
            _milestoneDisplays.Add(Stage.Create<SeasonPassMilestoneDisplay>(_displayTemplate, _challengeGoalDisplayParent));
        ReSetupMilestoneDisplay();
        if (!SeasonPassUtility.HasPremiumPass())
            SeasonPassEvents.OnPremiumStatusChange += HandlePremiumStatusChange;
    }

    /// <summary>
    /// The event is static and would keep a destroyed bar alive. Removing a handler that isn't
    /// attached does nothing.
    /// </summary>
    protected override void OnDestroyed() => SeasonPassEvents.OnPremiumStatusChange -= HandlePremiumStatusChange;

    public void HandlePointsChanged()
    {
        DistributePoints();
        UpdateDisplayedPoints();
        // The older tween is stopped and the new one starts where the slider stands, so quick
        // gains neither jump nor compete.
        Tween.Stop(_progressSlider);
        Tween.Value(_progressSlider.value, CurrentSliderValue(), SecondsToFill, steps => _progressSlider.value = steps, _progressSlider);
    }

    public void ReSetupMilestoneDisplay()
    {
        foreach (var (i, row) in _milestoneDisplays.Index())
            row.Setup(_freeRewards[i], _premiumRewards[i], _milestonePoints[i].CurrentPoints, i + 1);
        // Row.Setup alone doesn't know which tier is active; this step tells it.
        UpdateDisplayedPoints();
    }

    /// <summary>
    /// An index out of range gives null, as does the -1 from GetActiveMilestone when every tier is
    /// full; that method then takes the last row.
    /// </summary>
    public SeasonPassMilestoneDisplay? GetMilestoneDisplay(int index, bool isLastReward) =>
        isLastReward ? _milestoneDisplays.LastOrDefault() : _milestoneDisplays.ElementAtOrDefault(index);

    public ChallengeGoalRewardDisplay? GetGoalRewardDisplay(int index, RewardSettingType track, bool isLastReward) => track switch
    {
        RewardSettingType.Free => GetMilestoneDisplay(index, isLastReward)?.FreeRewardDisplay,
        RewardSettingType.Paid => GetMilestoneDisplay(index, isLastReward)?.PremiumRewardDisplay,
        _ => null,
    };

    /// <summary>The row that is being filled, or the last.</summary>
    public SeasonPassMilestoneDisplay? GetActiveMilestone() =>
        GetMilestoneDisplay(Array.FindIndex(_milestonePoints, tier => !tier.isFull), false) ?? _milestoneDisplays.LastOrDefault();

    /// <summary>
    /// Starts again from the full total each time. With costs 0, 100 and 200, a total of 150 gives
    /// 0, 100 and 50, and the slider stands at 100 + 25 = 125.
    /// </summary>
    void DistributePoints()
    {
        var remaining = SeasonPassUtility.GetPoints();
        for (var i = 0; i < _milestonePoints.Length; i++)
        {
            var before = _milestonePoints[i];
            _milestonePoints[i] = before with { CurrentPoints = Math.Min(remaining, before.RequiredPoints) };
            remaining -= _milestonePoints[i].CurrentPoints;
            // Compares with the points before this pass, so a tier that stays full, or costs 0,
            // isn't announced.
            if (_milestonePoints[i].isFull && !before.isFull)
                SendNewMilestoneEvents(i);
        }
    }

    static void SendNewMilestoneEvents(int index)
    {
        // Setup starts every tier at 0 points, so tiers reached earlier fill up again. The stored
        // index keeps them silent: with 2 stored, only index 3 and above get through.
        if (SeasonPassUtility.GetCurrentMilestoneIndex() >= index)
            return;
        // Stored before the event is raised, so a listener that causes another pass doesn't get
        // the same tier again.
        SeasonPassUtility.SetCurrentMilestoneIndex(index);
        SeasonPassUtility.Report("seasonMilestoneComplete", (index + 1).ToString(Constants.AmericanLocale));
        OnTierReached?.Invoke(index);
    }

    // The gap above a row shows how full that row is. Halves round to even.
    float CurrentSliderValue() => _milestonePoints.Skip(1).Where(tier => tier.RequiredPoints > 0)
        .Sum(tier => (float)Math.Round((double)StepsPerTier * tier.CurrentPoints / tier.RequiredPoints));

    void UpdateDisplayedPoints()
    {
        foreach (var (i, row) in _milestoneDisplays.Index())
        {
            var tier = _milestonePoints[i];
            var isActive = !tier.isFull && (tier.CurrentPoints != 0 || i > 0 && _milestonePoints[i - 1].isFull);
            row.SetPoints(tier.CurrentPoints, isActive);
            // Rows after the active one aren't touched and keep the look that Setup gave them.
            if (isActive)
                return;
        }
    }

    void HandlePremiumStatusChange(bool isActive)
    {
        if (!isActive)
            return;
        SeasonPassEvents.OnPremiumStatusChange -= HandlePremiumStatusChange;
        ReSetupMilestoneDisplay();
    }
}
