namespace Gildenrow;

/// <summary>The screen that lists all characters, owned and locked.</summary>
public sealed class CharacterScreen : ScreenBase
{
    const string UpgradeDialog = "UpgradeCharacterCardDialogScroll";
    const float PulledPastTop = 1.001f;

    CharacterScreenList _list = null!;
    ScrollView _screenScroller = null!;
    Curve _scrollCurve = null!;
    Text _characterCount = null!;
    Button _closeButton = null!;
    // Decoration at the top of the list. It is hidden while the list is pulled away from it.
    SceneObject[] _topBars = [];

    RoutineHandle? _scrollingRoutine;
    Action? _scrollCompleteCallback;
    UserDataService? _player;

    public Button closeButton => _closeButton;

    public override void Initialize()
    {
        _player = UserDataService.instance;
        _player.onContentChanged += OnContentChangedHandler;
        RefreshContent();
    }

    protected override void OnDestroyed()
    {
        _player?.onContentChanged -= OnContentChangedHandler;
        CompleteScroll();
    }

    public override void OnScreenEnter()
    {
        base.OnScreenEnter();
        var mayInteract = !ScreenManager.instance.hideHudOnMap;
        HudManager.current?.ShowHud(mayInteract);
        _screenScroller.verticalPosition = 1;
        StartRoutine(ClampScrollViewNextFrame(_screenScroller));
    }

    public override void OnScreenExit()
    {
        base.OnScreenExit();
        CompleteScroll();
    }

    protected override void OnFrame()
    {
        foreach (var bar in _topBars)
            bar.SetActive(_screenScroller.verticalPosition <= PulledPastTop);
    }

    void OnContentChangedHandler(UserData.Content newContent, UserData.Content oldContent)
    {
        // A player who leaves the event from this screen destroys it in the same frame, and it is still told of the change.
        if (!isAlive)
            return;
        try
        {
            RefreshContent();
        }
        catch (Exception exception)
        {
            Log.Error("CharacterScreen.OnContentChangedHandler:\n" + exception);
        }
    }

    public void RefreshContent()
    {
        _characterCount.text = SetCharacterCount();
        _list.Clear();
        _list.Setup(HandleCharacterCardPressed, ShownCharacters());
    }

    // An event lists its characters in the order of its skin mappings.
    static IEnumerable<AbstractCharacterData> ShownCharacters()
    {
        var data = DataManager.instance;
        return UserDataService.instance.contentMode == UserData.Content.TimeLimitedEvent
            ? data.scheduledEventData!.mappings.characters.Select(mapping => mapping.balance).Where(IsListed)
                .Select(index => data.allEventCharactersData[index])
            : data.allPermanentCharactersData;

        bool IsListed(int index)
        {
            if (index >= 0 && index < data.allEventCharactersData.Count)
                return true;
            Log.Error($"CharacterScreen: the event maps character {index}, whom its list doesn't have.");
            return false;
        }
    }

    /// <summary>"owned/total", without the repeaters that come with a subscription.</summary>
    public static string SetCharacterCount()
    {
        var subscribed = DataManager.instance.storeConfigurationData?.SubscriptionData
            .Select(subscription => subscription.AbstractCharacterDataForUnlocking).OfType<RepeaterData>().ToList() ?? [];
        var owned = UserData.current!.characters!.Count + UserData.current.repeaters!.Count(repeater =>
            !subscribed.Contains(repeater.repeaterData!));
        return $"{owned}/{DataManager.instance.allCharacterDatas.Count(person => !person.IsSubscriptionProduct)}";
    }

    public void HandleCloseButtonPressed()
    {
        ScreenManager.instance.ShowScreen(ScreenID.Map);
        UISounds.Play(sounds => sounds.closeMenu);
    }

    /// <summary>The gallery has no screen, so the template shows no button for it.</summary>
    public void HandleGalleryPressed() => ScreenManager.instance.ShowScreen(ScreenID.Swag);

    /// <summary>Unlocks a character whose shards are complete; opens the upgrade dialog for any other.</summary>
    public void HandleCharacterCardPressed(AbstractCharacterData data)
    {
        UISounds.Play(sounds => sounds.popupOpen);
        if (ScreenManager.instance.inCharacterRevealSequence)
            return;
        if (ServiceLocator.instance.GetService<ShardService>() is { } shards && shards.CanUnlockAbstractCharacter(data.shardData))
            shards.AwardUnlock(data.shardData!);
        else
            ScreenManager.instance.ShowDialogThen<UpgradeCharacterCardDialog>(UpgradeDialog, dialog => dialog.Show(data),
                () => GetCardDisplayFromAbstractCharacter(data)?.CardDisplay?.Refresh(), dialogLayer: DialogBase.ROOT_DIALOG_LAYER);
    }

    /// <summary>The character's slot in the list, which exists even while it has no card.</summary>
    public CardDisplaySlot? GetCardDisplayFromAbstractCharacter(AbstractCharacterData abstractCharacterData) =>
        _list.GetCardDisplayFromAbstractCharacter(abstractCharacterData);

    public void ScrollToAbstractCharacter(AbstractCharacterData? abstractCharacterData, float delay)
    {
        if (abstractCharacterData != null && GetCardDisplayFromAbstractCharacter(abstractCharacterData) is { } slot)
            StartRoutine(ScrollToCharacterRoutine(slot.sceneObject, delay));
    }

    IEnumerator ScrollToCharacterRoutine(SceneObject target, float delay)
    {
        while (ScreenManager.instance.currentScreenID != ScreenID.Character)
            yield return null;
        if (delay > 0)
            yield return new WaitSeconds(delay);
        yield return ScrollRectUtility.ScrollToCenter(_screenScroller,
            _scrollCurve, target.placement.ToWorld(target.placement.rect.center));
    }

    /// <summary>Holds the sequence queue until the scroll ends.</summary>
    public RoutineHandle ScrollToFrame(SceneObject target, Action? onScrollComplete = null)
    {
        CompleteScroll();
        SequenceService.current?.delays.SwitchOn(this);
        _scrollCompleteCallback = DoneScrolling;
        _scrollCompleteCallback += onScrollComplete;
        return _scrollingRoutine = StartRoutine(
            ScrollRectUtility.ScrollToCenter(_screenScroller, _scrollCurve,
                target.placement.ToWorld(target.placement.rect.center), CompleteScroll));
    }

    // Also called when the player leaves the screen, so that nothing waits for the scroll for ever.
    void CompleteScroll()
    {
        var (running, complete) = (_scrollingRoutine, _scrollCompleteCallback);
        (_scrollingRoutine, _scrollCompleteCallback) = (null, null);
        running?.Stop();
        complete?.Invoke();
    }

    void DoneScrolling() => SequenceService.current?.delays.SwitchOff(this);
}
