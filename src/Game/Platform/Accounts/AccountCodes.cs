using System.Security.Cryptography;

namespace Gildenrow;

/// <summary>The code that opens an account: sixteen signs that can't be taken for each other, the last of which checks the rest.</summary>
public static class AccountCodes
{
    const string Signs = "23456789ABCDEFGHJKLMNPQRSTUVWXYZ";
    const int Length = 16, GroupLength = 4;

    public static string Make()
    {
        var free = RandomNumberGenerator.GetString(Signs, Length - 1);
        return InGroups(free + Signs[Rest(free + Signs[0])]);
    }

    /// <summary>The code as it is shown; none when it was mistyped. Case, dashes and blanks don't count.</summary>
    public static string? Read(string typed)
    {
        var code = string.Concat(typed.Where(static sign => sign != '-' && !char.IsWhiteSpace(sign))).ToUpperInvariant();
        return code.Length == Length && code.All(Signs.Contains) && Rest(code) == 0 ? InGroups(code) : null;
    }

    // The remainder of the division by x^5 + x^2 + 1. It isn't 0 when one sign is wrong or two are swapped.
    static int Rest(string code) =>
        code.Aggregate(0, static (rest, sign) => (rest << 1) ^ (rest >= 16 ? 0b100101 : 0) ^ Signs.IndexOf(sign));

    static string InGroups(string code) => string.Join('-', code.Chunk(GroupLength).Select(static group => new string(group)));
}
