/*
 * Names an ad's placement, network and unit in one value; two with the same three texts are equal.
 */
namespace Gildenrow;

public sealed record AdMediationInfo(string placement, string network, string adUnitId)
{
    const string INFO_STRING_FORMAT_SOURCE = "Placement {0}, Network {1}, AdUnitId {2}";

    public static readonly AdMediationInfo Empty = new("", "", "");

    public override string ToString() => string.Format(INFO_STRING_FORMAT_SOURCE, placement, network, adUnitId);
}
