/*
 * Gives a data asset its own type and adds no members to DataAsset.
 */
namespace Gildenrow;

public sealed class ShareConfigurationData : DataAsset;
