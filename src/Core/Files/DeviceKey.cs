using System.IO;
using System.Security.Cryptography;
using System.Text;

namespace Quenmark.Core;

/// <summary>This installation's own secret: made at its first use, never part of the game's files.</summary>
public static class DeviceKey
{
    const int Length = 32;

    static readonly Dictionary<string, string> Known = [];

    public static string Get()
    {
        var path = Path.Combine(Machine.dataFolder, "cache.key");
        if (Known.TryGetValue(path, out var key))
            return key;
        key = File.Exists(path) ? File.ReadAllText(path) : "";
        if (key.Length < Length)
        {
            key = Convert.ToHexString(RandomNumberGenerator.GetBytes(Length));
            SafeFile.Write(path, Encoding.ASCII.GetBytes(key));
        }
        return Known[path] = key;
    }
}
