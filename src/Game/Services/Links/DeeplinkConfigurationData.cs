namespace Gildenrow;

/// <summary>Where links lead and what they do there.</summary>
public sealed class DeeplinkConfigurationData : DataAsset
{
    /// <summary>The first that fits counts.</summary>
    public List<DeeplinkSchemeData> deeplinkHost = [];
    public List<DeeplinkURLData> deeplinkArgs = [];
}
