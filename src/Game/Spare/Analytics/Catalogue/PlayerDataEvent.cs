/*
 * Lists the player's contact, device and language fields for UserTableEvent. Each entry has a key,
 * a value that may be null and a size, either FieldSize or a number of its own.
 */
namespace Gildenrow;

public sealed class PlayerDataEvent(string? email, string? advertisingId, string? facebookId, string? deviceId, string? deviceModel,
    string? deviceOs, string? ipAddress, string? country, string? language, string? locale) : UserTableEvent("playerData",
    ("email", email, FieldSize),
    ("advertisingId", advertisingId, 80),
    ("facebookId", facebookId, 40),
    ("deviceId", deviceId, 80),
    ("deviceModel", deviceModel, FieldSize),
    ("deviceOs", deviceOs, FieldSize),
    ("ipAddress", ipAddress, 15),
    ("country", country, FieldSize),
    ("language", language, FieldSize),
    ("locale", locale, 15));
