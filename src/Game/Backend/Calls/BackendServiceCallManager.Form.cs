/*
 * Builds the signed form that goes out with a call and supplies the identifiers put into calls.
 * GetForm merges the caller's fields with platform and client version, orders them by ordinal
 * name, encodes the values and appends a signature over the body so far. The identifier getters
 * read store.loadDataUsingGameServiceID each time, so ids and platform names switch together
 * between game service and device.
 */
using System.Security.Cryptography;
using System.Text;

namespace Gildenrow;

// The form of a call: who asks, in which order and in which letters, and the signature over all of it.
public sealed partial class BackendServiceCallManager
{
    const string platformIdentifier = "android";

    // Fields that are sent without the extra encoding.
    static readonly HashSet<string> androidBlackListEncodeForPHPFields = [FRIEND_LIST,
        IDLE_CURRENCY_PER_SECOND, LIFE_TIME_IDLE_CURRENCY_EARNED, EMAIL];

    static GenericStore store => GenericStore.instance;

    public UserAuthenticationData GenerateDefaultUserAuthenticationData() => ThreadUtility.RunOnMainThread(() => new UserAuthenticationData
    {
        gameServiceName = UserDataPrefs.gameServiceConnection,
        gameServiceId = GetGameServiceID(),
        adId = GetAdvertisingID(),
        platform = GetDevicePlatform(),
        platformId = GetDeviceID(),
        cachedUid = store.uid,
    });

    /// <summary>The id that the save is kept under: the game service's when it is loaded from there, else the device's.</summary>
    public string GetConnectorID() => store.loadDataUsingGameServiceID ? store.gameServicesID : GetDeviceID();
    public string GetPlatform() => store.loadDataUsingGameServiceID ? UserDataPrefs.gameServiceConnection : GetDevicePlatform();

    public string GetAdvertisingID() => PlayerID.GetAdvertisingID();
    public string GetDevicePlatform() => platformIdentifier;
    public string GetDeviceID() => PlayerID.GetPlayerID();
    /// <summary>
    /// Empty, not the device id, when the save isn't loaded through the game service;
    /// GetConnectorID falls back to the device instead.
    /// </summary>
    public string GetGameServiceID() => store.loadDataUsingGameServiceID ? store.gameServicesID : "";
    public string GetGameServicePlatform() => store.loadDataUsingGameServiceID ? UserDataPrefs.gameServiceConnection : "";

    static Dictionary<string, string> GetData(Dictionary<string, string>? fields) => fields ?? [];

    public WebForm GetForm(Dictionary<string, string>? fields, string? platform) => ThreadUtility.RunOnMainThread(() =>
    {
        // A copy, so the caller's dictionary stays as it was. The initializer calls Add, so a
        // caller's field named "platform" or "clientVersion" throws.
        var all = new SortedDictionary<string, string>(GetData(fields), StringComparer.Ordinal)
        {
            { "platform", string.IsNullOrEmpty(platform) ? platformIdentifier : platform },
            { "clientVersion", Machine.appVersion },
        };
        var form = new WebForm();
        foreach (var (name, value) in all)
            form.AddField(name, androidBlackListEncodeForPHPFields.Contains(name) ? value : QueryWriter.EncodeForPHP(value));
        // Must stay the last field, since whatever is added later isn't signed. The case of the
        // hex codes matters: "%2f" and "%2F" give different signatures.
        form.AddField("signature", GetSignature(settings.secretKey, Encoding.UTF8.GetString(form.GetDataWithUppercaseHexCodes())));
        return form;
    });

    /// <summary>
    /// The secret serves twice, as the HMAC key and as the end of the signed text.
    /// </summary>
    public static string GetSignature(string secret, string text) =>
        Convert.ToBase64String(HMACSHA1.HashData(Encoding.UTF8.GetBytes(secret), Encoding.UTF8.GetBytes(text + secret)));
}
