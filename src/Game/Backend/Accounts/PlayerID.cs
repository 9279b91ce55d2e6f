using System.Security.Cryptography;
using System.Text;

namespace Gildenrow;

/// <summary>Under which id the player's machine is known, to the server and to enciphered files.</summary>
public static class PlayerID
{
    public const string PLAYER_ID_GO_NAME = "PlayerIDReceiver";

    // Never change it: the player id, and with it every existing save, depends on it.
    const string Salt = "*lantrn";

    static string? _advertisingIDCache;
    static Action<bool>? _cachedAdIDCallback;

    public static string GetPlayerID() => GetMd5Hash(Installation.id + Salt);

    public static string GetMd5Hash(string input) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(input)));

    public static void CacheAdvertisingID(Action<bool>? isCached)
    {
        if (_advertisingIDCache != null)
        {
            isCached?.Invoke(true);
            return;
        }
        _cachedAdIDCallback = isCached;
        AdvertisingIds.current.Fetch(new SceneObject(PLAYER_ID_GO_NAME).Add<PlayerIDReceiver>().AdvertisingIDCallback);
    }

    /// <summary>An empty id also counts as an answer.</summary>
    public static void SetAdvertisementID(string id)
    {
        _advertisingIDCache = id;
        _cachedAdIDCallback?.Invoke(true);
    }

    public static string GetAdvertisingID() => _advertisingIDCache ?? "";
}
