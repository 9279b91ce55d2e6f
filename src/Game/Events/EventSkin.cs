/*
 * Holds an event's theme, its stories and its skins for characters, costumes, businesses and
 * seasons as plain lists, of which only the stories have a lookup by index.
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
    /// An index outside the list, negative ones included, gives a new empty story instead of an
    /// exception, so callers needn't check the range.
    /// </summary>
    public Story GetStoryAtIndex(int index) => storyDataList.ElementAtOrDefault(index) ?? new();

    public sealed class Story
    {
        public List<AssetReferencePlotPointSequenceData> plotpointList = [];
        public EventThemeSettings? themeSettings;
        public LocalizableString? displayName;
    }
}
