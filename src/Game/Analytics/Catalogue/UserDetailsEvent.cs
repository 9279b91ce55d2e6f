/*
 * Describes the player's device and outside IDs in the "user" table, each text with the length it
 * is cut to. The values are read when the event is made, not when its data is built.
 */
namespace Gildenrow;

public sealed class UserDetailsEvent(string? facebookId, string? advertisingId) : UserTableEvent("userUpdate",
    ("facebookId", facebookId, 40),
    ("advertisingID", advertisingId, 80),
    ("android_id", PlayerID.GetPlayerID(), 80),
    ("deviceModel", Machine.deviceModel, FieldSize),
    ("deviceOs", Machine.operatingSystem, FieldSize),
    ("ip", IPManager.GetIP(IPType.IPv4), 15));
