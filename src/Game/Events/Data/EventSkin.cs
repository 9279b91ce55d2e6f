/*
 * Collects an event's themes, stories and skins in lists that other data addresses by index. The
 * lookups accept any index, negative ones included: a missing skin gives null, a missing story an
 * empty Story.
 */
namespace Gildenrow;

/// <summary>How an event looks and what it tells.</summary>
public sealed class EventSkin : DataAsset
{
    public EventThemeSettings? themeSettings;
    public List<Story> storyDataList = [];
    public List<CharacterSkinData> characterSkinData = [];
    public List<CostumeSkinData> costumeSkinData = [];
    public List<EventBusinessSkinData> businessSkinData = [];
    public List<SeasonSkinData> seasonSkinData = [];

    /// <summary>
    /// The empty Story is new at each call and isn't added to the list.
    /// </summary>
    public Story GetStoryAtIndex(int index) => storyDataList.ElementAtOrDefault(index) ?? new();

    public CharacterSkinData? GetCharacterSkinAtIndex(int index) => characterSkinData.ElementAtOrDefault(index);
    public CostumeSkinData? GetCostumeSkinAtIndex(int index) => costumeSkinData.ElementAtOrDefault(index);
    public EventBusinessSkinData? GetBusinessSkinAtIndex(int index) => businessSkinData.ElementAtOrDefault(index);
    public SeasonSkinData? GetSeasonSkinAtIndex(int index) => seasonSkinData.ElementAtOrDefault(index);

    /// <summary>
    /// T picks the list, and only an exact element type matches: CostumeSkinData finds the
    /// costumes, while a base class or an interface of it gives null.
    /// </summary>
    public T? GetSkinAtIndex<T>(int index) where T : class =>
        new IList[] { characterSkinData, costumeSkinData, businessSkinData, seasonSkinData }.OfType<List<T>>()
            .FirstOrDefault()?.ElementAtOrDefault(index);

    public sealed class Story
    {
        public List<AssetReferencePlotPointSequenceData> plotpointList = [];
        /// <summary>
        /// A story can bring a theme of its own beside the skin's.
        /// </summary>
        public EventThemeSettings? themeSettings;
        public LocalizableString? displayName;
    }
}
