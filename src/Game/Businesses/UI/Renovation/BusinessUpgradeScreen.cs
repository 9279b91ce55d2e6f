namespace Gildenrow;

/// <summary>The renovation screen: every business with what it earns and what its next renovation costs.</summary>
public sealed class BusinessUpgradeScreen : ScreenBase
{
    BusinessUpgradeList _activeBusinessList = null!, _lockedBusinessList = null!;
    ScrollView _screenScroller = null!;
    Curve _scrollCurve = null!;
    Text _businessCountText = null!;
    Button _closeButton = null!;

    RoutineHandle? _scrollingRoutine;
    UserDataService? _player;

    public Button closeButton => _closeButton;

    public override void Initialize()
    {
        _player = UserDataService.instance;
        _player.onAscensionStarted += HandleNewSeason;
        _player.onContentChanged += HandleContentChanged;
        SetupHud();
    }

    protected override void OnDestroyed()
    {
        if (_player == null)
            return;
        _player.onAscensionStarted -= HandleNewSeason;
        _player.onContentChanged -= HandleContentChanged;
    }

    public override void OnScreenEnter()
    {
        base.OnScreenEnter();
        var mayInteract = !ScreenManager.instance.hideHudOnMap;
        HudManager.current?.ShowHud(mayInteract);
        UpdateHud();
        _screenScroller.verticalPosition = 1;
        StartRoutine(ClampScrollViewNextFrame(_screenScroller));
    }

    public void SetupHud()
    {
        UpdateHud();
        foreach (var list in new[] { _activeBusinessList, _lockedBusinessList })
        {
            list.Clear();
            list.Setup(HandleUpgradePressed);
        }
    }

    public void UpdateHud()
    {
        var businesses = UserData.current?.businesses?.ToList() ?? [];
        _businessCountText.text = $"{businesses.Count(business => business.purchased)}/{businesses.Count}";
    }

    void HandleNewSeason() => SetupHud();

    void HandleContentChanged(UserData.Content newContent, UserData.Content oldContent)
    {
        // A player who leaves the event from this screen destroys it in the same frame, and it is still told of the change.
        if (!isAlive)
            return;
        try
        {
            SetupHud();
        }
        catch (Exception exception)
        {
            Log.Error("BusinessUpgradeScreen.HandleContentChanged:\n" + exception);
        }
    }

    public void OnCloseButtonPressed()
    {
        ScreenManager.instance.ShowScreen(ScreenID.Map);
        UISounds.Play(sounds => sounds.closeMenu);
    }

    public static void HandleUpgradePressed(Business business)
    {
        UISounds.Play(sounds => sounds.openMenu);
        ScreenManager.instance.ShowDialogAsync<UpgradeBusinessDialog>("UpgradeBusinessDialog", true, false, dialog =>
            dialog.Setup(business, HandleUpgradePurchased));
    }

    /// <summary>
    /// The renovation itself doesn't ask whether it can be paid, and since the button was pressed something may have been spent.
    /// </summary>
    public static void HandleUpgradePurchased(Business business)
    {
        if (!UserData.current!.CanAffordUpgrade(business))
            return;
        business.Upgrade(false);
        ScreenManager.instance.StartBusinessUpgrade(business);
    }

    /// <summary>Presents the renovation of a business that has no place on this season's street.</summary>
    public IEnumerator ShowBusinessUpgrade(Business business)
    {
        yield return new WaitForEndOfFrame();
        if (_lockedBusinessList.GetBusinessPanelItemFromBusinessData(business.businessData) is not { } slot)
            yield break;
        ScrollToFrame(slot.sceneObject);
        while (SequenceService.current is { delaySequence: true })
            yield return null;
        ScreenManager.instance.ShowDialogAsync<OffSeasonUpgradeDialog>("OffSeasonUpgradeDialog", true, false,
            dialog => dialog.Setup(business, slot.BusinessUpgradePanelItem, false, null));
        yield return new WaitSeconds(1);
    }

    public BusinessUpgradePanelItemSlot? GetBusinessPanelItemFromBusinessData(BusinessData? businessData) =>
        _activeBusinessList.GetBusinessPanelItemFromBusinessData(businessData);

    /// <summary>Moves the row into the middle.</summary>
    public RoutineHandle ScrollToFrame(SceneObject target)
    {
        StopRoutine(_scrollingRoutine);
        return _scrollingRoutine = StartRoutine(
            ScrollRectUtility.ScrollToCenter(_screenScroller, _scrollCurve, target.placement.ToWorld(target.placement.rect.center)));
    }
}
