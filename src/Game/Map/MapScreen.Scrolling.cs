using System.Numerics;

namespace Gildenrow;

// While the view moves by itself, queued presentations wait for it.
public sealed partial class MapScreen
{
    RoutineHandle? _scrollingRoutine;
    Action? _scrollCompleteCallback;

    void HandleScroll() => onScrollMap?.Invoke();

    /// <summary>The player took the street into the own hand.</summary>
    public void HandleOnTouchScroller() => CompleteScroll();

    void CompleteScroll()
    {
        _scrollingRoutine?.Stop();
        _scrollingRoutine = null;
        var done = _scrollCompleteCallback;
        _scrollCompleteCallback = null;
        done?.Invoke();
    }

    static void DoneScrolling()
    {
        if (SequenceService.instance is { } queue)
            queue.delaySequence = false;
    }

    public void ScrollToFrame(SceneObject target, Action? onScrollComplete = null)
    {
        CompleteScroll();
        if (SequenceService.instance is { } queue)
            queue.delaySequence = true;
        var position = _mapScroller.content.ToLocal(target.placement.worldPosition);
        _scrollCompleteCallback = DoneScrolling;
        _scrollCompleteCallback += onScrollComplete;
        _scrollingRoutine = StartRoutine(ScrollToCentre(position));
        // A map that isn't shown can't move.
        if (!isActiveAndEnabled)
            CompleteScroll();
    }

    IEnumerator ScrollToPanel(MapPanelItem panel)
    {
        ScrollToFrame(panel.sceneObject);
        while (SequenceService.instance is { delaySequence: true })
            yield return null;
    }

    /// <summary>The whole way takes a second.</summary>
    IEnumerator ScrollToCentre(Vector2 position)
    {
        var from = _mapScroller.normalisedPosition.Y;
        var to = NormalisedCentre(position);
        var distance = Math.Abs(to - from);
        for (var time = 0f; ;)
        {
            time = distance > 0 ? Math.Clamp(time + FrameTime.delta / distance, 0, 1) : 1;
            _mapScroller.verticalPosition = from + (to - from) * _scrollCurve.Evaluate(time);
            if (time >= 1)
                break;
            yield return new WaitForEndOfFrame();
        }
        _scrollingRoutine = null;
        CompleteScroll();
    }

    // Where the view has to stand so that the position lies in its middle.
    float NormalisedCentre(Vector2 position)
    {
        var (content, view) = (_mapScroller.content.rect, (_mapScroller.viewport ?? _mapScroller.placement).size.Y);
        var room = content.height - view;
        return room > 0 ? Math.Clamp((position.Y - content.yMin - view / 2) / room, 0, 1) : 0;
    }

    public void ScrollToStartingPosition()
    {
        _scrollingRoutine?.Stop();
        // Its completion belongs to a street that is no more, but the presentations may go on.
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
        if (_mapBgExtension is not { } extension)
            yield break;
        var lowest = _mapScroller.content.ToLocal(extension.placement.ToWorld(extension.placement.rect.min));
        lowest.Y += _mapScroller.placement.size.Y / 2 - DataManager.instance.coreConfigurationData.artConfigurationData.footerHeight + settings.mapCharacterSectionExtension;
        yield return ScrollToCentre(lowest);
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
