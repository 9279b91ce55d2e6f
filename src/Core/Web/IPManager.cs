/*
 * Looks up a local address of the chosen family among this machine's network interfaces.
 */
using System.Net.NetworkInformation;
using System.Net.Sockets;

namespace Quenmark.Core;

public enum IPType { IPv4, IPv6 }

public static class IPManager
{
    /// <summary>This machine's address: that of the last network it is in.</summary>
    public static string? GetIP(IPType type)
    {
        if (type == IPType.IPv6 && !Socket.OSSupportsIPv6)
            return null;
        var family = type == IPType.IPv6 ? AddressFamily.InterNetworkV6 : AddressFamily.InterNetwork;
        // Each network offers its first address of the family, or null if it has none. When no
        // network has one the result is an empty string, whereas null means that the system lacks
        // IPv6.
        return NetworkInterface.GetAllNetworkInterfaces()
            .Select(network => network.GetIPProperties().UnicastAddresses.FirstOrDefault(entry => entry.Address.AddressFamily == family))
            .LastOrDefault(entry => entry != null)?.Address.ToString() ?? "";
    }
}
