namespace Gildenrow;

/// <summary>Where links lead and what they do there.</summary>
public sealed class DeeplinkConfigurationData : DataAsset
{
    /// <summary>The first scheme that matches a link is used.</summary>
    public List<DeeplinkSchemeData> deeplinkHost = [];
    public List<DeeplinkURLData> deeplinkArgs = [];
}
