/*
 * Builds one card per store entry and shows either those cards or a set of locked displays,
 * depending on whether any business is automated. Setup creates the cards and ends with a refresh;
 * RefreshTimeSkipList can then run again whenever data or automation changes. Cards and locked
 * displays find their entry by position alone, so later lists must keep the order given to Setup.
 */
namespace Gildenrow;

/// <summary>The store's shelf of time skips. They pay what automated businesses earn, so without one it stays locked.</summary>
public sealed class TimeSkipList : Component
{
    Template _smallCardTemplate = null!;
    SceneObject _timeSkipCardContainer = null!;
    SceneObject? _timeSkipLockedDisplay;
    List<TimeSkipLockedDisplay> _timeSkipLockedCardDisplay = [];

    readonly List<TimeSkipDisplay> _cards = [];

    public IReadOnlyList<TimeSkipDisplay> cards => _cards;

    public void Setup(List<TimeSkipStoreDisplayData> entries)
    {
        // Locked displays aren't created here but looked up by index, so there must be at least
        // one for each entry.
        for (var i = 0; i < entries.Count; i++)
        {
            _timeSkipLockedCardDisplay[i].Setup(entries[i]);
            var card = Stage.Create<TimeSkipDisplay>(_smallCardTemplate, _timeSkipCardContainer);
            card.Setup(entries[i]);
            _cards.Add(card);
        }
        RefreshTimeSkipList(entries);
    }

    public void RefreshTimeSkipList(List<TimeSkipStoreDisplayData> entries)
    {
        RefreshTimeSkipCards(entries);
        // Without a current traveller the count is 0 and the shelf shows as locked. One automated
        // business is enough to open it.
        var automated = AutomatedBusinessTraveller.current?.NumberOfAutomatedBusinesses() ?? 0;
        SetTimeskipDisplayState(automated < 1, automated < 1, automated > 0);
    }

    public void RefreshTimeSkipCards(List<TimeSkipStoreDisplayData> entries)
    {
        // Zip stops at the shorter list: a display without an entry keeps its old data.
        foreach (var (locked, entry) in _timeSkipLockedCardDisplay.Zip(entries))
            locked.RefreshTimeSkipData(entry);
        foreach (var (card, entry) in _cards.Zip(entries))
            card.RefreshTimeSkipDisplayData(entry);
    }

    public void SetTimeskipDisplayState(
        bool shouldDisplayTimeSkipLockedDisplay, bool shouldDisplayLockedState, bool shouldDisplayTimeSkipCard)
    {
        _timeSkipLockedDisplay?.SetActive(shouldDisplayTimeSkipLockedDisplay);
        foreach (var locked in _timeSkipLockedCardDisplay)
            locked.SetLockedDisplayState(shouldDisplayLockedState);
        foreach (var card in _cards)
            card.sceneObject.SetActive(shouldDisplayTimeSkipCard);
    }

    /// <summary>
    /// Setup only appends, so call this before setting up again, or old cards would take the first
    /// entries.
    /// </summary>
    public void Clear()
    {
        foreach (var card in _cards)
            card.sceneObject.Destroy();
        _cards.Clear();
    }
}
