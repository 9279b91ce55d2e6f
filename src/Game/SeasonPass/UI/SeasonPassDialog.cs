/*
 * Runs the pass window from opening to closing. Setup fills the timer, pictures, goal cards and
 * reward track from one settings object, which is kept because scrolling and the claim window read
 * it later. Event handlers and delayed tasks go into subscriptions together with their undoing;
 * Release ends them and gives the currency bars back, on closing as well as on destruction.
 * StepAside and StepBack return and fetch the bars without ending the rest. Questions about tiers
 * go through to the progress bar, and the scroll methods build on its answers.
 */
namespace Gildenrow;

/// <summary>The pass: its tasks above, its tiers below, and the HUD's two purses, which it borrows.</summary>
public sealed class SeasonPassDialog : DialogBase
{
    public const float SecondsToActiveTier = 0.5f;

    readonly List<GoalCard> _goalCardDeck = [];
    /// <summary>
    /// An entry holds a bar, its former parent and its index there. BorrowPurses takes an empty
    /// list to mean that nothing is borrowed.
    /// </summary>
    readonly List<(CurrencyBar bar, SceneObject home, int place)> _borrowed = [];
    SeasonPassDress _dress = null!;
    SceneObject _goalCardContainer = null!, _activateButtonObject = null!, _activeDisplayObject = null!, _currencyHudTransform = null!;
    Template _goalCardTemplate = null!;
    SeasonPassProgressBar _progressBar = null!;
    SeasonPassQuestClaimScreen _questClaimScreen = null!;
    TimerWidget _seasonTimer = null!;
    LoadableImageWidget _topPrizeLoadableImage = null!, _goalBackgroundImage = null!;
    ScrollView _rewardsScrollRect = null!;
    Text _topPrizeTier = null!;
    string _tierFormat = "";
    SeasonPassChallengeSettings _seasonPassSettings = new();

    public bool IsInitialized { get; private set; }
    public SceneObject ActivateButton => _activateButtonObject;

    static SeasonPassController controller => SeasonPassController.instance;

    public void Setup(SeasonPassChallengeSettings settings, bool forceReset)
    {
        UISounds.Play(sounds => sounds.popupOpen);
        _seasonPassSettings = settings;
        _seasonTimer.Setup(SeasonPassController.GetTimeLeftInSeason);
        _dress.Wear(settings);
        _topPrizeLoadableImage.Initialize(settings.FeaturedRewardURL, hideOnLoad: true);
        _goalBackgroundImage.Initialize(settings.MainBGImageURL, hideOnLoad: true);
        _topPrizeTier.text = string.Format(Constants.AmericanLocale, _tierFormat, settings.FeaturedRewardTier);
        if (forceReset)
            CleanUpGoalDeck();
        // Stop is registered along with Start, so that a dialog closed before the next frame deals
        // no cards.
        var cards = new Task(DealGoalCards(), autoStart: false);
        subscriptions.Add(cards.Start, cards.Stop);
        SetupProgressBar();
        BorrowPurses();
        // The event subscribed to below tells of changes, so the first state has to be set here.
        UpdatePassActivationButton(SeasonPassUtility.HasPremiumPass());
        Subscribe(controller.GoalsManager);
        IsInitialized = true;
        ScrollToActiveMilestone(SecondsToActiveTier);
    }

    public ChallengeGoalRewardDisplay? GetGoalRewardDisplay(int index, RewardSettingType track, bool isLastReward) =>
        _progressBar.GetGoalRewardDisplay(index, track, isLastReward);

    public SeasonPassMilestoneDisplay? GetMilestoneDisplay(int index, bool isLastReward) =>
        _progressBar.GetMilestoneDisplay(index, isLastReward);

    public SeasonPassMilestoneDisplay? GetActiveMilestoneDisplay() => _progressBar.GetActiveMilestone();

    /// <returns>None for a tier that the track lacks.</returns>
    public TweenHandle? ScrollToMilestone(int index, float seconds, bool isLastReward, bool toFeaturedReward) =>
        ScrollTo(GetMilestoneDisplay(toFeaturedReward ? Math.Max(_seasonPassSettings.FeaturedRewardTier - 1, 0) : index, isLastReward),
            seconds);

    /// <summary>
    /// Returns null and leaves the list where it is when there is no active tier.
    /// </summary>
    public TweenHandle? ScrollToActiveMilestone(float seconds) => ScrollTo(GetActiveMilestoneDisplay(), seconds);

    public void UpdateProgressBar() => _progressBar.HandlePointsChanged();

    public void HandleActivateButtonPressed()
    {
        PlayCloseSound();
        SeasonPassUIController.instance.OpenSeasonPassBuyScreen();
    }

    /// <summary>Makes way for what is shown on the street, which then has its purses.</summary>
    public void StepAside()
    {
        ReturnPurses();
        sceneObject.SetActive(false);
    }

    public void StepBack()
    {
        sceneObject.SetActive(true);
        BorrowPurses();
    }

    public override void OnClosed(DialogBase dialog)
    {
        Release();
        base.OnClosed(dialog);
    }

    protected override void OnDestroyed() => Release();

    void Subscribe(SeasonPassGoalsManager goals)
    {
        var claimWindow = new Task(ShowGoalClaimWindow(), autoStart: false);
        subscriptions.Add(claimWindow.Start, claimWindow.Stop);
        subscriptions.Add(() => SeasonPassEvents.OnPremiumStatusChange += UpdatePassActivationButton,
            () => SeasonPassEvents.OnPremiumStatusChange -= UpdatePassActivationButton);
        subscriptions.Add(() => goals.ActiveGoalsChanged += HandleGoalsChanged, () => goals.ActiveGoalsChanged -= HandleGoalsChanged);
        subscriptions.Add(() => SeasonPassEvents.OnMilestoneDataUpdated += _progressBar.ReSetupMilestoneDisplay,
            () => SeasonPassEvents.OnMilestoneDataUpdated -= _progressBar.ReSetupMilestoneDisplay);
    }

    /// <summary>
    /// Runs from OnClosed and from OnDestroyed, so it may come twice. ReturnPurses empties its
    /// list, and a second run finds no bar to move.
    /// </summary>
    void Release()
    {
        subscriptions.EndAll();
        ReturnPurses();
    }

    void ReturnPurses()
    {
        // Reverse order restores the indexes. If the bars stand at 2 and 3 under one parent,
        // taking the first moves the second to 2, so both are noted as 2. Putting the second back
        // at 2 and then the first at 2 pushes the second to 3 again.
        foreach (var (bar, home, place) in Enumerable.Reverse(_borrowed))
        {
            // Cleared before the check of the old parent, so that a bar that can't go home still
            // loses the pass's click action.
            bar.SetInteractionOverride(null);
            if (!home.isAlive)
                continue;
            bar.sceneObject.SetParent(home);
            bar.sceneObject.siblingIndex = place;
        }
        _borrowed.Clear();
    }

    void BorrowPurses()
    {
        // Borrowing a second time would note this dialog's own container as the bars' home.
        if (_borrowed.Count > 0)
            return;
        Borrow(HudManager.current?.softCurrencyBar, RewardType.SoftCurrency);
        Borrow(HudManager.current?.hardCurrencyBar, RewardType.HardCurrency);
    }

    void Borrow(CurrencyBar? bar, RewardType currency)
    {
        // Without a HUD, a bar or a parent to return it to, nothing is borrowed.
        if (bar?.sceneObject.parent is not { } home)
            return;
        // Parent and index are noted before the move, which changes both.
        _borrowed.Add((bar, home, bar.sceneObject.siblingIndex));
        bar.sceneObject.SetParent(_currencyHudTransform);
        bar.SetInteractionOverride(() => SeasonPassService.instance?.ToggleStoreScreenFromSeasonPass(currency));
    }

    IEnumerator ShowGoalClaimWindow()
    {
        var screens = ScreenManager.instance;
        // Looks again each frame until no story or purchase dialog is open and this dialog is
        // active. The tasks are gathered after the wait, so the list is up to date when the window
        // appears.
        while (screens.isPlotpointDialogOpen || screens.IsSpecificDialogOpen<SeasonPassPurchaseDialog>() || !sceneObject.activeSelf)
            yield return null;
        if (controller.GatherUnclaimedTasks() is not { Count: > 0 } tasks)
            yield break;
        _questClaimScreen.sceneObject.SetActive(true);
        _questClaimScreen.Setup(tasks, SetupGoalCards);
        _questClaimScreen.SetupGradient(_seasonPassSettings.GradientColor1, _seasonPassSettings.GradientColor2);
    }

    // A frame after the forty tiles: both in one frame make the dialog stutter the first time.
    IEnumerator DealGoalCards()
    {
        yield return null;
        SetupGoalCards();
        controller.GoalsManager.ResetUnseenGoals();
    }

    void HandleGoalsChanged(List<ChallengeGoalEntry> goals) => SetupGoalCards();

    void SetupGoalCards()
    {
        _goalCardDeck.RemoveAll(card => !card.isAlive);
        // Goals of the default type stay when finished; goals of other types drop out.
        var shown = controller.GetActiveGoals().FindAll(entry => entry.type == ChallengeGoalType.Default || !entry.goal.isFinished);
        while (_goalCardDeck.Count < shown.Count)
            _goalCardDeck.Add(Stage.Create<GoalCard>(_goalCardTemplate, _goalCardContainer));
        // The deck grows but isn't cut back: with five cards and three goals, cards 0 to 2 are
        // filled, and 3 and 4 are hidden for later use. Cleanup comes before Initialize, because a
        // card may still hold its former goal.
        foreach (var (index, card) in _goalCardDeck.Index())
        {
            card.Cleanup();
            card.sceneObject.SetActive(index < shown.Count);
            if (index < shown.Count)
                card.Initialize(shown[index].type, shown[index].goal);
        }
    }

    void CleanUpGoalDeck()
    {
        // Goes through a copy, as destroying a card may change the container's children during the
        // loop.
        foreach (var card in _goalCardContainer.children.ToArray())
            card.Destroy();
        _goalCardDeck.Clear();
        // OpenSeasonPass hands this flag to Setup, so leaving it set would throw the cards away
        // again at the next opening.
        controller.NeedForceReset = false;
    }

    void SetupProgressBar()
    {
        // Both tracks need at least one reward. Otherwise the error is logged and the bar is not
        // set up, while the rest of Setup goes on.
        if (_seasonPassSettings.Track(RewardSettingType.Free) is not { Count: > 0 } free
            || _seasonPassSettings.Track(RewardSettingType.Paid) is not { Count: > 0 } paid)
        {
            Log.Exception(new InvalidOperationException("#SeasonPass# Rewards are missing"));
            return;
        }
        // Kept in a local so that the same delegate is added and removed. Asking for the instance
        // again could give another controller after a Reset, and the old handler would stay on
        // this static event.
        Action<int> remind = SeasonPassUIController.instance.ShowPassPurchaseReminder;
        subscriptions.Add(() => SeasonPassProgressBar.OnTierReached += remind, () => SeasonPassProgressBar.OnTierReached -= remind);
        _progressBar.Setup(free, paid);
    }

    void UpdatePassActivationButton(bool hasPremium)
    {
        _activeDisplayObject.SetActive(hasPremium);
        _activateButtonObject.SetActive(!hasPremium);
    }

    // The row comes to the middle, so that the tiers just reached stay in view above it.
    TweenHandle? ScrollTo(SeasonPassMilestoneDisplay? row, float seconds)
    {
        if (row == null)
            return null;
        var (content, window) = (_rewardsScrollRect.content, _rewardsScrollRect.placement.size.Y);
        // Sizes and positions are read after this, since rows that were just added or changed
        // would otherwise give a wrong target.
        content.LayoutNow();
        // The scroll position runs from 0 at the bottom to 1 at the top. With content of 4000, a
        // window of 1000 and a row at -1500, it is (4000 - 1500 - 500) / 3000, about 0.67. Rows
        // near either end are clamped, and the divisor of at least 1 covers content that fits the
        // window.
        var target = Math.Clamp((content.size.Y + row.placement.localPosition.Y - window / 2) / Math.Max(1, content.size.Y - window), 0, 1);
        // A scroll that is still running would pull against the new one; the scroll view is the
        // key that both share.
        Tween.Stop(_rewardsScrollRect);
        return Tween.Value(_rewardsScrollRect.verticalPosition, target, seconds, position => _rewardsScrollRect.verticalPosition = position,
            _rewardsScrollRect);
    }
}
