/*
 * Gathers balances, upgrade levels and card counts into the named fields of one event. Summarise
 * picks what counts as owned, and GetStringData turns each list into a single string with a size
 * constant for its kind. All of it is read from live player data and services during construction,
 * so the event must be created while the data of the season being left is still in place.
 */
namespace Gildenrow;

/// <summary>What the player owns when a season is left. A list reads "name,number|name,number".</summary>
public sealed class SeasonSummaryEvent(UserData userData) : ZRWVantryEvent("seasonSummary", Summarise(userData))
{
    /// <summary>
    /// Handed to FormatString along with the joined text. The levels and the cards of one kind
    /// share a size.
    /// </summary>
    const int BUSINESSES_SIZE = 500, CHARACTERS_SIZE = 2000, REPEATER_SIZE = 500, AVATAR_SIZE = 100;

    static (string, object)[] Summarise(UserData user)
    {
        // Businesses are narrowed to the purchased ones and repeaters to the known ones, while
        // characters go in unfiltered.
        var businesses = user.businesses!.Where(static business => business.purchased).ToList();
        var characters = user.characters!;
        var collectors = DataManager.instance.allCharacterDatas.Where(IsKnownCollector).ToList();
        var avatars = AvatarService.current?.GetUnlockedAvatarDatas() ?? [];
        return
        [
            ("dazevodazBalance", ClampToNonNegativeInt32(user.dazeVodaz)),
            ("liquorBalance", ClampToNonNegativeInt32(user.softCurrency)),
            ("businessLevels", GetStringData(businesses, static it => $"{it.dataName},{it.GetUpgradeLevel()}", BUSINESSES_SIZE)),
            ("characterLevels", GetStringData(characters, static it => $"{it.characterDataName},{it.GetUpgradeLevel()}", CHARACTERS_SIZE)),
            ("collectorLevels", GetStringData(collectors, static it => $"{it.displayName},{it.level}", REPEATER_SIZE)),
            ("businessCards", GetStringData(businesses, static it => $"{it.dataName},{it.GetNumberOfOwnedCards()}", BUSINESSES_SIZE)),
            ("characterCards", GetStringData(characters, static it => $"{it.dataName},{it.GetNumberOfOwnedCards()}", CHARACTERS_SIZE)),
            ("collectorCards", GetStringData(collectors, static it => $"{it.displayName},{CardsOrShards(it)}", REPEATER_SIZE)),
            ("avatarsOwned", GetStringData(avatars, static it => it.avatarId, AVATAR_SIZE)),
        ];
    }

    // A repeater with a single bonus can't be upgraded, so there is nothing to tell of it.
    static bool IsKnownCollector(AbstractCharacterData data) =>
        data.GetType() == typeof(RepeaterData) && data.upgradeBonuses.Count >= 2 && (data.IsUnlocked() || Shards(data) > 0);

    /// <summary>
    /// The number means cards for an unlocked repeater and shards for a locked one; the event's
    /// text doesn't say which.
    /// </summary>
    static int CardsOrShards(AbstractCharacterData data) =>
        data.IsUnlocked() ? UserDataService.instance.cards?.GetCardAmount(data.GetLegacyCardType()) ?? 0 : Shards(data);

    static int Shards(AbstractCharacterData data) => data.shardData is { } shards ? ShardService.GetShardCount(shards) : 0;

    /// <summary>
    /// Clamping comes before the cast so that large balances can't overflow: -3 gives 0, 5e9 gives
    /// 2147483647, and 2.5 gives 2, because Math.Round takes the even neighbour.
    /// </summary>
    static int ClampToNonNegativeInt32(double value) => (int)Math.Round(Math.Clamp(value, 0, int.MaxValue));

    static string GetStringData<T>(IEnumerable<T> list, Func<T, string> itemText, int size) =>
        FormatString(string.Join('|', list.Select(itemText)), size);
}
