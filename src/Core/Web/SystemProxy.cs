using System.Net;
using System.Net.Http;

namespace Quenmark.Core;

/// <summary>
/// The proxy that the player's system names, for what lies on other machines. The game's own server is on this one: a proxy would look
/// for it in the wrong place, and hear what is played.
/// </summary>
sealed class SystemProxy : IWebProxy
{
    static IWebProxy system => HttpClient.DefaultProxy;

    public ICredentials? Credentials { get => system.Credentials; set => system.Credentials = value; }

    public Uri? GetProxy(Uri destination) => system.GetProxy(destination);

    public bool IsBypassed(Uri host) => host.IsLoopback || IsOwnName(host.Host) || system.IsBypassed(host);

    // The home network knows the machine by the longer name.
    static bool IsOwnName(string host)
    {
        var name = Dns.GetHostName();
        return host.Equals(name, StringComparison.OrdinalIgnoreCase) || host.Equals(name + ".local", StringComparison.OrdinalIgnoreCase);
    }
}
