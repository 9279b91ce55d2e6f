/*
 * Declares an asset type that adds no members to DataAsset.
 */
namespace Gildenrow;

public sealed class SharedEventConfigurationData : DataAsset;
