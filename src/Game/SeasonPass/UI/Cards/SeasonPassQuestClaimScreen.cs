/*
 * Shows a completed card for each finished task and the sum of their season pass points. Setup
 * fills the screen, and one tap on the button claims the tasks, tells the opener through its
 * callback and fades the screen out. The screen is switched off afterwards, not destroyed.
 */
namespace Gildenrow;

/// <summary>Lies over the tasks when the dialog opens with finished ones, and claims them all with one button.</summary>
public sealed class SeasonPassQuestClaimScreen : Component
{
    const float FadeSeconds = 0.25f;

    Template _goalCardTemplate = null!;
    SceneObject _goalContainer = null!;
    ScrollView _scrollRect = null!;
    SeasonPassLootablePoints _lootablePoints = null!;
    Text _pointsEarnedText = null!;
    Button _claimButton = null!;
    UISimpleGradient _backgroundGradient = null!;
    /// <summary>
    /// With 3, three cards stay in the middle and a fourth makes the row scroll.
    /// </summary>
    int numberItemsToBeScrollable = 3;
    Action? _onScreenClosed;

    public void Setup(List<ChallengeGoalEntry> completedGoals, Action onScreenClosed)
    {
        _onScreenClosed = onScreenClosed;
        SetupAsScrollable(completedGoals.Count > numberItemsToBeScrollable);
        foreach (var (type, goal) in completedGoals)
        {
            var card = Stage.Create<GoalCard>(_goalCardTemplate, _goalContainer);
            card.Initialize(type, goal);
            // Needs the task that Initialize stored, and overrides the progress that it drew.
            card.SetProgressComplete();
        }
        // Each reward is rounded before the sum, so 2.5 and 2.5 give 4: halves go to the even
        // number. Other kinds of reward are left out.
        _pointsEarnedText.text = completedGoals.SelectMany(entry => entry.goal.GoalData.Rewards)
            .Where(reward => reward.rewardType == RewardType.SeasonPassPoints).Sum(reward => (int)Math.Round(reward.count))
            .ToString(Constants.AmericanLocale);
        _lootablePoints.sceneObject.SetActive(true);
    }

    public void SetupGradient(string colour1, string colour2) =>
        _backgroundGradient.SetColors(SeasonPassUtility.GetColor(colour1), SeasonPassUtility.GetColor(colour2));

    public void HandleClaimTapped()
    {
        UISounds.Play(sounds => sounds.closeMenu);
        // Switched off before the claim, so a second tap can't start another.
        _claimButton.interactable = false;
        SeasonPassController.instance.ClaimUnclaimedTasks();
        _lootablePoints.HideUnlessFlying();
        _onScreenClosed?.Invoke();
        var group = Get<OpacityGroup>()!;
        // The screen is still there while it fades, but no longer takes taps.
        group.takesTaps = false;
        Tween.Fade(group, 0, FadeSeconds).OnDone(() => sceneObject.SetActive(false));
    }

    // A short row stands in the middle, a long one begins at the left.
    void SetupAsScrollable(bool isScrollable)
    {
        _scrollRect.enabled = isScrollable;
        if (!isScrollable)
            return;
        var row = _goalContainer.placement;
        // Holds the row by the middle of its left edge, so it grows to the right as cards are
        // added.
        row.anchorMin = row.anchorMax = row.pivot = new(0, 0.5f);
        row.position = default;
        _goalContainer.Get<HorizontalGroup>()!.padding = [20, 0, 20, 0];
    }
}
