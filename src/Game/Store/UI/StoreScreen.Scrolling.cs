namespace Gildenrow;

// Scrolls the store to a section, for the features that send the player here.
public sealed partial class StoreScreen
{
    RoutineHandle? _scrollingRoutine;
    IEnumerator? _wishedScroll;

    public void ScrollToCharacterCardList(float delay) => Scroll(ScrollTo(() => _storeCardList.sceneObject, delay));

    public void ScrollToTrunkList(float delay, CrateType crateType = CrateType.None) =>
        Scroll(ScrollTo(() => _storeTrunkLists.LastOrDefault()?.GetTrunkObjectForType(crateType, anyTrunkIfNotFound: true), delay));

    public IEnumerator ScrollToLiquorSection() => ScrollTo(() => GetLiquorCard(0));
    public IEnumerator ScrollToDazeVodazSection() => ScrollTo(() => GetDazeVodazCard(0));
    public void StartScrollToDazeVodazRoutine() => Scroll(ScrollToDazeVodazSection());

    public IEnumerator ScrollToSubscriptionSection() => ScrollTo(
        () => _subscriptionBanner?.SubscriptionBannerContainer is { activeSelf: true } banner ? banner : null,
        _subscriptionBanner?.delayBeforeScrollToBanner ?? 0);

    public void StartScrollToSubscriptionSection() => Scroll(ScrollToSubscriptionSection());

    public RoutineHandle ScrollToFrame(SceneObject target)
    {
        StopRoutine(_scrollingRoutine);
        return _scrollingRoutine = StartRoutine(
            ScrollRectUtility.ScrollToCenter(_screenScroller, _scrollCurve, target.placement.ToWorld(target.placement.rect.center)));
    }

    public SceneObject? GetTrunkCard(CrateData crate) =>
        _storeTrunkLists.SelectMany(list => list.cards).FirstOrDefault(card => card.CompareCrateData(crate))?.sceneObject;

    public SceneObject? GetLiquorCard(int index) => _storeLiquorList.cards.ElementAtOrDefault(index)?.sceneObject;
    public SceneObject? GetDazeVodazCard(int index) => _storeDazeVodazList.cards.ElementAtOrDefault(index)?.sceneObject;
    public SceneObject? GetTimeSkipCard(int index) =>
        _storeTimeSkipList.cards.Where(card => card.sceneObject.activeInHierarchy).ElementAtOrDefault(index)?.sceneObject;

    // A hidden screen runs no routines, so the last requested scroll is kept until the screen is entered.
    void Scroll(IEnumerator routine)
    {
        _wishedScroll = routine;
        if (sceneObject.activeInHierarchy)
            StartWishedScroll();
    }

    void StartWishedScroll()
    {
        if (_wishedScroll is not { } routine)
            return;
        _wishedScroll = null;
        StartRoutine(routine);
    }

    // The target is looked for late: the goods are set out anew at the entry, and have their places a frame after that.
    IEnumerator ScrollTo(Func<SceneObject?> findTarget, float delay = 0, Action? onComplete = null)
    {
        while (ScreenManager.instance.currentScreenID != ScreenID.Store)
            yield return null;
        // The first picture of the store takes long: the whole delay can pass before the goods have their places.
        if (delay > 0)
            yield return new WaitSeconds(delay);
        yield return new WaitForEndOfFrame();
        if (findTarget() is { } target)
            yield return ScrollToFrame(target);
        onComplete?.Invoke();
    }
}
