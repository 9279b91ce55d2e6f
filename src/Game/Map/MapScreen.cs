namespace Gildenrow;

/// <summary>The street: one panel for every business of the season, stacked upwards.</summary>
public sealed class MapScreen : ScreenBase
{
    const string NoMap = "there is no street yet";

#pragma warning disable CS0067 // raised by the sequences to come
    public event Action? onScrollMap, onMapScreenSequenceStarted, onMapScreenSequenceComplete;
#pragma warning restore CS0067

    public GoalDisplay? goalDisplay { get; private set; }
    public MultiBuyButton? multiplierButton { get; private set; }
    public MapNotificationsPanel? notificationsPanel { get; private set; }
    public RewardTrackerDisplay? rewardTrackerDisplay { get; private set; }
    public SoftCurrencyAdController? softCurrencyAdController { get; private set; }
    public Business? upgradedBusiness { get; set; }
    public bool callGoalReadyOnScreenEnter { get; set; } = true;

    [Seam(NoMap)]
    public bool characterSparkleActive => false;

    [Seam(NoMap)]
    public bool BusinessSparkleActive() => false;

    [Seam(NoMap)]
    public bool BusinessSparkleSequenceActive() => false;

    public bool businessSparkleSequenceActive => BusinessSparkleSequenceActive();

    [Seam(NoMap)]
    public bool isRewardTrackerAnimating => false;

    [Seam(NoMap)]
    public override void Initialize() { }

    // Scrolling

    [Seam("doesn't move; the caller goes on")]
    public void ScrollToFrame(SceneObject target, Action? doneScrolling = null) => doneScrolling?.Invoke();

    [Seam("doesn't move; the caller goes on")]
    public void ScrollToBusiness(BusinessData businessData, Action? doneScrolling = null) => doneScrolling?.Invoke();

    [Seam("doesn't move; the caller goes on")]
    public void ScrollToCharacter(AbstractCharacterData characterData, Action? doneScrolling = null) => doneScrolling?.Invoke();

    // Panels

    [Seam(NoMap)]
    public MapPanelItem? GetMapPanelItem(BusinessData businessData) => null;

    [Seam(NoMap)]
    public MapPanelItem? GetMapPanelForCharacter(CharacterData characterData) => null;

    [Seam(NoMap)]
    public bool IsMapCharacter(AbstractCharacterData characterData) => false;

    [Seam(NoMap)]
    public MapCharacterSlot? GetMapMainCharacterContainerForCharacter(AbstractCharacterData characterData) => null;

    [Seam(NoMap)]
    public void HideAllMapPanelHudElements(bool hide, bool hideTimer) { }

    [Seam(NoMap)]
    public void StartBusinessProduction() { }

    [Seam(NoMap)]
    public void UpdateAllMapPanelsGoalComplete() { }

    [Seam(NoMap)]
    public void SetBusinessPayoutOverride(Business business, double payout) { }

    [Seam(NoMap)]
    public void SetBusinessPayoutOverrides(CharacterData characterData) { }

    [Seam(NoMap)]
    public void ShowMultiplierButton(bool show) { }

    [Seam(NoMap)]
    public void SetEventButtonActive(bool isActive) { }

    [Seam(NoMap)]
    public void CreateBreakpointReward(BreakpointSequenceData step) { }

    readonly List<SceneObject> _activePlotPointButtons = [];

    public void AddPlotPointButton(SceneObject button) => _activePlotPointButtons.Add(button);
    public void RemovePlotPointButton(SceneObject button) => _activePlotPointButtons.Remove(button);
    public bool IsActivePlotPointButton(SceneObject button) => _activePlotPointButtons.Contains(button);

    // Sequences

    [Seam(NoMap)]
    public void BlockAutomatedBusinessTravellerHide() { }

    [Seam(NoMap)]
    public void UnblockAutomatedBusinessTravellerHide() { }

    [Seam(NoMap)]
    public void ShowBusinessBuild(Business business) { }

    [Seam(NoMap)]
    public void ShowCharacterReveal(AbstractCharacterData characterData) { }

    [Seam(NoMap)]
    public IEnumerator ShowBusinessUpgrade(Business business)
    {
        yield break;
    }

    [Seam(NoMap)]
    public IEnumerator ShowBusinessBonus(Business business, UpgradePerkType upgradePerkType, double multiplier, double oldMultiplier)
    {
        yield break;
    }

    [Seam(NoMap)]
    public void ShowCharacterSparkle(System.Numerics.Vector2 worldPosition, Placement? figure) { }
}
