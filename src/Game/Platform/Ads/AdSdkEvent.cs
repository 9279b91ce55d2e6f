namespace Gildenrow;

/// <summary>What an ad network reports about one ad.</summary>
public sealed record AdSdkEvent(AdFormat format, AdCallback callback, string adUnitId, string placement, string network)
{
    /// <summary>Set for the two failures.</summary>
    public AdSdkError? error { get; init; }

    /// <summary>In dollars; set when revenue was paid.</summary>
    public double revenue { get; init; }
}
