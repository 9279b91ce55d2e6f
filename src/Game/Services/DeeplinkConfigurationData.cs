/*
 * Declares a data asset type that adds nothing to its base.
 */
namespace Gildenrow;

public sealed class DeeplinkConfigurationData : DataAsset;
