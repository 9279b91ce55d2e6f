/*
 * Holds the state of one tier and passes it on to its counter and its two reward tiles. Setup
 * fills the row from the rewards, and SetPoints then moves it along as points come in. Both end in
 * TransitionToState, the one place where the state changes and the children are told.
 */
namespace Gildenrow;

/// <summary>One tier: the free tile, the premium tile and the counter between them.</summary>
public sealed class SeasonPassMilestoneDisplay : Component
{
    ChallengeGoalRewardDisplay _freeRewardDisplay = null!, _premiumRewardDisplay = null!;
    MilestoneCounterDisplay _counterDisplay = null!;

    public ChallengeGoalRewardDisplay FreeRewardDisplay => _freeRewardDisplay;
    public ChallengeGoalRewardDisplay PremiumRewardDisplay => _premiumRewardDisplay;
    public MilestoneCounterDisplay CounterDisplay => _counterDisplay;
    public MilestoneDisplayState state { get; private set; }

    /// <summary>Counted from 1.</summary>
    public int Tier { get; private set; }
    public int pointsEarned { get; private set; }
    public int PointsRequired { get; private set; }
    public bool IsActiveTier { get; private set; }
    /// <summary>
    /// A tier that costs 0 counts as earned with 0 points.
    /// </summary>
    public bool IsEarned => pointsEarned >= PointsRequired;

    static Sprite? SeasonIcon => DataManager.instance.coreConfigurationData.artConfigurationData.seasonPassPointsIcon;

    /// <summary>
    /// The cost comes from the free reward alone; the premium tile shares it.
    /// </summary>
    public void Setup(ChallengeProgressBarReward free, ChallengeProgressBarReward premium, int points, int tier)
    {
        _freeRewardDisplay.Setup(free, tier);
        _premiumRewardDisplay.Setup(premium, tier);
        (pointsEarned, PointsRequired, Tier) = (points, free.RequiredPoints, tier);
        // IsActiveTier still holds what the last SetPoints gave. On a new row it is false, so an
        // unearned tier starts as Future until SetPoints is called.
        TransitionToState(IsEarned ? MilestoneDisplayState.Earned
            : IsActiveTier ? MilestoneDisplayState.Next : MilestoneDisplayState.Future);
    }

    public void SetPoints(int points, bool isActiveMilestone)
    {
        (pointsEarned, IsActiveTier) = (points, isActiveMilestone);
        // An earned row stays earned here even if the points drop, and PlayAttract doesn't run
        // twice. Only Setup can take the state back.
        if (state == MilestoneDisplayState.Earned)
            return;
        TransitionToState(IsEarned ? MilestoneDisplayState.Earned : MilestoneDisplayState.Next);
        if (IsEarned)
            _counterDisplay.PlayAttract();
    }

    public void PlayCollectFlash() => _counterDisplay.FlashIcon();

    /// <summary>
    /// Reads pointsEarned, PointsRequired and Tier, so callers set these first.
    /// </summary>
    void TransitionToState(MilestoneDisplayState next)
    {
        state = next;
        if (next == MilestoneDisplayState.Earned)
            _counterDisplay.UpdateEarnedDisplay(SeasonIcon);
        else if (next == MilestoneDisplayState.Next)
            _counterDisplay.UpdateActiveDisplay(pointsEarned, PointsRequired, SeasonIcon);
        else
            _counterDisplay.UpdateFutureDisplay(Tier);
        _freeRewardDisplay.SetEarned(next == MilestoneDisplayState.Earned);
        _premiumRewardDisplay.SetEarned(next == MilestoneDisplayState.Earned);
    }
}
