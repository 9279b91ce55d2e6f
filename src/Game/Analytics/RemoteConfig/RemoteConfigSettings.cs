namespace Gildenrow;

public sealed class RemoteConfigSettings : Settings
{
    /// <summary>How many minutes fetched values count as fresh.</summary>
    public int refreshInterval;

    public int RefreshInterval => refreshInterval;
}
