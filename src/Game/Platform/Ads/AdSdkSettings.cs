namespace Gildenrow;

/// <summary>What the game tells an ad network about itself and the player.</summary>
public sealed class AdSdkSettings
{
    public string sdkKey = "", userId = "";
    public bool hasUserConsent, isDoNotSell = true, isAgeRestricted = true, isVerbose;

    /// <summary>For the partner network.</summary>
    public string[]? dataProcessingOptions;
    public bool isAdvertiserTrackingEnabled;
}
