/*
 * An empty DataAsset type, with no fields of its own.
 */
namespace Gildenrow;

public sealed class OfferwallConfigurationData : DataAsset;
