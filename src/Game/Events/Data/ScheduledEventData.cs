/*
 * Ties one event's rewards, balance and skin together and answers questions that need more than
 * one of them. The mappings choose which story of the skin applies and which of its plot points
 * belongs to which milestone. The lookups go through GetStory, so they depend on the skin's asset
 * being there.
 */
namespace Gildenrow;

/// <summary>One event: its balance, its skin, and which of the two belong together.</summary>
public sealed class ScheduledEventData : DataAsset
{
    EventMilestoneSettings? _rewards = null;
    AssetReferenceEventBalanceData _balance = new();
    AssetReferenceEventSkin _skin = new();
    EventSkinMappings _mappings = new();

    /// <summary>The id of the run that the player's save knows; the asset's own name until the server has named one.</summary>
    public string eventID => UserData.current?.eventRunID is { } run && IsOwnRun(run) ? run : name;
    public EventMilestoneSettings? rewards => _rewards;
    public EventBalanceData? balance => _balance.asset;
    public EventSkin? skin => _skin.asset;
    public string balanceAssetPath => _balance.path;
    public string skinAssetPath => _skin.path;
    public EventSkinMappings mappings => _mappings;

    /// <summary>
    /// Falls back to a new Story when the skin or the mapped story is null, so callers needn't
    /// check.
    /// </summary>
    public EventSkin.Story GetStory() => skin?.GetStoryAtIndex(_mappings.story) ?? new();

    public string? displayName => GetStory().displayName?.GetLocalized();

    /// <summary>
    /// A case-sensitive prefix test: the asset "Fair" owns the run "Fair_12" but not "fair_12". The
    /// length check is needed because every string starts with the empty one.
    /// </summary>
    public bool IsOwnRun(string runID) => name.Length > 0 && runID.StartsWith(name, StringComparison.Ordinal);

    /// <summary>
    /// The index must lie within the mapping. With the mapping 2, NULL_MAPPING, 0, index 0 gives
    /// plot point 2 and index 1 gives null.
    /// </summary>
    public AssetReferencePlotPointSequenceData? GetMilestonePlotpointReferenceAtIndex(int index) =>
        _mappings.milestoneListStoryMapping[index] is var place and not EventSkinMappings.NULL_MAPPING
            ? GetStory().plotpointList[place] : null;

    public PlotPointSequenceData? GetMilestonePlotpointAtIndex(int index) =>
        GetMilestonePlotpointReferenceAtIndex(index)?.assetWithoutCaching;

    public AssetReferencePlotPointSequenceData? GetMilestonePlotpointReferenceByName(string name)
    {
        // Compares the names of the assets themselves. A miss is reported, and the caller still
        // gets null.
        var found = GetStory().plotpointList.Find(story => story.asset?.name == name);
        if (found == null)
            BugSnagHelper.Notify(new KeyNotFoundException(
                $"Unable to find plot point with name {name}. Check Associated Plotpoint in backend Milestone settings"));
        return found;
    }
}
