/*
 * Keeps the owned businesses, characters, repeaters and costumes, each in an OwnedList that ties
 * saved entries to design data by name. A second index, the lookup system, finds entries by data
 * asset or card type and guards against duplicates, so additions update both. Characters and
 * repeaters pass through Own, then get their default costume, and only then are listeners told.
 * The HasUnlocked methods ask the saved lists alone and work without the lookup system; the Add
 * and GetUpgradeable methods throw until InitializeLookupSystem has run.
 */
namespace Gildenrow;

public sealed partial class UserProgressData
{
    /// <summary>
    /// The list names are the keys the lists are stored under, so changing the text would cut
    /// existing saves off from their content.
    /// </summary>
    public const string BUSINESS_LIST_PROPERTY = "businesses";
    public const string CHARACTER_LIST_PROPERTY = "characters";
    /// <summary>
    /// Announced when a character or a repeater comes or goes, so it covers both kinds; no value is
    /// stored under it here.
    /// </summary>
    public const string CHARACTER_COUNT_PROPERTY = "characterCount";
    public const string REPEATER_LIST_PROPERTY = "repeaters";
    public const string COSTUME_LIST_PROPERTY = "costumes";

    readonly OwnedList<Business> _businesses;
    readonly OwnedList<Character> _characters;
    readonly OwnedList<Repeater> _repeaters;
    readonly OwnedList<Costume> _costumes;
    /// <summary>
    /// Null until InitializeLookupSystem; read it through the lookupSystem property, which throws a
    /// clear error instead of a null reference.
    /// </summary>
    UpgradeableLookupSystem? _lookupSystem;

    public event Action<AbstractCharacter>? onAbstractCharacterAdded;
    /// <summary>
    /// The argument is null when the upgraded object isn't an AbstractCharacter, because the
    /// handler converts it with "as".
    /// </summary>
    public event Action<AbstractCharacter?>? onAbstractCharacterUpgraded;
    public event Action<Character>? onCharacterAdded;
    public event Action<Repeater>? onRepeaterAdded;
    public event Action<Costume>? onCostumeAdded;

    public UserProgressData()
    {
        // The functions from Find read contentMode when they are called, not here, so the content
        // may be set after construction.
        _businesses = new(this, BUSINESS_LIST_PROPERTY, b => b.dataName, Find(UpgradeableType.Business));
        // The two hooks are a pair: what onShown subscribes, LetGo unsubscribes, together with
        // releasing the character.
        _characters = new(this, CHARACTER_LIST_PROPERTY, c => c.dataName, Find(UpgradeableType.Character))
        {
            onShown = character => character.onUpgraded += HandleCharacterUpgraded,
            onHidden = LetGo,
        };
        _repeaters = new(this, REPEATER_LIST_PROPERTY, r => r.dataName, Find(UpgradeableType.Repeater))
        {
            onShown = repeater => repeater.onUpgraded += HandleCharacterUpgraded,
            onHidden = LetGo,
            beforeLoading = RepairRepeaters,
        };
        // Older saves name a costume by its card type, newer ones by its data name.
        _costumes = new(this, COSTUME_LIST_PROPERTY, c => c.costumeDataName,
            name => DataManager.instance.GetData<CostumeData>(UpgradeableType.Costume, name, contentMode));
    }

    public IReadOnlyList<Business> businesses => _businesses.view;
    public IReadOnlyList<Character> characters => _characters.view;
    public IReadOnlyList<Repeater> repeaters => _repeaters.view;
    public IReadOnlyList<Costume> costumes => _costumes.view;

    UpgradeableLookupSystem lookupSystem =>
        _lookupSystem ?? throw new InvalidOperationException("The content of this progression isn't initialised yet.");

    /// <summary>
    /// Owning an entry isn't enough: unbuilt businesses are in the list too, so isBuilt has to hold
    /// as well.
    /// </summary>
    public bool IsBusinessBuilt(BusinessData businessData) =>
        businesses.Any(business => business.businessData == businessData && business.isBuilt);

    public bool HasUnlockedCharacter(CharacterData characterData) => _characters.IsSaved(characterData.GetDataName());
    public bool HasUnlockedRepeater(RepeaterData repeaterData) => _repeaters.IsSaved(repeaterData.GetDataName());
    public bool HasUnlockedCostume(CostumeData costumeData) => _costumes.IsSaved(costumeData.GetDataName());

    /// <summary>
    /// Only characters and repeaters are valid here; data of another type, such as a costume,
    /// throws.
    /// </summary>
    public bool HasUnlockedAbstractCharacter(AbstractCharacterData abstractCharacterData) =>
        abstractCharacterData.GetAssociatedUpgradeableType() switch
        {
            UpgradeableType.Character => _characters.IsSaved(abstractCharacterData.GetDataName()),
            UpgradeableType.Repeater => _repeaters.IsSaved(abstractCharacterData.GetDataName()),
            var type => throw new NotImplementedException("No character kind: " + type),
        };

    public IUpgradeable? GetUpgradeableFromData(UpgradeableType type, IProgressData? keyAsset) => lookupSystem.Get(type, keyAsset);
    public IUpgradeable? GetUpgradeableFromData(IProgressData? keyAsset) => lookupSystem.Get(keyAsset);
    public IUpgradeable? GetUpgradeableFromCardType(UpgradeableType type, string? cardType) => lookupSystem.Get(type, cardType);
    public IUpgradeable? GetUpgradeableFromCardType(string? cardType) => lookupSystem.Get(cardType);
    /// <summary>
    /// The result is a new list, so the caller can add or remove upgradeables while walking it.
    /// </summary>
    public List<IUpgradeable> GetUpgradeables(Func<IUpgradeable, bool> predicate) => [.. lookupSystem.Values.Where(predicate)];
    public List<IUpgradeable> GetUpgradeables(UpgradeableType type, Func<IUpgradeable, bool> predicate) =>
        [.. lookupSystem.Get(type, predicate)];

    /// <summary>
    /// Quietly ignores null, a business without a name, and one whose data is already in the lookup
    /// system. Unlike characters, businesses send no unlock event from here.
    /// </summary>
    public void AddBusiness(Business? business)
    {
        if (business == null || string.IsNullOrEmpty(business.dataName)
            || lookupSystem.Get(UpgradeableType.Business, business.businessData) != null)
            return;

        _businesses.Add(business);
        lookupSystem.Add(business);
    }

    public void AddCharacter(Character? character, bool refreshStoreState, string source, string subsource = "")
    {
        if (!Own(_characters, character, UpgradeableType.Character))
            return;

        // The null-forgiving mark holds because Own returns false for null.
        SendUnlock(source, subsource, character!.dataName, UpgradeableType.Character);
        AddDefaultCostume(character, source, subsource);
        // The default costume was added without a refresh, so one update here covers both the
        // character and its costume.
        if (refreshStoreState)
            storeState.UpdateCards();

        // Listeners are called last, when character, costume and any requested store refresh are
        // in place; the general event comes before the specific one.
        onAbstractCharacterAdded?.Invoke(character);
        onCharacterAdded?.Invoke(character);
    }

    public void AddRepeater(Repeater? repeater, bool refreshStoreState, string source, string subsource = "")
    {
        if (!Own(_repeaters, repeater, UpgradeableType.Repeater))
            return;

        SendUnlock(source, subsource, repeater!.dataName, UpgradeableType.Repeater);
        AddDefaultCostume(repeater, source, subsource);
        RepeaterUtilities.ForceRepeaterReadyToCollect(repeater.repeaterData!, activeContent);
        if (refreshStoreState)
            storeState.UpdateCards();

        onAbstractCharacterAdded?.Invoke(repeater);
        onRepeaterAdded?.Invoke(repeater);
    }

    /// <summary>Adds the repeater that a subscription lends; after a renewal it goes on with the progress it had.</summary>
    public void ActivateSubscriptionRepeater(Repeater? repeater, bool isFirstTimeUnlocking, int unrealizedCollectProgressSeconds = 0)
    {
        if (!Own(_repeaters, repeater, UpgradeableType.Repeater))
            return;

        var repeaterData = repeater!.repeaterData!;
        if (isFirstTimeUnlocking)
        {
            AddDefaultCostume(repeater, "", "");
            RepeaterUtilities.ForceRepeaterReadyToCollect(repeaterData, activeContent);
        }
        else if (unrealizedCollectProgressSeconds > 0)
        {
            RepeaterUtilities.AddTimeToRepeaterCollectProgress(repeaterData, activeContent, unrealizedCollectProgressSeconds);
        }

        onAbstractCharacterAdded?.Invoke(repeater);
        onRepeaterAdded?.Invoke(repeater);
    }

    /// <summary>
    /// The duplicate check uses costumeData, so a second costume with the same data is dropped
    /// without an event.
    /// </summary>
    public void AddCostume(Costume? costume, bool refreshStoreState, string source, string subsource = "")
    {
        if (costume == null || lookupSystem.Get(UpgradeableType.Costume, costume.costumeData) != null)
            return;

        _costumes.Add(costume);
        lookupSystem.Add(costume);
        SendUnlock(source, subsource, costume.costumeDataName, UpgradeableType.Costume);
        if (refreshStoreState)
            storeState.UpdateCards();

        onCostumeAdded?.Invoke(costume);
    }

    public void RemoveBusiness(Business business)
    {
        // Deactivated while still in the list, then removed.
        business.DeactivateBusiness();
        _businesses.Remove(business);
    }

    public void RemoveCostume(Costume costume) => _costumes.Remove(costume);

    public void RemoveCharacter(Character character)
    {
        _characters.Remove(character);
        InvokePropertyChanged(CHARACTER_COUNT_PROPERTY);
        LetGo(character);
    }

    public void RemoveRepeater(Repeater repeater)
    {
        _repeaters.Remove(repeater);
        // Own refuses a character whose data is still in the lookup, so without this a lent
        // repeater couldn't be activated again. It also comes before the notifications, so
        // listeners no longer find the repeater.
        lookupSystem.Remove(repeater);
        InvokePropertyChanged(CHARACTER_COUNT_PROPERTY);
        // Announced before LetGo, so those who react to the lock still meet a repeater that hasn't
        // been released.
        repeater.InvokeOnLocked();
        LetGo(repeater);
    }

    /// <summary>
    /// Taken from the service at each use; it is a separate value from this progression's own
    /// contentMode.
    /// </summary>
    static UserData.Content activeContent => UserDataService.instance.contentMode;

    /// <summary>
    /// Returns a function bound to the type alone; the content is looked up anew on each call.
    /// </summary>
    Func<string, IProgressData?> Find(UpgradeableType type) =>
        name => DataManager.instance.GetDataFromDataName<IProgressData>(type, name, contentMode);

    /// <returns>False when it is owned already, or when no design data knows it.</returns>
    bool Own<T>(OwnedList<T> owned, T? character, UpgradeableType type) where T : AbstractCharacter
    {
        if (character?.GetDataAsset() is not { } definition
            || owned.IsSaved(character.dataName)
            || lookupSystem.Get(type, definition) != null
            || Find(type)(definition.GetDataName()) == null)
            return false;

        character.onUpgraded += HandleCharacterUpgraded;
        owned.Add(character);
        InvokePropertyChanged(CHARACTER_COUNT_PROPERTY);
        lookupSystem.Add(character);
        return true;
    }

    /// <summary>
    /// Call only after Own has returned true: the cast and the member access need a data asset that
    /// is there.
    /// </summary>
    void AddDefaultCostume(AbstractCharacter character, string source, string subsource) =>
        AddNewCostume(((AbstractCharacterData)character.GetDataAsset()!).defaultCostume, source, subsource);

    void AddNewCostume(CostumeData? costumeData, string source, string subsource)
    {
        if (costumeData == null)
            return;

        var costume = new Costume(costumeData);
        // Initialised before AddCostume, which reads costumeData to detect duplicates.
        costume.Initialize();
        AddCostume(costume, false, source, subsource);
    }

    static void SendUnlock(string source, string subsource, string? itemName, UpgradeableType itemType) =>
        Vantry.Instance.SendEvent(new UnlockEvent(source, subsource, itemName ?? "", itemType.ToString()));

    // Releases the character's binding in the economy, or a later instance of it couldn't bind.
    void LetGo(AbstractCharacter character)
    {
        character.onUpgraded -= HandleCharacterUpgraded;
        character.Release();
    }

    void HandleCharacterUpgraded(IUpgradeable upgradeable) => onAbstractCharacterUpgraded?.Invoke(upgradeable as AbstractCharacter);
}
