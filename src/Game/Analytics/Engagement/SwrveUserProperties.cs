/*
 * Each Update method recounts one family from the current user data and passes the result to Set,
 * which marks a property dirty only when its text differs from the stored one.
 * GetUpdatedProperties collects the dirty ones and clears their marks, so a value goes out once
 * per change. The constructor runs every count, so the user and the permanent progress must be
 * loaded before it is called.
 */
using System.Globalization;

namespace Gildenrow;

/// <summary>What the engagement platform knows of the player's permanent content, and which of it has changed since it was told.</summary>
public sealed class SwrveUserProperties
{
    const string PlayerId = "PlayerId", Season = "Season", Businesses = "Businesses";
    const string Characters = "Characters", Costumes = "Costumes", Repeaters = "Collectors";

    static readonly ItemRarity[] Rarities = [ItemRarity.Common, ItemRarity.Rare, ItemRarity.Epic, ItemRarity.Legendary];

    sealed record Property(string value, bool isDirty);

    // In the order in which the constructor sets them first, which is the order in which they are reported.
    readonly OrderedDictionary<string, Property> _properties = [];

    public SwrveUserProperties()
    {
        Set(PlayerId, BaseGameController.instance.user!.playerId, initial: "");
        UpdatePermanentSeasonNumber();
        UpdatePermanentBusinessCounts();
        UpdatePermanentCharacterCounts();
        UpdatePermanentCostumeCounts();
        UpdatePermanentRepeaterCounts();
    }

    static UserProgressData permanent => UserData.current!.permanentUserDataProgress!;

    public void UpdatePermanentSeasonNumber() => Set(Season, UserData.current!.permanentSeasonNumber);

    public void UpdatePermanentBusinessCounts() =>
        SetUnlocked(Businesses, permanent.businesses.Count(static business => business.purchased));

    public void UpdatePermanentCharacterCounts() => SetCounts(Characters, permanent.characters);

    /// <summary>
    /// A costume without costumeData compares null with false and is left out, just like a default
    /// one.
    /// </summary>
    public void UpdatePermanentCostumeCounts() =>
        SetCounts(Costumes, [.. permanent.costumes.Where(static costume => costume.costumeData?.IsDefault() == false)]);

    public void UpdatePermanentRepeaterCounts() => SetCounts(Repeaters, permanent.repeaters);

    /// <summary>The changed properties. This call marks them as reported.</summary>
    public Dictionary<string, string> GetUpdatedProperties()
    {
        // ToDictionary copies the entries first, so the loop can replace records in _properties
        // without disturbing an enumeration of it.
        var updated = _properties.Where(static entry => entry.Value.isDirty).ToDictionary(static it => it.Key, static it => it.Value.value);
        foreach (var (key, value) in updated)
            _properties[key] = new(value, isDirty: false);
        return updated;
    }

    /// <summary>
    /// Sets the total and one count per listed rarity, under keys such as "ZRW.CharactersUnlocked"
    /// and "ZRW.RareCharactersUnlocked". An item of a rarity outside Rarities counts in the total
    /// only.
    /// </summary>
    void SetCounts(string family, IReadOnlyList<IUpgradeable> owned)
    {
        SetUnlocked(family, owned.Count);
        foreach (var rarity in Rarities)
            SetUnlocked(rarity + family, owned.Count(item => item.GetRarity() == rarity));
    }

    void SetUnlocked(string what, int count) => Set($"ZRW.{what}Unlocked", count);

    void Set(string key, int number) => Set(key, number.ToString(CultureInfo.InvariantCulture), initial: "0");

    void Set(string key, string value, string initial)
    {
        // The initial value enters as clean, so a count that starts at 0 isn't reported, while one
        // that starts at 3 is. A change from 3 to 4 and back before the next report leaves the
        // property dirty, and 3 is sent again.
        _properties.TryAdd(key, new(initial, isDirty: false));
        if (_properties[key].value != value)
            _properties[key] = new(value, isDirty: true);
    }
}
