/*
 * Fills the character places on the quay from the settings of the current content mode. Setup
 * collects the slots and has to run before SetupCharacters, which matches each slot's key with a
 * character and then decides whether the automated business traveller is seen. The lookups, the
 * reveal and the trade offers work on that same slot list, so they find nobody before Setup or
 * after destruction.
 */
namespace Gildenrow;

/// <summary>The quay at the foot of the street, where the main characters stand.</summary>
public sealed class MainCharacterPanel : Component
{
    SceneObject _characterContainer = null!;
    Placement? _tapPowerUpgradeTransform;
    readonly List<MapCharacterSlot> _characterSlotList = [];

    /// <summary>Keeps the traveller visible during a character reveal.</summary>
    public bool blockAutomatedBusinessTravellerHide { get; set; }

    public Placement? tapPowerUpgradeTransform => _tapPowerUpgradeTransform;
    public IReadOnlyList<MapCharacterSlot> slots => _characterSlotList;

    /// <summary>
    /// Read anew at each use, so a change of content mode takes effect without another Setup.
    /// </summary>
    static MapPanelMappings mappings => DataManager.instance.GetMapPanelMappings(UserDataService.instance.contentMode);

    public void Setup()
    {
        _characterSlotList.Clear();
        // Inactive slots are included because a slot without a visible character switches its own
        // object off and would otherwise be lost on the next Setup. The list is cleared first so
        // that a repeated call doesn't double it.
        _characterSlotList.AddRange(_characterContainer.GetAllInChildren<MapCharacterSlot>(includeInactive: true));
        // A later repeater's capsule lies over an earlier one.
        var order = 1;
        // A slot without a canvas uses up no number: if the second of three repeaters has none,
        // the others get 1 and 2.
        foreach (var slot in _characterSlotList.OfType<IRepeaterSlot>())
            if (slot.RepeaterTimerContainer?.sceneObject.Get<Canvas>() is { } canvas)
                canvas.order = order++;
    }

    public void SetupCharacters()
    {
        var places = mappings;
        var everybody = DataManager.instance.allCharacterDatas;
        foreach (var slot in _characterSlotList)
        {
            var wanted = places.GetValue(slot.GetSlotKey());
            // An empty mapping leaves the slot as it is, neither set up nor hidden, while a name
            // that matches no character hides it below.
            if (wanted == MapPanelMappings.EMPTY_DATA_MAPPING)
                continue;
            if (everybody.FirstOrDefault(character => character.name == wanted) is { } found)
                slot.Setup(found, slot.GetSlotKey() == places.automatedBusinessTravelerKey);
            else
                slot.sceneObject.SetActive(false);
        }
        // Comes after the loop because the traveller is judged by the data that his slot has just
        // received.
        UpdateAutomatedBusinessTraveller(false);
    }

    public void CleanupCharacters() => _characterSlotList.ForEach(slot => slot.Cleanup());

    protected override void OnDestroyed()
    {
        // Has to come before the list is cleared, as it reaches the slots through that list.
        CleanupCharacters();
        _characterSlotList.Clear();
    }

    public MapCharacterSlot? GetAutomatedBusinessTraveller() =>
        mappings.automatedBusinessTravelerKey is var key and not MapPanelMappings.EMPTY_DATA_MAPPING
        ? _characterSlotList.Find(slot => slot.GetSlotKey() == key) : null;

    /// <summary>
    /// He shows only while he is unlocked and runs no business: a count of 0 passes, 1 hides him.
    /// Without a current traveller he is hidden too.
    /// </summary>
    public void UpdateAutomatedBusinessTraveller(bool useFade) => ShowAutomatedBusinessTraveller(
        GetAutomatedBusinessTraveller()?.abstractCharacterData is { } data
        && AutomatedBusinessTraveller.current is { } traveller && traveller.NumberOfAutomatedBusinesses() < 1
        && UserData.current!.IsUnlocked(UpgradeableType.Character, data), useFade);

    public void ShowAutomatedBusinessTraveller(bool show, bool useFade)
    {
        // Without a traveller slot or an animator there is nothing to trigger; the slot's own
        // Setup provides the animator.
        if (GetAutomatedBusinessTraveller()?.characterContainer.Get<Animator>() is not { } animator)
            return;
        // The block holds back hiding but not showing. Clearing it later hides nobody by itself;
        // that takes another call.
        if (show)
            animator.SetTrigger("Idle");
        else if (!blockAutomatedBusinessTravellerHide)
            animator.SetTrigger(useFade ? "Fade" : "Hidden");
    }

    public MapCharacterSlot? GetCharacterSlot(AbstractCharacterData data) =>
        _characterSlotList.Find(slot => slot.abstractCharacterData == data);

    /// <summary>Where that person stands, also while the map is left and its places are empty.</summary>
    public MapCharacterSlot? GetPlaceOf(string person) =>
        _characterSlotList.Find(slot => mappings.GetValue(slot.GetSlotKey()) == person);

    public bool ContainsCharacter(AbstractCharacterData data) => GetCharacterSlot(data) != null;
    public bool IsAutomatedBusinessTravellerData(AbstractCharacterData data) =>
        GetAutomatedBusinessTraveller()?.abstractCharacterData == data;
    /// <summary>
    /// Slots without a character are left out, so positions here don't match those in the slot
    /// list.
    /// </summary>
    public List<AbstractCharacterData> GetCharacterList() =>
        [.. _characterSlotList.Select(slot => slot.abstractCharacterData).OfType<AbstractCharacterData>()];

    public void RevealCharacter(AbstractCharacterData data)
    {
        foreach (var slot in _characterSlotList)
            if (slot.abstractCharacterData == data)
                slot.ShowSparkle();
    }

    public void ShowTradeOffers(bool show) => _characterSlotList.ForEach(slot => slot.ShowHudUI(show));

    public static void RefreshCharacterTrades() => TradeService.current?.RefreshTrades();
}
