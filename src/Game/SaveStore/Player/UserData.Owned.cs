/*
 * Answers questions about the player's businesses, characters, repeaters and costumes, and adds up
 * what the businesses earn. Lookups take an optional progression, pass through OrActive to fall
 * back on the active one, and return null if there is none. Questions that read the active member
 * directly throw in that case. CalculateIdleCurrencyPerSecond stores its result in cashPerSecond,
 * while the other sums are worked out at each call. The breakpoint methods apply or undo the
 * unlock actions of a whole progression.
 */
namespace Gildenrow;

// Questions about owned things and sums over them. Where a progression may be named, none means the active one.
public sealed partial class UserData
{
    /// <summary>
    /// Owned is counted over the active progression; Unowned and InSeason are counted over the
    /// characters linked to the current season's businesses.
    /// </summary>
    enum CharacterState { Owned, Unowned, InSeason }

    public int commonCharactersOwned => GetNumberOfCharactersOfRarity(ItemRarity.Common, CharacterState.Owned);
    public int rareCharactersOwned => GetNumberOfCharactersOfRarity(ItemRarity.Rare, CharacterState.Owned);
    public int epicCharactersOwned => GetNumberOfCharactersOfRarity(ItemRarity.Epic, CharacterState.Owned);
    public int legendaryCharactersOwned => GetNumberOfCharactersOfRarity(ItemRarity.Legendary, CharacterState.Owned);
    public int commonCharactersNotOwned => GetNumberOfCharactersOfRarity(ItemRarity.Common, CharacterState.Unowned);
    public int rareCharactersNotOwned => GetNumberOfCharactersOfRarity(ItemRarity.Rare, CharacterState.Unowned);
    public int epicCharactersNotOwned => GetNumberOfCharactersOfRarity(ItemRarity.Epic, CharacterState.Unowned);
    public int legendaryCharactersNotOwned => GetNumberOfCharactersOfRarity(ItemRarity.Legendary, CharacterState.Unowned);
    public int commonCharactersInSeason => GetNumberOfCharactersOfRarity(ItemRarity.Common, CharacterState.InSeason);
    public int rareCharactersInSeason => GetNumberOfCharactersOfRarity(ItemRarity.Rare, CharacterState.InSeason);
    public int epicCharactersInSeason => GetNumberOfCharactersOfRarity(ItemRarity.Epic, CharacterState.InSeason);
    public int legendaryCharactersInSeason => GetNumberOfCharactersOfRarity(ItemRarity.Legendary, CharacterState.InSeason);

    /// <summary>
    /// Uses the active progression. With none active, a known type is dropped without an error.
    /// </summary>
    public void AddUpgradeable(IUpgradeable upgradeable, bool refreshStoreState, string source, string subsource) =>
        AddUpgradeable(upgradeable, refreshStoreState, source, subsource, currentUserDataProgress);

    public void AddUpgradeable(
        IUpgradeable upgradeable, bool refreshStoreState, string source, string subsource, UserProgressData? userProgressData)
    {
        // The type reported by GetUpgradeableType picks the list, and the cast follows it. An
        // object whose class does not match its reported type reaches the progression as null.
        switch (upgradeable.GetUpgradeableType())
        {
            case UpgradeableType.Business:
                userProgressData?.AddBusiness(upgradeable as Business);
                break;
            case UpgradeableType.Character:
                userProgressData?.AddCharacter(upgradeable as Character, refreshStoreState, source, subsource);
                break;
            case UpgradeableType.Costume:
                userProgressData?.AddCostume(upgradeable as Costume, refreshStoreState, source, subsource);
                break;
            case UpgradeableType.Repeater:
                userProgressData?.AddRepeater(upgradeable as Repeater, refreshStoreState, source, subsource);
                break;
            case var type:
                // Thrown with or without a progression, so a new upgradeable type needs its own
                // case above.
                throw new NotImplementedException("Nothing owned is a " + type);
        }
    }

    /// <summary>
    /// Null means either that the thing is not owned or that there is no progression to look in;
    /// callers cannot tell the two apart.
    /// </summary>
    public IUpgradeable? GetUpgradeableFromData(IProgressData? data, UserProgressData? userProgressData = null) =>
        OrActive(userProgressData)?.GetUpgradeableFromData(data);

    public IUpgradeable? GetUpgradeableFromData(UpgradeableType type, IProgressData? data, UserProgressData? userProgressData = null) =>
        OrActive(userProgressData)?.GetUpgradeableFromData(type, data);

    public T? GetUpgradeableFromData<T>(IProgressData? data, UserProgressData? userProgressData = null) where T : class, IUpgradeable =>
        GetUpgradeableFromData(data, userProgressData) as T;

    /// <summary>
    /// Something found that is not a T also comes back as null, because of the cast.
    /// </summary>
    public T? GetUpgradeableFromData<T>(UpgradeableType type, IProgressData? data, UserProgressData? userProgressData = null)
        where T : class, IUpgradeable =>
        GetUpgradeableFromData(type, data, userProgressData) as T;

    public IUpgradeable? GetUpgradeableFromCardType(string? cardType, UserProgressData? userProgressData = null) =>
        OrActive(userProgressData)?.GetUpgradeableFromCardType(cardType);

    public IUpgradeable? GetUpgradeableFromCardType(UpgradeableType type, string? cardType, UserProgressData? userProgressData = null) =>
        OrActive(userProgressData)?.GetUpgradeableFromCardType(type, cardType);

    public T? GetUpgradeableFromCardType<T>(string? cardType, UserProgressData? userProgressData = null) where T : class, IUpgradeable =>
        GetUpgradeableFromCardType(cardType, userProgressData) as T;

    /// <summary>
    /// With no progression the result is null, not an empty list, so callers must check before they
    /// loop.
    /// </summary>
    public List<IUpgradeable>? GetUpgradeables(Func<IUpgradeable, bool> predicate, UserProgressData? userProgressData = null) =>
        OrActive(userProgressData)?.GetUpgradeables(predicate);

    public List<IUpgradeable>? GetUpgradeables(
        UpgradeableType type, Func<IUpgradeable, bool> predicate, UserProgressData? userProgressData = null) =>
        OrActive(userProgressData)?.GetUpgradeables(type, predicate);

    /// <summary>
    /// Unlocked means that the progression holds an object for this data. Without a progression
    /// everything counts as locked.
    /// </summary>
    public bool IsUnlocked(IProgressData? dataAsset, UserProgressData? userProgressData = null) =>
        GetUpgradeableFromData(dataAsset, userProgressData) != null;

    public bool IsUnlocked(UpgradeableType type, IProgressData? dataAsset, UserProgressData? userProgressData = null) =>
        GetUpgradeableFromData(type, dataAsset, userProgressData) != null;

    /// <summary>
    /// Characters and repeaters are joined under their common base class, since either may wear the
    /// costume. It throws while no content is active.
    /// </summary>
    public bool IsCostumeEquipped(CostumeData costumeData) =>
        active.characters.Concat<AbstractCharacter>(active.repeaters)
            .Any(character => character.abstractCharacterData?.currentCostumeData == costumeData);

    /// <summary>
    /// Takes the first match in list order, built or not, and null if no business lists the
    /// character. Businesses without data are passed over.
    /// </summary>
    public Business? GetBusinessWithAssociatedCharacter(CharacterData characterData) =>
        active.businesses.FirstOrDefault(business => business.businessData?.associatedCharacters.Contains(characterData) ?? false);

    /// <summary>
    /// Unlike GetBusinessWithAssociatedCharacter, this wants a built business and asks DataManager
    /// for the linked characters. Data that is not CharacterData, such as a repeater's, gives false
    /// at once.
    /// </summary>
    public bool IsAssociatedBusinessOpened(AbstractCharacterData abstractCharacterData) =>
        abstractCharacterData is CharacterData characterData && active.businesses.Any(business =>
            business is { isBuilt: true, businessData: { } businessData }
            && (DataManager.instance.GetAssociatedCharacters(businessData)?.Contains(characterData) ?? false));

    /// <summary>
    /// Runs again whenever a subscribed business reports a change, and replaces the old sum instead
    /// of adjusting it, so no drift builds up. With 5 and 7 from built businesses that collect by
    /// themselves and 9 from one that does not, the result is 12.
    /// </summary>
    public void CalculateIdleCurrencyPerSecond()
    {
        var sum = 0.0;
        foreach (var business in active.businesses)
        {
            if (!business.hasAutoCollect || !business.isBuilt)
                continue;
            // A business without data is logged and adds nothing, so that the others still count.
            if (business.businessData == null)
                Log.Error("Cannot get idle currency per second from " + business.dataName + " because it doesn't exist in data.");
            else
                sum += business.GetCurrentIdleCurrencyPerSecond();
        }
        // Written once after the loop, so listeners never see a partial sum.
        cashPerSecond = sum;
    }

    /// <summary>
    /// Takes in every business of the active progression, without the built and auto-collect
    /// conditions of CalculateIdleCurrencyPerSecond, so the two sums can differ.
    /// </summary>
    public double BusinessIdleCurrencyPerSecond() => active.businesses.Sum(business => business.GetCurrentIdleCurrencyPerSecond());

    /// <summary>Zero without a built business: rewards are priced with it.</summary>
    public double AveragePotentialIdleCurrencyPerSecond() =>
        built.Select(business => business.GetPotentialIdleCurrencyPerSecond()).DefaultIfEmpty(0).Average();

    /// <summary>
    /// Max throws on an empty sequence of doubles; DefaultIfEmpty supplies the 0 that stands for no
    /// built business.
    /// </summary>
    public double HighestBusinessIdleCurrencyPerSecond() =>
        built.Select(business => business.GetPotentialIdleCurrencyPerSecond()).DefaultIfEmpty(0).Max();

    /// <summary>
    /// The level of each built business is its number of customers: levels 10 and 25 make 35.
    /// </summary>
    public int GetTotalCustomers() => built.Sum(business => business.level);

    public void BusinessSkipTime(double timeInHours)
    {
        foreach (var business in active.businesses)
            business.SkipTime(timeInHours);
    }

    /// <summary>
    /// Works on the progression it is given, which need not be the active one. Each business has
    /// its unlock actions performed before it is activated itself.
    /// </summary>
    public void PerformBreakpointUnlockActions(UserProgressData userProgressData)
    {
        foreach (var business in userProgressData.businesses)
        {
            foreach (var action in UnlockActionsOf(business))
                action.Perform();
            business.ActivateBusiness();
        }
    }

    /// <summary>
    /// The counterpart of PerformBreakpointUnlockActions. The actions are undone in the same order
    /// as they were performed, not in reverse, so they must not depend on one another's order.
    /// </summary>
    public void UndoBreakpointUnlockActions(UserProgressData userProgressData)
    {
        foreach (var business in userProgressData.businesses)
        {
            foreach (var action in UnlockActionsOf(business))
                action.Undo();
            business.DeactivateBusiness();
        }
    }

    /// <summary>
    /// Evaluated lazily: the breakpoints are read while the caller loops, not when this is called.
    /// </summary>
    internal static IEnumerable<UnlockAction> UnlockActionsOf(Business business) =>
        business.unlockedBreakpoints.SelectMany(breakpoint => breakpoint.unlockActions);

    /// <summary>
    /// Filters afresh at each use, so a business built since the last call is included.
    /// </summary>
    IEnumerable<Business> built => active.businesses.Where(business => business.isBuilt);

    UserProgressData? OrActive(UserProgressData? userProgressData) => userProgressData ?? currentUserDataProgress;

    int GetNumberOfCharactersOfRarity(ItemRarity rarity, CharacterState state)
    {
        // Reads the active progression and so throws while there is none, whereas the other two
        // states can do without one.
        if (state == CharacterState.Owned)
            return active.characters.Count(character => character.characterData?.rarity == rarity);

        // No current season counts as no businesses and gives 0. For Unowned, IsUnlocked is asked
        // about each character; with no active progression each of them counts as not owned. If a
        // season links 6 common characters and the player has 4 of them, InSeason gives 6 and
        // Unowned 2.
        return (SeasonService.instance.currentSeasonData?.activeBusinesses ?? [])
            .SelectMany(business => business.businessData!.associatedCharacters)
            .Count(character => character.rarity == rarity
                && (state == CharacterState.InSeason || !IsUnlocked(UpgradeableType.Character, character)));
    }
}
