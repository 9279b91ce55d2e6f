/*
 * Ties an event's balance, skin and milestone settings together under one id, and uses the
 * mappings to pick the story that the event tells from its skin.
 */
namespace Gildenrow;

/// <summary>One event: its balance, its skin, and which of the two belong together.</summary>
public sealed class ScheduledEventData : DataAsset
{
    EventMilestoneSettings? _rewards = null;
    AssetReferenceEventBalanceData _balance = new();
    AssetReferenceEventSkin _skin = new();
    EventSkinMappings _mappings = new();

    /// <summary>
    /// The asset's name is the id that saved summaries are compared with, so renaming the asset
    /// cuts them off from it.
    /// </summary>
    public string eventID => name;
    public EventMilestoneSettings? rewards => _rewards;
    public EventBalanceData? balance => _balance.asset;
    public EventSkin? skin => _skin.asset;
    public string balanceAssetPath => _balance.path;
    public string skinAssetPath => _skin.path;
    public EventSkinMappings mappings => _mappings;

    /// <summary>
    /// A skin that isn't there gives an empty story, whose display name is null.
    /// </summary>
    public EventSkin.Story GetStory() => skin?.GetStoryAtIndex(_mappings.story) ?? new();

    public string? displayName => GetStory().displayName?.GetLocalized();
}
