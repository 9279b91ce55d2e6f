using System.IO;
using System.Security.Cryptography;
using System.Text;

namespace Gildenrow;

/// <summary>Tells this copy of the game from every other. Nothing of the machine itself is told.</summary>
static class Installation
{
    public const string KeyHeader = "Device-Key";

    sealed record Known(string folder, string id);

    static Known? _known;

    /// <summary>A secret: it is never shown, sent or logged.</summary>
    public static string id => (_known?.folder == Machine.dataFolder ? _known : _known = new(Machine.dataFolder, ReadOrMake())).id;

    /// <summary>Proves to the server that a call comes from this device. It can't be worked out from the player id.</summary>
    public static string key => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(id)));

    static string ReadOrMake()
    {
        var file = Path.Combine(Machine.dataFolder, "installation.txt");
        if (File.Exists(file) && SafeFile.Insist(() => File.ReadAllText(file)).Trim() is { Length: > 0 } known)
            return known;
        var made = RandomNumberGenerator.GetHexString(32, lowercase: true);
        SafeFile.Write(file, Encoding.ASCII.GetBytes(made));
        return made;
    }
}
