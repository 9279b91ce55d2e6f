using System.IO;
using System.Security.Cryptography;
using System.Text;

namespace Gildenrow;

/// <summary>Under which id the player's machine is known, to the server and to enciphered files.</summary>
public static class PlayerID
{
    // Every save made so far hangs on it.
    const string Salt = "*lantrn";

    static string? _playerIDCache, _cachedFor;

    public static string GetPlayerID()
    {
        if (_playerIDCache == null || _cachedFor != Machine.dataFolder)
            (_playerIDCache, _cachedFor) = (GetMd5Hash(Installation.id + Salt), Machine.dataFolder);
        return _playerIDCache;
    }

    public static string GetMd5Hash(string input) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(input)));

    /// <summary>A desktop has none. The answer comes all the same: the loading screen waits for it.</summary>
    public static void CacheAdvertisingID(Action<bool>? isCached) => isCached?.Invoke(true);

    public static string GetAdvertisingID() => "";
}

/// <summary>Tells this copy of the game from every other. Nothing of the machine itself is told.</summary>
static class Installation
{
    static string file => Path.Combine(Machine.dataFolder, "installation.txt");

    public static string id
    {
        get
        {
            if (File.Exists(file) && File.ReadAllText(file).Trim() is { Length: > 0 } known)
                return known;
            var made = Guid.NewGuid().ToString("N");
            SafeFile.Write(file, Encoding.ASCII.GetBytes(made));
            return made;
        }
    }
}
