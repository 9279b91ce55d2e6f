/*
 * Shows one goal as a card with progress and, once it can be claimed, as a claim button.
 * GoalDisplay calls Setup for a new goal, Refresh while the goal stays the same and Cleanup before
 * the next one. A press on the button opens the claim dialog, or first waits for a claim that is
 * already running. The lane may be without a goal, so the methods that can be called from outside
 * check for null.
 */
namespace Gildenrow;

/// <summary>One lane of the panel: the way to the goal, then the button that claims it.</summary>
public sealed class GoalDisplayItem : Component
{
    /// <summary>
    /// Amounts must exceed this to get decimals: 10000 is written without any, 10001 is formatted
    /// with one.
    /// </summary>
    const double LongNumber = 10000;

    Text _titleText = null!, _progressText = null!;
    Image? _goalIcon;
    Image _rewardIcon = null!, _claimButtonRewardIcon = null!;
    SceneObject _unclaimedGoalBacking = null!;
    ProgressBar _progressBar = null!;
    Button _claimButton = null!;
    Animator _animator = null!;
    bool _isClaimDialogUp, _wasUnderWay;

    public ProgressBar progressBar => _progressBar;
    public Text progressText => _progressText;
    public SceneObject claimButton => _claimButton.sceneObject;
    public Goal? goal { get; private set; }

    // For whoever looks at a running game from outside
    public string GetGoalTargetType => goal?.goalTargetType.ToString() ?? "";
    public string GetGoalType => goal?.goalType.ToString() ?? "";
    public string GetRequirementText => goal?.GetRequirementText() ?? "";
    public bool GetCanClaim => goal?.CanClaimGoal() ?? false;
    public string GetTargetDataBusinessDisplayName => goal?.goalTargetData?.businessToCollect?.GetDisplayName() ?? "";
    public string GetTargetDatabusinessDataForLevelGoalName => goal?.goalTargetData?.businessDataForLevelGoal?.GetDisplayName() ?? "";
    public string GetNameOfBusinessToOwn => goal?.goalTargetData?.businessToOwn?.GetDisplayName() ?? "";
    public string GetNameOfBusinessToAutomate => goal?.goalTargetData?.businessToPurchaseAutoCollect?.GetDisplayName() ?? "";
    public double GetBusinessToOwnAmt => goal?.goalTargetData?.businessToOwn?.buyingCost ?? 0;
    public int GetTotalCustomersRequired => goal?.goalTargetData?.totalCustomersRequired ?? 0;

    public void Setup(Goal goal)
    {
        this.goal = goal;
        _titleText.text = goal.GetRequirementText();
        _goalIcon?.sprite = goal.GetGoalIcon();
        // Keeps the Refresh below from playing the sound for a goal that arrives ready.
        _wasUnderWay = false;
        SetState(UserData.current!.goalsOpen ? "Opened" : "Closed");
        Refresh();
    }

    /// <summary>
    /// Besides silencing Refresh and SetState, this makes GoalDisplay run a full Setup next time,
    /// even for the same goal.
    /// </summary>
    public void Cleanup() => goal = null;

    public void SetState(string state)
    {
        if (goal == null)
            return;
        _animator.SetBool("isReady", goal.CanClaimGoal());
        _animator.SetTrigger(state);
    }

    public void Refresh()
    {
        if (goal == null)
            return;
        var isReady = goal.CanClaimGoal();
        // A goal that was ready before the panel showed it is no news.
        if (isReady && _wasUnderWay)
            UISounds.Play(sounds => sounds.goalCompleteStinger);
        // The sound needs one refresh that found the goal unready and a later one that finds it
        // ready, so further refreshes stay silent.
        _wasUnderWay = !isReady;
        _animator.SetBool("isReady", isReady);
        claimButton.SetActive(isReady);
        // While the claim dialog is up the button stays visible but takes no press.
        _claimButton.interactable = isReady && !_isClaimDialogUp;
        _unclaimedGoalBacking.SetActive(!isReady);
        _goalIcon?.sceneObject.SetActive(!isReady);
        _rewardIcon.sprite = _claimButtonRewardIcon.sprite = goal.GetRewardIcon();
        if (!isClaimed)
            ShowProgress(goal, isReady);
    }

    // A claimed goal keeps its card until the reward has landed, though what it counted begins anew at once.
    bool isClaimed => UserDataService.instance.IsGoalComplete(goal!.goalTargetData!);

    void ShowProgress(Goal goal, bool isReady)
    {
        goal.GetTargetAmounts(out var current, out var required);
        // A goal completed by credit may have counted less than it needs; 3 of 10 then shows as
        // 10/10 with a full bar. Surplus is hidden in the same way.
        if (isReady)
            current = required;
        // A requirement of 0 shows a full bar and avoids dividing by zero.
        _progressBar.progress = required > 0 ? (float)(current / required) : 1;
        var (have, need) = (Written(current, 1), Written(required, 1));
        // Shows one more decimal when the rounded amounts would look equal.
        if (required > LongNumber && have == need)
            (have, need) = (Written(current, 2), Written(required, 2));
        _progressText.text = $"{have}/{need}";
    }

    static string Written(double amount, int decimals) =>
        FormattingUtilities.GetFormattedNumber(amount, decimalPlaces: amount > LongNumber ? decimals : 0);

    public void HandleCardPressed()
    {
        if (goal == null || goal.CanClaimGoal() || isClaimed)
            return;
        goal.GetTargetAmounts(out var current, out var required);
        // An unclaimed goal that can't be claimed still lacks something, so the difference is
        // positive: 3 of 10 gives 7.
        HudTip.current?.Show(sceneObject, UILocalizationSettings.main.goalStillToGo.FormatLocalized(Written(required - current, 1)));
    }

    public void HandleClaimButtonPressed()
    {
        var screens = ScreenManager.instance;
        // Until a loading dialog is up, the button could be pressed again; this keeps such a press
        // from asking for a second one.
        if (goal == null || screens.isLoadingAsyncDialog || screens.IsSpecificDialogOpen<GoalClaimedDialog>())
            return;
        // Tested before CanClaimGoal, as the routine comes back to this method after the wait and
        // checks everything again.
        if (GoalService.instance.isClaiming)
            StartRoutine(ShowClaimDialogAfterRunningClaim(goal.goalTargetData!));
        else if (goal.CanClaimGoal())
            ShowClaimDialog(goal);
    }

    // The press is forgotten when a story or another dialog comes first; the button is still there afterwards.
    IEnumerator ShowClaimDialogAfterRunningClaim(GoalTargetData pressed)
    {
        while (GoalService.instance.isClaiming)
            yield return null;
        // The queue asks every frame, so by then a story that is due has begun.
        yield return null;
        yield return null;
        // The lane may have moved on to another goal during the wait, so only the definition that
        // was pressed counts.
        if (goal?.goalTargetData == pressed && !ScreenManager.instance.isDialogOpen)
            HandleClaimButtonPressed();
    }

    void ShowClaimDialog(Goal claimed)
    {
        // Comes before the dialog is requested, so the button is locked at once. The closing
        // callback unlocks it.
        SetClaimDialogUp(true);
        LootService.current?.InterruptBreakpointSequences();
        ScreenManager.instance.ShowDialogThen<GoalClaimedDialog>("GoalClaimedDialog", dialog => dialog.Setup(claimed),
            () => SetClaimDialogUp(false));
    }

    void SetClaimDialogUp(bool isUp)
    {
        _isClaimDialogUp = isUp;
        Refresh();
    }
}
