namespace Gildenrow;

/// <summary>
/// A lesson step about an object of the live game: names its target, and the business, character or button that this target needs.
/// </summary>
public abstract class LessonAction : WaitingAction
{
    string _target = "";
    AssetReferenceBusinessData _business = new();
    AssetReferenceAbstractCharacterData _abstractCharacter = new(), _repeater = new();
    AssetReferenceCostumeData _costume = new();
    AssetReferenceGoalTargetData _goalTarget = new();
    AssetReferenceCrateData _crate = new();
    int _index = 0;
    BottomHudButtons _bottomHudButton = 0;
    CurrencyBars _currencyBar = 0;
    MapButtons _mapButton = 0;
    ActionableConfirmDialogs _confirmDialog = 0;
    ActionableEventDialogs _eventDialog = 0;
    ActionableDialogButtons _eventDialogButton = 0;
    ActionableCloseButtonScreens _screenID = 0;
    StoreCardType _storeCardType = 0;
    TapTarget _tapTarget = 0;
    RewardSettingType _rewardSettingType = 0;
    bool _onDetailsButton = false;

    public BusinessData? business => _business.asset;
    public AbstractCharacterData? character => _abstractCharacter.asset ?? _repeater.asset;
    public CostumeData? costume => _costume.asset;
    public GoalTargetData? goal => _goalTarget.asset;
    public CrateData? crate => _crate.asset;
    public int index => _index;
    public BottomHudButtons bottomHudButton => _bottomHudButton;
    public CurrencyBars currencyBar => _currencyBar;
    public MapButtons mapButton => _mapButton;
    public ActionableConfirmDialogs confirmDialog => _confirmDialog;
    public ActionableEventDialogs eventDialog => _eventDialog;
    public ActionableDialogButtons eventDialogButton => _eventDialogButton;
    public ActionableCloseButtonScreens screenID => _screenID;
    public StoreCardType storeCardType => _storeCardType;
    public TapTarget tapTarget => _tapTarget;
    public RewardSettingType rewardSettingType => _rewardSettingType;
    public bool onDetailsButton => _onDetailsButton;

    public abstract LessonVerbs verb { get; }

    protected LessonTarget target => LessonTarget.Get(_target);

    bool isOnItsScreen => target.screen == ScreenID.None || screens.currentScreenID == target.screen;

    bool isThere => isOnItsScreen && target.isReady(this);

    protected IEnumerator AwaitTarget(IPlotPointDelegate plotPoint) => AwaitInSight(plotPoint, () => isThere);

    /// <summary>Waits for the condition, and for as long as the player has something open that covers the target.</summary>
    protected IEnumerator AwaitInSight(IPlotPointDelegate plotPoint, Func<bool> condition)
    {
        do
        {
            yield return AwaitOpenly(plotPoint, condition);
            yield return AwaitOpenly(plotPoint, IsInSight, PlotPointWaits.NoLimit);
        }
        while (!condition());
    }

    bool IsInSight() => target.find(this) is not { isAlive: true } thing || IsLifted(thing)
        || screens.IsOnTop(thing) && (!target.isOnTheStreet || screens.currentScreenID == ScreenID.Map);

    // The player may have to open or close something for it, so taps go through meanwhile.
    IEnumerator AwaitOpenly(IPlotPointDelegate plotPoint, Func<bool> condition, float? patience = null)
    {
        var wait = patience is { } limit ? plotPoint.For(condition, limit) : Await(plotPoint, condition);
        return plotPoint.ignoreTaps ? wait : plotPoint.Meanwhile(wait);
    }

    /// <summary>Finds the target and brings it into view. Nothing is found where it is missing, or its screen is left meanwhile.</summary>
    protected IEnumerator Find(Action<SceneObject> found)
    {
        // A screen that has just opened hasn't laid out its list yet.
        if (target.screen != ScreenID.None)
            yield return new WaitForEndOfFrame();
        if (target.find(this) is not { isAlive: true } thing || IsLostInTheDark(thing))
            yield break;
        if (target.scrollsFor.HasFlag(verb) && !IsLifted(thing) && target.scroll?.Invoke(thing) is { } scroll)
            yield return scroll;
        if (isOnItsScreen && thing.isAlive)
            found(thing);
    }

    bool IsLostInTheDark(SceneObject thing) =>
        verb != LessonVerbs.Dim && !target.ignoresDim.HasFlag(verb) && DimScreen.GetDimScreen() is { } dim && !dim.IsLifted(thing)
        && !(target.surroundings?.Invoke(this) is { } surroundings && dim.HasLiftedFrom(surroundings));

    protected static bool IsLifted(SceneObject thing) => DimScreen.GetDimScreen()?.IsLifted(thing) == true;
}
