/*
 * Lists by hand which figures formulas may read, as a table from class and name to a function that
 * reads the number. Find searches it for a live object, starting at the object's own class and
 * going up through its base classes. ProviderType separately turns an authored class name back
 * into a type, for EconomyBindingProviderReference.
 */
namespace Gildenrow;

/// <summary>The figures of game objects that formulas may read.</summary>
public static class EconomyProperties
{
    /// <summary>
    /// The names are those that formulas use, and upper and lower case matter.
    /// EconomyObject.Resolve gives 0 for a name that is missing here, so renaming an entry silently
    /// changes the formulas that read it through an object.
    /// </summary>
    static readonly Dictionary<Type, Dictionary<string, Func<object, double>>> Readable = new()
    {
        [typeof(UserData)] = Of<UserData>(
            ("seasonIndex", user => user.seasonIndex),
            ("cashCrateLevel", user => user.cashCrateLevel),
            ("secondsSinceLastTimerTrunk", user => user.secondsSinceLastTimerTrunk),
            ("goal", user => user.goal),
            ("cashEarnedSinceAscension", user => user.cashEarnedSinceAscension),
            ("lifeTimeCashEarned", user => user.lifeTimeCashEarned),
            ("cashPerSecond", user => user.cashPerSecond),
            ("idleCurrency", user => user.idleCurrency),
            ("softCurrency", user => user.softCurrency),
            ("characterCount", user => user.characterCount),
            ("highestCharacterLevel", user => user.highestCharacterLevel),
            ("highestBusinessLevel", user => user.highestBusinessLevel),
            ("highestCostumeLevel", user => user.highestCostumeLevel),
            ("commonCharactersOwned", user => user.commonCharactersOwned),
            ("rareCharactersOwned", user => user.rareCharactersOwned),
            ("epicCharactersOwned", user => user.epicCharactersOwned),
            ("legendaryCharactersOwned", user => user.legendaryCharactersOwned),
            ("commonCharactersNotOwned", user => user.commonCharactersNotOwned),
            ("rareCharactersNotOwned", user => user.rareCharactersNotOwned),
            ("epicCharactersNotOwned", user => user.epicCharactersNotOwned),
            ("legendaryCharactersNotOwned", user => user.legendaryCharactersNotOwned),
            ("commonCharactersInSeason", user => user.commonCharactersInSeason),
            ("rareCharactersInSeason", user => user.rareCharactersInSeason),
            ("epicCharactersInSeason", user => user.epicCharactersInSeason),
            ("legendaryCharactersInSeason", user => user.legendaryCharactersInSeason)),
        [typeof(UserProgressData)] = Of<UserProgressData>(
            ("seasonIndex", progress => progress.seasonIndex),
            ("cashCrateLevel", progress => progress.cashCrateLevel),
            ("secondsSinceLastTimerTrunk", progress => progress.secondsSinceLastTimerTrunk)),
        [typeof(AbstractBusiness)] = Of<AbstractBusiness>(("level", business => business.level)),
        [typeof(AbstractCharacter)] = Of<AbstractCharacter>(("level", character => character.level)),
        [typeof(Costume)] = Of<Costume>(("level", costume => costume.level)),
    };

    // The classes that an authored economy may name as the source of its figures.
    static readonly Type[] ProviderTypes =
        [typeof(UserData), typeof(UserProgressData), typeof(Business), typeof(Character), typeof(Repeater), typeof(Costume)];

    /// <summary>
    /// Compares the bare class name without its namespace, the same form that
    /// EconomyBindingProviderReference.Create stores. Gives null for a class that isn't listed.
    /// </summary>
    public static Type? ProviderType(string name) => Array.Find(ProviderTypes, type => type.Name == name);

    public static Func<object, double>? Find(object provider, string property)
    {
        // A class that is listed but lacks the name doesn't end the search; its base classes are
        // tried next. So an entry for a base class serves all its subclasses, and a subclass can
        // override a single name with an entry of its own.
        for (var type = provider.GetType(); type != null; type = type.BaseType)
            if (Readable.TryGetValue(type, out var properties) && properties.TryGetValue(property, out var read))
                return read;
        // Neither the class nor any of its bases offers the figure.
        return null;
    }

    /// <summary>
    /// Wraps each reader so that it takes a plain object, which lets one table hold readers for
    /// different classes. The cast holds because Find only returns readers listed for the
    /// provider's class or one of its bases. A name given twice for one class throws while the
    /// table is built.
    /// </summary>
    static Dictionary<string, Func<object, double>> Of<T>(params (string name, Func<T, double> read)[] properties) =>
        properties.ToDictionary(property => property.name, property => (Func<object, double>)(provider => property.read((T)provider)));
}
