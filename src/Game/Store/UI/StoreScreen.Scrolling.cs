namespace Gildenrow;

// Who sends the player here also shows them the right shelf.
public sealed partial class StoreScreen
{
    RoutineHandle? _scrollingRoutine;

    public void ScrollToCharacterCardList(float delay) => StartRoutine(ScrollTo(() => _storeCardList.sceneObject, delay));

    public void ScrollToTrunkList(float delay, CrateType crateType = CrateType.None) => StartRoutine(ScrollTo(() =>
        FindTrunk(crateType, anyTrunkIfNotFound: false) ?? FindTrunk(crateType, anyTrunkIfNotFound: true), delay));

    SceneObject? FindTrunk(CrateType crateType, bool anyTrunkIfNotFound) =>
        _storeTrunkLists.Select(list => list.GetTrunkObjectForType(crateType, anyTrunkIfNotFound)).FirstOrDefault(trunk => trunk != null);

    public IEnumerator ScrollToLiquorSection() => ScrollTo(() => GetLiquorCard(0));
    public IEnumerator ScrollToDazeVodazSection() => ScrollTo(() => GetDazeVodazCard(0));
    public void StartScrollToDazeVodazRoutine() => StartRoutine(ScrollToDazeVodazSection());

    // The goods may be set out anew until the player is here.
    IEnumerator ScrollTo(Func<SceneObject?> findTarget, float delay = 0)
    {
        while (ScreenManager.instance.currentScreenID != ScreenID.Store)
            yield return null;
        if (delay > 0)
            yield return new WaitSeconds(delay);
        if (findTarget() is { } target)
            yield return ScrollToFrame(target);
    }

    public RoutineHandle ScrollToFrame(SceneObject target)
    {
        StopRoutine(_scrollingRoutine);
        return _scrollingRoutine = StartRoutine(
            ScrollRectUtility.ScrollToCenter(_screenScroller, _scrollCurve, target.placement.ToWorld(target.placement.rect.center)));
    }

    // Lessons point at single goods

    public SceneObject? GetTrunkCard(CrateData crate) =>
        _storeTrunkLists.SelectMany(list => list.cards).FirstOrDefault(card => card.CompareCrateData(crate))?.sceneObject;

    public SceneObject? GetLiquorCard(int index) => _storeLiquorList.cards.ElementAtOrDefault(index)?.sceneObject;
    public SceneObject? GetDazeVodazCard(int index) => _storeDazeVodazList.cards.ElementAtOrDefault(index)?.sceneObject;
    public SceneObject? GetTimeSkipCard(int index) =>
        _storeTimeSkipList.cards.Where(card => card.sceneObject.activeInHierarchy).ElementAtOrDefault(index)?.sceneObject;
}
