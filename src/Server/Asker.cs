using System.Globalization;

namespace Gildenrow.Server;

/// <summary>Who asks, and which street that means. It is decided here and nowhere else.</summary>
/// <param name="device">The device's player id; empty when the call names none.</param>
/// <param name="own">The device's own street; none before its first load.</param>
/// <param name="account">The account that the call names; empty unless the device holds it.</param>
/// <param name="linked">That account's street.</param>
sealed record Asker(string device, Player? own, string account, Player? linked)
{
    public const int LongestId = 128;

    public static readonly Asker Nobody = new("", null, "", null);

    /// <summary>What the device proves itself with.</summary>
    public string key { get; init; } = "";

    /// <summary>The street that is played.</summary>
    public Player? street => linked ?? own;

    public bool isBanned => own is { isBanned: true } || linked is { isBanned: true };

    /// <summary>None when the call gives a device's id without that device's key.</summary>
    public static Asker? Of(Call call, string key)
    {
        var (database, named) = (call.database, call["platformId"]);
        var namesAccount = AccountCode.IsId(named);
        var device = namesAccount ? DeviceKeys.DeviceOf(database, key) : named;
        if (device is not { Length: > 0 and <= LongestId })
            return Nobody;
        if (!namesAccount && !DeviceKeys.Admits(database, device, key))
            return null;

        var own = Players.Find(database, device);
        var account = namesAccount ? named : call["gameServiceId"];
        return AccountRoutes.Holds(database, device, account)
            ? new(device, own, account, AccountRoutes.StreetOf(database, account)) { key = key }
            : new(device, own, "", null) { key = key };
    }

    /// <summary>The street that a route for this kind of caller works on.</summary>
    public Player? StreetFor(Caller caller) => caller switch
    {
        Caller.Player or Caller.Session => street,
        Caller.HolderInSession => own,
        _ => null,
    };

    /// <summary>The error that keeps the call from a route for this kind of caller; none when it may pass.</summary>
    public string? Refusal(Caller caller, Call call)
    {
        if (caller == Caller.Anybody)
            return null;
        if (caller is Caller.Holder or Caller.HolderInSession && account.Length == 0)
            return "WRONG_USER";
        var player = StreetFor(caller);
        if (caller != Caller.Holder && (player == null || ExpectsAnother(call, player)))
            return "INVALID_USER";
        if (isBanned)
            return "USER_BANNED";
        return caller is Caller.Session or Caller.HolderInSession && !Players.HasSession(player!, call["sessionKey"])
            ? "INVALID_SESSION_KEY"
            : null;
    }

    /// <summary>True when the game's cached uid is that of another street than this one.</summary>
    public static bool ExpectsAnother(Call call, Player player) =>
        call["cachedUid"] is { Length: > 0 } uid && uid != player.uid.ToString(CultureInfo.InvariantCulture);
}
