/*
 * Builds the costume cards of one character and controls which costume pictures stay in memory.
 * Setup stores the settings and hands the costumes to Arrange; a subclass chooses and orders them
 * and passes them to Show, which replaces the former cards. _costumeCards and _shown are filled
 * together there and emptied together in CleanupDisplays, which leaves the card objects themselves
 * in place.
 */
namespace Gildenrow;

/// <summary>A character's costumes as cards. It keeps the pictures of those that it shows loaded.</summary>
public abstract class CostumeSelector : Component
{
    SceneObject _costumeCardContainer = null!;
    Template _costumeCardTemplate = null!;
    bool _allowSingleCostume = true, _showButtonsUnderneath = true, _areCardsEnabled;
    readonly List<CostumeCardDisplay> _costumeCards = [];
    readonly List<CostumeData> _shown = [];

    public event Action<CostumeCardDisplay, CostumeData>? onCardPressed;

    /// <summary>
    /// Counts the whole wardrobe, not the cards on display: 5 costumes on pages of 3 give 5. It is
    /// 0 while the selector is hidden.
    /// </summary>
    public int costumeCount { get; private set; }

    public void Setup(AbstractCharacterData data, bool initializeCostumes, bool areCardsEnabled)
    {
        var isShown = initializeCostumes && (_allowSingleCostume || data.allCostumeData.Count > 1);
        (costumeCount, _areCardsEnabled) = (isShown ? data.allCostumeData.Count : 0, areCardsEnabled);
        sceneObject.SetActive(isShown);
        // Runs with an empty list when hidden, so that the former cards and pictures are let go.
        Arrange(isShown ? data.allCostumeData : []);
    }

    /// <summary>Decides which of the costumes are shown, and in which order.</summary>
    protected abstract void Arrange(IEnumerable<CostumeData> costumes);

    protected void Show(IEnumerable<CostumeData> costumes)
    {
        CleanupDisplays();
        // Walks a copy, since destroying a child may change the collection.
        foreach (var former in _costumeCardContainer.children.ToArray())
            former.DestroyNow();
        foreach (var costume in costumes)
        {
            var card = Stage.Create<CostumeCardDisplay>(_costumeCardTemplate, _costumeCardContainer);
            card.sceneObject.name = costume.name;
            card.onCostumePressed += (pressed, shown) => onCardPressed?.Invoke(pressed, shown);
            card.cardButton.interactable = _areCardsEnabled;
            // Raised before card.Setup, so the picture is already held when the card starts to use
            // it.
            costume.preventUnloading = true;
            card.Setup(costume, CardProgressDisplayMode.PROGRESS_BAR);
            card.showDetailsButton = _showButtonsUnderneath;
            _costumeCards.Add(card);
            _shown.Add(costume);
        }
    }

    public void UpdateDisplays() => _costumeCards.ForEach(card => card.Refresh());

    /// <summary>
    /// Null for a costume that has no card now, such as one on another page.
    /// </summary>
    public CostumeCardDisplay? FindCard(CostumeData costume) => _costumeCards.Find(card => card.costumeData == costume);

    /// <summary>Unloads the pictures of all shown costumes but the equipped one.</summary>
    public void CleanupDisplays()
    {
        foreach (var costume in _shown)
        {
            // Lowered first, or it could stand in the way of the unloading below.
            costume.preventUnloading = false;
            if (!costume.IsEquipped())
                costume.UnloadDisplay();
        }
        _shown.Clear();
        _costumeCards.Clear();
    }
}
