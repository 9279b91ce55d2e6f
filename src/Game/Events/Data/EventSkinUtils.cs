/*
 * Resolves the index pairs of an event's mappings into objects, one method for each kind. Four of
 * them hand their lists to Pair, which skips pairs that can't be resolved; GetAssociatedCharacters
 * needs no skins and does its own lookup. Results keep the order of the mappings but may be
 * shorter, so a position in a result isn't a position in the mappings.
 */
namespace Gildenrow;

/// <summary>Pairs the skins of an event with what they dress.</summary>
public static class EventSkinUtils
{
    public static List<CharacterMapping> GetCharacterMappings(ScheduledEventData eventData) =>
        Pair(eventData.mappings.characters, eventData.balance?.characters?.dataList, eventData.skin?.characterSkinData, (skin, data) =>
            new CharacterMapping(skin, data));

    public static List<CostumeMapping> GetCostumeMappings(ScheduledEventData eventData) =>
        Pair(eventData.mappings.costumes, eventData.balance?.costumes?.dataList, eventData.skin?.costumeSkinData, (skin, data) =>
            new CostumeMapping(skin, data));

    public static List<BusinessMapping> GetBusinessMappings(ScheduledEventData eventData) =>
        Pair(eventData.mappings.businesses.Select(mapping => mapping.business), eventData.balance?.businesses?.dataList,
            eventData.skin?.businessSkinData, (skin, data) => new BusinessMapping(skin, data));

    public static List<SeasonMapping> GetSeasonMappings(ScheduledEventData eventData) =>
        Pair(eventData.mappings.seasons, eventData.balance?.seasons?.dataList, eventData.skin?.seasonSkinData, (skin, data) =>
            new SeasonMapping(skin, data));

    /// <summary>
    /// A business counts here even if its skin is missing. Character indexes that find nothing,
    /// such as -1, are left out, so a business may come with an empty list.
    /// </summary>
    public static List<BusinessAssociatedCharactersMapping> GetAssociatedCharacters(ScheduledEventData eventData)
    {
        var businesses = eventData.balance?.businesses?.dataList ?? [];
        var characters = eventData.balance?.characters?.dataList ?? [];
        return eventData.mappings.businesses
            .Where(mapping => businesses.ElementAtOrDefault(mapping.business.balance) != null)
            .Select(mapping => new BusinessAssociatedCharactersMapping(businesses[mapping.business.balance]!,
                mapping.characters.Select(characters.ElementAtOrDefault).OfType<CharacterData>().ToList()))
            .ToList();
    }

    /// <summary>
    /// Keeps a mapping only if its balance index finds data and its skin index is below the number
    /// of skins. With three data entries, balance 4 or -1 is dropped. A null list of data or skins
    /// gives an empty result, since a comparison with null is false.
    /// </summary>
    static List<TPair> Pair<TData, TSkin, TPair>(IEnumerable<SkinMapping> mappings, List<TData?>? data, List<TSkin>? skins,
        Func<TSkin, TData, TPair> pair) where TData : class =>
        mappings.Where(mapping => data?.ElementAtOrDefault(mapping.balance) != null && mapping.skin < skins?.Count)
            .Select(mapping => pair(skins![mapping.skin], data![mapping.balance]!)).ToList();
}
