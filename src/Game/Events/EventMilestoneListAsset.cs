/*
 * A data asset type that adds no members to DataAsset.
 */
namespace Gildenrow;

public sealed class EventMilestoneListAsset : DataAsset;
