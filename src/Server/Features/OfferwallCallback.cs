using System;
using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using System.Web;

namespace Gildenrow.Server;

/// <summary>Where an outside provider of offers reports a completed one. It signs with a secret of its own, not like a game.</summary>
static class OfferwallCallback
{
    public const string Path = "tapJoyCallback";

    /// <summary>The query holds the verifier: it belongs into no log and no answer.</summary>
    public static Answer Take(string query, string secret, Database database, DateTime now)
    {
        var fields = HttpUtility.ParseQueryString(query);
        var (id, user, amount) = (fields["id"] ?? "", fields["snuid"] ?? "", fields["currency"] ?? "");
        // The provider's form of signature; it isn't ours to choose.
        var expected = Convert.ToHexStringLower(MD5.HashData(Encoding.ASCII.GetBytes($"{id}:{user}:{amount}:{secret}")));
        if (!CryptographicOperations.FixedTimeEquals(Encoding.ASCII.GetBytes(expected), Encoding.ASCII.GetBytes(fields["verifier"] ?? "")))
            return Answer.Text(403, "wrong verifier");
        // An id can't contain a comma: the game lists consumed ids with commas between them.
        if (id == "" || id.Contains(',') || !int.TryParse(amount, NumberStyles.None, CultureInfo.InvariantCulture, out var coins))
            return Answer.Text(403, "unfit reward");
        if (database.Read("SELECT uid FROM players WHERE uid = $uid", static row => row.GetInt64(0), ("$uid", user)) is not [var uid])
            return Answer.Text(403, "unknown player");
        OfferwallRoutes.Store(database, id, uid, coins, now);
        return Answer.Text(200, "OK");
    }
}
