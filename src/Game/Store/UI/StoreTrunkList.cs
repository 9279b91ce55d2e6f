/*
 * Setup turns the current season's crates into cards, each made from the template its own display
 * data names, and hands them to the shelf. The cards stay in a list, through which later calls
 * reach them.
 */
namespace Gildenrow;

/// <summary>The season's trunks, the finest first.</summary>
public sealed class StoreTrunkList : Component
{
    StoreShelf _trunkContainer = null!;

    readonly List<IStoreTrunkCardDisplay> _list = [];

    public IReadOnlyList<IStoreTrunkCardDisplay> cards => _list;

    public void Setup(Action<CrateData>? callback = null)
    {
        Clear();
        // Without a season the loop has nothing to do. The sort is stable, so crates of equal
        // priority keep the season's order.
        foreach (var crate in (SeasonService.instance.currentSeasonData?.seasonCrates ?? []).OrderByDescending(Priority))
            if (crate.crateData?.crateDisplayData?.storeCardTemplate is { } template)
            {
                crate.GetSeasonCrateResource();
                var card = Stage.Create<IStoreTrunkCardDisplay>(template);
                card.sceneObject.name = crate.name;
                card.Setup(crate, callback);
                _list.Add(card);
            }
        _trunkContainer.Fill(_list.Select(card => card.sceneObject));
        // An empty list hides itself, and a later Setup that finds trunks shows it again.
        sceneObject.SetActive(_list.Count > 0);
    }

    static int Priority(SeasonCrateData crate) => crate.crateData?.crateDisplayData?.displayPriority ?? 0;

    public void Clear()
    {
        _trunkContainer.Clear();
        _list.Clear();
    }

    public void OnScreenEnter()
    {
        foreach (var card in _list)
            card.OnScreenEnter();
    }

    /// <summary>
    /// The fallback is the first card, which is the one of highest priority. With no cards the
    /// result is null even then.
    /// </summary>
    public SceneObject? GetTrunkObjectForType(CrateType crateType, bool anyTrunkIfNotFound) =>
        (_list.Find(card => card.GetCrateData()?.crateType == crateType)
            ?? (anyTrunkIfNotFound ? _list.FirstOrDefault() : null))?.sceneObject;
}
