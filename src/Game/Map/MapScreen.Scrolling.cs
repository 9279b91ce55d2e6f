using System.Numerics;

namespace Gildenrow;

// While the view moves by itself, queued presentations wait for it.
public sealed partial class MapScreen
{
    RoutineHandle? _scrollingRoutine;
    Action? _scrollCompleteCallback;

    void HandleScroll() => onScrollMap?.Invoke();

    /// <summary>A touch by the player ends the automatic scroll.</summary>
    public void HandleOnTouchScroller() => CompleteScroll();

    void CompleteScroll()
    {
        _scrollingRoutine?.Stop();
        _scrollingRoutine = null;
        var done = _scrollCompleteCallback;
        _scrollCompleteCallback = null;
        done?.Invoke();
    }

    void DelaySequences() => SequenceService.current?.delays.SwitchOn(this);
    void DoneScrolling() => SequenceService.current?.delays.SwitchOff(this);

    public void ScrollToFrame(SceneObject target, Action? onScrollComplete = null)
    {
        CompleteScroll();
        DelaySequences();
        _scrollCompleteCallback = DoneScrolling;
        _scrollCompleteCallback += onScrollComplete;
        _scrollingRoutine = StartRoutine(ScrollToCentre(target.placement.worldPosition));
        // A hidden map runs no routines, so its scroll completes at once.
        if (!isActiveAndEnabled)
            CompleteScroll();
    }

    IEnumerator ScrollToPanel(MapPanelItem panel)
    {
        ScrollToFrame(panel.sceneObject);
        while (SequenceService.current is { delaySequence: true })
            yield return null;
    }

    IEnumerator ScrollToCentre(Vector2 worldPosition)
    {
        yield return ScrollRectUtility.ScrollToCenter(_mapScroller, _scrollCurve, worldPosition);
        _scrollingRoutine = null;
        CompleteScroll();
    }

    public void ScrollToStartingPosition()
    {
        _scrollingRoutine?.Stop();
        // The old scroll's callback belongs to the former street and is dropped, but the sequence queue must be released.
        if (_scrollCompleteCallback != null)
            DoneScrolling();
        _scrollCompleteCallback = null;
        if (isActiveAndEnabled)
            _scrollingRoutine = StartRoutine(GoToStart());
    }

    // The quay stands right above the navigation.
    IEnumerator GoToStart()
    {
        yield return new WaitForEndOfFrame();
        // The new panels registered their notifications before they were laid out.
        _notificationsPanel?.Refresh();
        if (_mapBgExtension is not { } extension)
            yield break;
        var lowest = _mapScroller.content.ToLocal(extension.placement.ToWorld(extension.placement.rect.min));
        lowest.Y += _mapScroller.placement.size.Y / 2 - DataManager.instance.coreConfigurationData.artConfigurationData.footerHeight
            + settings.mapCharacterSectionExtension;
        yield return ScrollToCentre(_mapScroller.content.ToWorld(lowest));
    }

    public void ScrollToBusiness(BusinessData? businessData, Action? doneScrolling = null)
    {
        if (businessData == null || GetMapPanelItem(businessData) is not { } panel)
            return;
        ScreenManager.instance.ShowScreen(ScreenID.Map);
        ScrollToFrame(panel.sceneObject, doneScrolling);
    }

    public void ScrollToCharacter(AbstractCharacterData? characterData, Action? doneScrolling = null)
    {
        if (characterData == null)
            return;
        ScreenManager.instance.ShowScreen(ScreenID.Map);
        var target = (characterData is CharacterData person ? GetMapPanelForCharacter(person)?.sceneObject : null)
            ?? _mainCharacterPanel?.GetCharacterSlot(characterData)?.sceneObject;
        if (target != null)
            ScrollToFrame(target, doneScrolling);
    }
}
