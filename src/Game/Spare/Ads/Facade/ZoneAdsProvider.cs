/*
 * Adds a zone id to the pretended playback of DefaultAdsProvider.
 */
namespace Gildenrow;

public class ZoneAdsProvider(string zoneId) : DefaultAdsProvider
{
    public string zoneId { get; } = zoneId;
}
