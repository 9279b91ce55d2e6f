using System;
using System.IO;
using System.Security.Cryptography;
using System.Text.Json;

namespace Gildenrow.Server;

/// <summary>What one machine's server and games agree on. Made at the first start; it belongs into no repository and no log.</summary>
public sealed class ServerSettings
{
    static readonly JsonSerializerOptions Written = new() { WriteIndented = true };

    /// <summary>Signs every call. A game that uses another machine's server needs that server's secret.</summary>
    public string secret { get; init; } =
        RandomNumberGenerator.GetString("abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789", 32);

    /// <summary>Signs the reports of an outside provider of offers.</summary>
    public string offerwallSecret { get; init; } = RandomNumberGenerator.GetString("abcdefghijklmnopqrstuvwxyz", 10);

    /// <summary>Addresses that tell whether the game is connected. None: the game's server itself.</summary>
    public string[] connectionTests { get; init; } = [];

    public static string FolderIn(string dataFolder) => Path.Combine(dataFolder, "server");

    public static ServerSettings Open(string folder)
    {
        var file = Path.Combine(folder, "settings.json");
        try
        {
            var text = File.Exists(file) ? File.ReadAllText(file) : "null";
            if (JsonSerializer.Deserialize<ServerSettings>(text) is { secret.Length: > 0 } known)
            {
                // Older files lack offerwallSecret; the generated one is written so that it is the same at the next start.
                if (!text.Contains(nameof(offerwallSecret)))
                    Write(file, JsonSerializer.Serialize(known, Written));
                return known;
            }
        }
        catch (JsonException)
        {
            File.Move(file, file + ".unreadable", overwrite: true);
        }
        var made = new ServerSettings();
        Write(file, JsonSerializer.Serialize(made, Written));
        return made;
    }

    static void Write(string file, string text)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using (var writer = new StreamWriter(file + ".new", options))
            writer.Write(text);
        File.Move(file + ".new", file, overwrite: true);
    }
}
