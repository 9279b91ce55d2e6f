/*
 * Sends a character round the automated businesses of the street, one stop after each timed wait.
 * Initialize builds the list of businesses and subscribes to the player and event services, whose
 * events rebuild, extend or clear the list or stop the walk. StartAutomationAnimation runs
 * WaitToPlay, which ends in PlayNext. That method either hands the next business to the map's
 * animation or begins another wait. After handing over it schedules nothing, so the next turn
 * needs a new call of StartAutomationAnimation.
 */
namespace Gildenrow;

/// <summary>The street sweeper, who walks from one automated business to the next once there is one.</summary>
public sealed class AutomatedBusinessTraveller : Component
{
    /// <summary>
    /// The member names are sent to the animator as triggers, so renaming one means renaming its
    /// trigger too.
    /// </summary>
    public enum Animation { Left, Right, Idle }

    Animator? _animator;
    float[] _timingArray = [20];
    /// <summary>
    /// Runs parallel to street, with null for a business that is not automated. The whole array is
    /// null after ResetOnAscension.
    /// </summary>
    BusinessData?[]? _automatedBusinesses;
    /// <summary>
    /// The slot chosen last, from which the search for the next one goes on.
    /// </summary>
    int _index;
    /// <summary>
    /// True until an automated business is known. Meanwhile PlayNext does nothing, and the first
    /// business added starts the cycle.
    /// </summary>
    bool _firstAutomation = true;
    RoutineHandle? _waitToPlayRoutine;
    SceneObject? _defaultParent;

    /// <summary>Null before the map is there.</summary>
    public static AutomatedBusinessTraveller? current => InScene<AutomatedBusinessTraveller>.current;
    public static AutomatedBusinessTraveller instance => InScene<AutomatedBusinessTraveller>.instance;

    static MapScreen? map => ScreenManager.current?.mapScreen;
    /// <summary>
    /// Built anew from the season at each read, and empty without one. A method that needs the same
    /// list twice should keep it in a local.
    /// </summary>
    static List<BusinessData?> street =>
        [.. SeasonService.current?.currentSeasonData?.activeBusinesses.Select(active => active.businessData) ?? []];

    public void Initialize(SceneObject defaultParent)
    {
        _defaultParent = defaultParent;
        UpdateAutomatedBusinessList();
        var player = UserDataService.instance;
        // Each handler is passed with its removal, so both lambdas have to name the same event and
        // method.
        subscriptions.Add(player,
            it => it.onContentChanged += OnContentChangedHandler, it => it.onContentChanged -= OnContentChangedHandler);
        subscriptions.Add(player, it => it.onBusinessAutomated += AddToAutomatedBusinesses,
            it => it.onBusinessAutomated -= AddToAutomatedBusinesses);
        subscriptions.Add(player, it => it.onBusinessesReset += ResetOnAscension, it => it.onBusinessesReset -= ResetOnAscension);
        subscriptions.Add(EventService.current,
            it => it.onEventLoadRequested += OnEventLoadRequestedHandler, it => it.onEventLoadRequested -= OnEventLoadRequestedHandler);
        subscriptions.Add(EventService.current, it => it.onEventUnloadRequested += OnEventUnloadRequestedHandler,
            it => it.onEventUnloadRequested -= OnEventUnloadRequestedHandler);
    }

    protected override void OnDestroyed()
    {
        // The traveller belongs to the map. If he goes before it, something destroyed the house that he stood on and forgot him.
        if (map is { isAlive: true })
            Log.Warning("[AutomatedBusinessTraveller] :: AutomatedBusinessTraveller was destroyed by something.");
    }

    void OnContentChangedHandler(UserData.Content newContent, UserData.Content oldContent) =>
        Try(nameof(OnContentChangedHandler), UpdateAutomatedBusinessList);
    void OnEventLoadRequestedHandler() => Try(nameof(OnEventLoadRequestedHandler), StopAutomationAnimation);
    void OnEventUnloadRequestedHandler() => Try(nameof(OnEventUnloadRequestedHandler), StopAutomationAnimation);

    // A failure of the traveller must not stop the player's way to the event or back.
    static void Try(string handler, Action step)
    {
        try
        {
            step();
        }
        catch (Exception exception)
        {
            Log.Warning($"{nameof(AutomatedBusinessTraveller)}.{handler}:\n{exception}");
        }
    }

    public void Setup() => UpdateAutomatedBusinessList();

    void UpdateAutomatedBusinessList()
    {
        // The old index may lie beyond the new street, so the round begins again.
        _index = 0;
        _automatedBusinesses = [.. street.Select(static data => IsAutomated(data) ? data : null)];
        // The flag is only cleared here. HandleNewSeason and ResetOnAscension are what set it back
        // to true.
        if (NumberOfAutomatedBusinesses() > 0)
            _firstAutomation = false;
    }

    /// <summary>
    /// Data or a business that cannot be found is logged and counts as not automated, so its slot
    /// stays in the list as null.
    /// </summary>
    static bool IsAutomated(BusinessData? data)
    {
        if (data != null && UserData.current?.GetUpgradeableFromData(UpgradeableType.Business, data) is Business business)
            return business.hasAutoCollect;
        Log.Warning("AutomatedBusinessTraveller.Setup: failed to retrieve "
            + (data == null ? "business data from active business data." : "business from business data."));
        return false;
    }

    public int NumberOfAutomatedBusinesses() => _automatedBusinesses?.Count(static slot => slot != null) ?? 0;

    /// <summary>
    /// Empty slots and data without a Business are left out, so an index in this result does not
    /// match one in _automatedBusinesses.
    /// </summary>
    public List<Business> GetAutomatedBusinesses() =>
        [.. (_automatedBusinesses ?? []).OfType<BusinessData>()
            .Select(static data => UserData.current!.GetUpgradeableFromData(UpgradeableType.Business, data)).OfType<Business>()];

    public void HandleNewSeason()
    {
        UpdateAutomatedBusinessList();
        // Has to follow the update, which fills the slots counted here. A street with none
        // automated waits for its first automation again.
        _firstAutomation = NumberOfAutomatedBusinesses() < 1;
        map?.RefreshMainPanelAutomatedBusinessTraveller(false);
    }

    public void AddToAutomatedBusinesses(BusinessData businessData)
    {
        // Counted before the slot is filled, so that the panel learns whether this business is the
        // first.
        var hadNone = NumberOfAutomatedBusinesses() == 0;
        var businesses = street;
        // After ResetOnAscension the array is null. Its length then differs from any count, and
        // empty slots are made for the street.
        if (_automatedBusinesses?.Length != businesses.Count)
            _automatedBusinesses = new BusinessData?[businesses.Count];
        // The business has to be in the street already, because IndexOf gives -1 for any other and
        // that is no slot.
        _automatedBusinesses[businesses.IndexOf(businessData)] = businessData;
        if (_firstAutomation)
        {
            _firstAutomation = false;
            StartAutomationAnimation();
        }
        map?.RefreshMainPanelAutomatedBusinessTraveller(hadNone);
    }

    public void ResetOnAscension()
    {
        (_automatedBusinesses, _index, _firstAutomation) = (null, 0, true);
        if (map is not { } screen)
            return;
        // Takes him off the business he may stand on and puts him directly under the map.
        sceneObject.SetParent(screen.sceneObject);
        screen.RefreshMainPanelAutomatedBusinessTraveller(false);
    }

    public void StartAutomationAnimation()
    {
        // Keeps one wait pending at a time. Calling this during a wait starts the delay from the
        // beginning.
        _waitToPlayRoutine?.Stop();
        _waitToPlayRoutine = TaskManager.CreateTask(WaitToPlay()).Start();
    }

    public void StopAutomationAnimation()
    {
        // Stops both halves of a turn: the wait that is pending and the walk that the map may be
        // playing.
        _waitToPlayRoutine?.Stop();
        _waitToPlayRoutine = null;
        map?.StopAutomatedBusinessTravellerAnimation();
    }

    IEnumerator WaitToPlay()
    {
        // The street's size picks the delay: one business reads entry 0, and sizes beyond the
        // array read its last entry. The clamp also turns the -1 of an empty street into 0. With
        // the default array the wait is 20 seconds for any size.
        yield return new WaitSeconds(_timingArray[Math.Clamp(street.Count - 1, 0, _timingArray.Length - 1)]);
        // The wait runs through TaskManager and not as a routine of this component, so he may have
        // been destroyed meanwhile.
        if (isAlive)
            PlayNext();
    }

    void PlayNext()
    {
        // Returns without a new wait, unlike the branch below, so the cycle rests until
        // StartAutomationAnimation is called again.
        if (_firstAutomation || map is not { isActiveAndEnabled: true } screen)
            return;
        // A busy street gives -1, just as a street without a free business does. Both are tried
        // again after a full wait, and _index stays as it is.
        var next = IsStreetBusy(screen) ? -1 : FindNextValidIndex(screen);
        if (next < 0 || !isWon || !screen.automatedBusinessTravellerAnimationReady)
        {
            StartAutomationAnimation();
            return;
        }
        _index = next;
        screen.StartRoutine(screen.SetAndPlayAutomatedBusinessTravellerAnimation(_automatedBusinesses![next]!));
    }

    // Won in town, he sweeps at the event too.
    static bool isWon => DataManager.instance.mapConfigurationData.GetMapScreenCharacterForKey(Constants.ELWIN_MAP_SCREEN_KEY)?.asset is { } elwin
        && UserData.current!.IsUnlocked(elwin, UserData.current.permanentUserDataProgress);

    static bool IsStreetBusy(MapScreen screen) =>
        ScreenManager.current is { inCharacterRevealSequence: true } or { inCharacterPlotPoint: true } or { inOffSeasonDialog: true }
        || screen.characterSparkleActive || screen.businessSparkleSequenceActive;

    // The next business without the camera crew, trying the current one last; -1 if there is none.
    int FindNextValidIndex(MapScreen screen)
    {
        var count = _automatedBusinesses?.Length ?? 0;
        // With 3 slots and _index 1, the steps look at 2, 0 and then 1. A null or empty array
        // gives a count of 0, so the loop and its modulo are skipped.
        for (var step = 1; step <= count; step++)
        {
            var at = (_index + step) % count;
            // A business without a panel item gives null here, which counts as having no camera
            // crew.
            if (_automatedBusinesses![at] is { } data && screen.GetMapPanelItem(data)?.IsCameraCrewAssigned() != true)
                return at;
        }
        return -1;
    }

    public bool IsAnimatingOnBusiness(BusinessData businessData) =>
        _automatedBusinesses != null && _index > 0 && _index < _automatedBusinesses.Length && _automatedBusinesses[_index] == businessData;

    public void MoveTo(SceneObject parent)
    {
        // The position is set first because Reparent keeps the world placement. The scale comes
        // last, since the change of parent may alter it.
        placement.worldPosition = parent.placement.worldPosition;
        Reparent(parent);
        placement.scale = System.Numerics.Vector2.One;
    }

    public void Reparent(SceneObject parent) => sceneObject.SetParent(parent, keepWorldPlacement: true);

    public void PlayAnimation(Animation animation)
    {
        if (_animator == null)
            Log.Warning("Animator not set");
        else
            _animator.SetTrigger(animation.ToString());
    }

    /// <summary>Moves the traveller to his default place if he stands on an object that is about to be destroyed.</summary>
    public void LeaveSceneObject(SceneObject? leaving)
    {
        // Inactive children are searched too, so that he is also found while hidden. Without a
        // default parent there is nowhere to move him, and nothing happens.
        if (leaving == null || _defaultParent == null
            || !leaving.GetAllInChildren<AutomatedBusinessTraveller>(includeInactive: true).Contains(this))
            return;
        MoveTo(_defaultParent);
        Log.Warning($"Emergency reparent AutomatedBusinessTraveller from {leaving.name}to his default position");
    }
}

/// <summary>The place in front of a business where the traveller stops.</summary>
public sealed class AutomatedBusinessTravellerPlacement : Component
{
    SceneObject _automatedBusinessTravellerContainer = null!;

    public SceneObject automatedBusinessTravellerContainer => _automatedBusinessTravellerContainer;
}
