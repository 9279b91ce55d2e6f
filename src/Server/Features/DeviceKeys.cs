using System.Linq;
using System.Security.Cryptography;
using System.Text;

namespace Gildenrow.Server;

/// <summary>Player ids are no secret, so a device proves itself by the first key that it sent.</summary>
static class DeviceKeys
{
    public const string Header = "Device-Key";

    // A key outlasts the deletion of its street, or anybody could take over the id.
    public static Feature feature => new()
    {
        tables = """
            CREATE TABLE IF NOT EXISTS deviceKeys (playerId TEXT NOT NULL UNIQUE, hash BLOB NOT NULL);
            CREATE INDEX IF NOT EXISTS deviceKeysByHash ON deviceKeys (hash);
            """,
    };

    /// <summary>A device whose first key isn't kept yet passes with any, and an older game without one.</summary>
    public static bool Admits(Database database, string device, string key) =>
        KeptFor(database, device) is not { } kept || CryptographicOperations.FixedTimeEquals(kept, Hash(key));

    /// <summary>Keeps the asker's first key. Called where the server begins to keep something for a device, not for every id that it hears.</summary>
    public static void Keep(Call call)
    {
        if (call.asker is { device.Length: > 0, key.Length: > 0 } asker)
            call.database.Run("INSERT OR IGNORE INTO deviceKeys VALUES ($device, $hash)", ("$device", asker.device), ("$hash", Hash(asker.key)));
    }

    public static bool HasKey(Database database, string device) => KeptFor(database, device) != null;

    public static string? DeviceOf(Database database, string key) => database.Read(
        "SELECT playerId FROM deviceKeys WHERE hash = $hash ORDER BY rowid LIMIT 1",
        static row => row.GetString(0), ("$hash", Hash(key))).SingleOrDefault();

    static byte[]? KeptFor(Database database, string device) => database.Read(
        "SELECT hash FROM deviceKeys WHERE playerId = $device", static row => (byte[])row[0], ("$device", device)).SingleOrDefault();

    static byte[] Hash(string key) => SHA256.HashData(Encoding.UTF8.GetBytes(key));
}
