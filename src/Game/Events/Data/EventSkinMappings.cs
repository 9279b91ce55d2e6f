namespace Gildenrow;

/// <summary>Indexes into the lists of an event's balance and skin; -1 is an empty place.</summary>
public sealed class EventSkinMappings
{
    public const int NULL_MAPPING = -1;

    public List<SkinMapping> characters = [], costumes = [], seasons = [], promos = [];
    public List<BusinessSkinMapping> businesses = [];
    public MapPanelMappings mapPanelMappings = new();
    public List<int> milestoneListStoryMapping = [];
    public int story, introPlotpoint;
}
