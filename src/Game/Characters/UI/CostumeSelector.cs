/*
 * Builds a row of costume cards for one character and passes their presses on to listeners.
 * ScrollCostumeSelector.Setup creates a card per costume, connects its press event to
 * onCardPressed and lets it draw itself; UpdateDisplays redraws the cards later from their models.
 * Setup also marks the costumes against unloading, and CleanupDisplays lifts that mark, so a Setup
 * that showed the row should be followed by a cleanup.
 */
namespace Gildenrow;

/// <summary>A costume to put on. What isn't owned yet is covered.</summary>
public sealed class CostumeCardDisplay : UpgradableCardDisplay
{
    Box _face = null!;
    SceneObject _equippedCover = null!, _lockedCover = null!;
    Button _cardButton = null!, _detailsButton = null!;
    Text _detailsButtonText = null!;

    public event Action<CostumeCardDisplay, CostumeData>? onCostumePressed;

    public CostumeData? costumeData => progressData as CostumeData;
    public Button cardButton => _cardButton;
    public Button detailsButton => _detailsButton;
    /// <summary>
    /// Refresh covers the card by the same test, so a covered card is also one whose press does
    /// nothing.
    /// </summary>
    public bool isLocked => model.owned == null;

    public override void Refresh()
    {
        base.Refresh();
        if (costumeData is not { } costume)
            return;
        var card = model;
        // Ownership is checked first, so a costume that isn't owned never counts as worn, even if
        // it is the character's current one.
        var isWorn = card.owned != null && costume == card.character?.currentCostumeData;
        _face.style = isWorn ? "slot-ready" : "slot";
        _equippedCover.SetActive(isWorn);
        _lockedCover.SetActive(card.owned == null);
        _detailsButton.sceneObject.SetActive(card.hasCards);
        var texts = UILocalizationSettings.main;
        // The costs are null when nothing is owned or GetUpgradeCosts returns none; the button
        // then offers viewing instead of upgrading.
        _detailsButtonText.text = card.owned?.GetUpgradeCosts() != null ? texts.upgrade : texts.view;
    }

    public override void HandleCardPressed()
    {
        // Leaving here skips the sound, the base handling and the event alike.
        if (isLocked)
            return;
        UISounds.Play(sounds => sounds.openMenu);
        base.HandleCardPressed();
        onCostumePressed?.Invoke(this, costumeData!);
    }

    public void HandleDetailsButtonPressed()
    {
        UISounds.Play(sounds => sounds.openMenu);
        ScreenManager.instance.ShowDialogSync<UpgradeCostumeDialog>("UpgradeCostumeDialog", true, false, dialog =>
        {
            dialog.Setup(costumeData!, model.character!);
            showNewBadge = false;
        });
    }
}

/// <summary>Somebody's wardrobe in a row, the player's own costumes first.</summary>
public sealed class ScrollCostumeSelector : Component
{
    SceneObject _costumeCardContainer = null!;
    Template _costumeCardTemplate = null!;
    bool _allowSingleCostume = true;

    readonly List<CostumeCardDisplay> _costumeCards = [];
    AbstractCharacterData? _abstractCharacterData;

    public event Action<CostumeCardDisplay, CostumeData>? onCardPressed;

    public int costumeCount => _costumeCards.Count;

    public void Setup(AbstractCharacterData data, bool initializeCostumes, bool areCardsEnabled)
    {
        // The copy lets the loop go on undisturbed while DestroyNow takes children out of the
        // container.
        foreach (var sample in _costumeCardContainer.children.ToArray())
            sample.DestroyNow();
        // With _allowSingleCostume off, a character with one costume hides the row and one with
        // two shows it.
        var isShown = initializeCostumes && (_allowSingleCostume || data.allCostumeData.Count > 1);
        sceneObject.SetActive(isShown);
        if (!isShown)
            return;
        _abstractCharacterData = data;
        // True sorts above false in descending order; the sort is stable, so costumes within each
        // group keep their order.
        foreach (var costume in data.allCostumeData.OrderByDescending(costume => costume.IsUnlocked()))
        {
            var card = Stage.Create<CostumeCardDisplay>(_costumeCardTemplate, _costumeCardContainer);
            card.sceneObject.name = costume.name;
            card.onCostumePressed += (pressed, shown) => onCardPressed?.Invoke(pressed, shown);
            card.cardButton.interactable = areCardsEnabled;
            costume.preventUnloading = true;
            card.Setup(costume);
            _costumeCards.Add(card);
        }
    }

    public void UpdateDisplays() => _costumeCards.ForEach(card => card.Refresh());

    public CostumeCardDisplay? FindCard(CostumeData costume) => _costumeCards.Find(card => card.costumeData == costume);

    /// <summary>Nobody needs the pictures any more but those of the worn costume.</summary>
    public void CleanupDisplays()
    {
        // Without stored data the loop runs over an empty list, so a second cleanup in a row
        // changes nothing.
        foreach (var costume in _abstractCharacterData?.allCostumeData ?? [])
        {
            costume.preventUnloading = false;
            if (!costume.IsEquipped())
                costume.UnloadDisplay();
        }
        _abstractCharacterData = null;
    }
}
