/*
 * Shows up to two workers of a business in their costumes, and the trade bubble of one who trades.
 * An index means the same person throughout: in the workers, the images, the bubbles and the two
 * arrays of assigned data. Setup binds the business, UpdateCharacterDisplay decides who is seen,
 * and Cleanup lets go of the costume events. Assign is the one place that attaches and detaches
 * those events.
 */
namespace Gildenrow;

/// <summary>The people who work in a business, at its door, and the trade that one of them offers.</summary>
public sealed class MapPanelCharacters : Component
{
    Image _character1Image = null!, _character2Image = null!;
    Button? _character1TradeBubble, _character2TradeBubble;

    Business? _business;
    CharacterData? _revealed;
    bool _hidesTradeOffers;
    readonly CharacterData?[] _assignedCharacterData = new CharacterData?[2];
    readonly CostumeData?[] _assignedCharacterCostumeData = new CostumeData?[2];

    Image[] places => [_character1Image, _character2Image];
    Button?[] tradeBubbles => [_character1TradeBubble, _character2TradeBubble];
    List<CharacterData>? workers => _business?.businessData is { } data ? DataManager.instance.GetAssociatedCharacters(data) : null;

    /// <summary>At a building site nobody stands at the door: who wants to trade does so from the quay.</summary>
    public bool offersTrade => _business is { isBuilt: true } business && business.HasTrade();

    public void Setup(Business business)
    {
        _business = business;
        foreach (var bubble in tradeBubbles)
            bubble?.onClick.Add(TradingDialog.Open);
        RefreshTrade();
    }

    /// <summary>
    /// Assigning null detaches the costume events; otherwise the character data would go on calling
    /// this component.
    /// </summary>
    public void Cleanup()
    {
        _business = null;
        Assign(0, null);
        Assign(1, null);
        RefreshTrade();
    }

    public void UpdateCharacterDisplay()
    {
        for (var place = 0; place < places.Length; place++)
        {
            var worker = workers?.ElementAtOrDefault(place);
            // On a plot only the revealed worker stays. With the second worker revealed, place 0
            // is hidden and place 1 is shown.
            if (_business is not { isBuilt: true } && worker != _revealed)
                worker = null;
            places[place].sceneObject.SetActive(worker != null);
            // A worker who isn't unlocked has a visible image, but is given no costume and no
            // subscription here.
            if (worker == null)
                Assign(place, null);
            else if (UserData.current!.IsUnlocked(UpgradeableType.Character, worker))
                Dress(place, worker);
        }
    }

    void Dress(int place, CharacterData worker)
    {
        Assign(place, worker);
        // Without this check each refresh would add the costume's template to the image once more.
        if (_assignedCharacterCostumeData[place] == worker.currentCostumeData)
            return;
        _assignedCharacterCostumeData[place] = worker.currentCostumeData;
        if (worker.currentCostume?.smallTemplate is { } template)
            CostumeDisplay.AddAndScaleTemplateToTransform(template, places[place].sceneObject);
    }

    void Assign(int place, CharacterData? worker)
    {
        // The same worker again changes nothing, which prevents a second subscription and keeps
        // the record of the costume already put on. A new worker clears that record, so that Dress
        // sees a difference.
        if (_assignedCharacterData[place] == worker)
            return;
        if (_assignedCharacterData[place] is { } former)
            former.onCostumeEquip -= UpdateCharacterDisplay;
        if (worker != null)
            worker.onCostumeEquip += UpdateCharacterDisplay;
        (_assignedCharacterData[place], _assignedCharacterCostumeData[place]) = (worker, null);
    }

    /// <summary>Shows the character that is being revealed even while the business is only a plot. Null ends that.</summary>
    public void Reveal(CharacterData? character)
    {
        _revealed = character;
        UpdateCharacterDisplay();
    }

    public List<SceneObject> GetCharacterImages() => [.. places.Select(place => place.sceneObject)];
    public Image? GetNthCharacterImage(int n) => places.ElementAtOrDefault(n);

    /// <summary>The place of a character that works here; null for one that isn't shown.</summary>
    public Image? GetPlaceOf(CharacterData character) =>
        workers?.IndexOf(character) is { } place and >= 0 ? GetNthCharacterImage(place) : null;

    public void ShowTradeOffers(bool show)
    {
        _hidesTradeOffers = !show;
        RefreshTrade();
    }

    public void RefreshTrade()
    {
        // An index beyond the list of workers gives null instead of throwing, so a business with
        // one worker is fine.
        foreach (var (place, bubble) in tradeBubbles.Index())
            bubble?.sceneObject.SetActive(!_hidesTradeOffers && offersTrade && TradeWatch.IsTrader(workers?.ElementAtOrDefault(place)));
    }
}
