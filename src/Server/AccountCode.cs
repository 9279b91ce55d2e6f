using System;
using System.Linq;
using System.Security.Cryptography;
using System.Text;

namespace Gildenrow.Server;

/// <summary>An account's id follows from its code: the server stores no code, and the id outlives a lost database.</summary>
static class AccountCode
{
    const string Signs = "23456789ABCDEFGHJKLMNPQRSTUVWXYZ";
    const int Length = 16, IdLength = 20;

    /// <summary>None for a text that is no code. Case and dashes don't count.</summary>
    public static string? IdOf(string text)
    {
        var code = text.Replace("-", "").ToUpperInvariant();
        return code.Length == Length && code.All(Signs.Contains) && code.Aggregate(0, Divide) == 0
            ? Convert.ToHexStringLower(SHA256.HashData(Encoding.ASCII.GetBytes(code)))[..IdLength]
            : null;
    }

    /// <summary>Whether the text has the form of an account id; a device's id is longer.</summary>
    public static bool IsId(string text) => text.Length == IdLength && text.All(char.IsAsciiHexDigitLower);

    // One step of the division by x^5 + x^2 + 1 that the game's check sign makes come out even.
    static int Divide(int rest, char sign) => (rest << 1) ^ (rest >= 16 ? 0b100101 : 0) ^ Signs.IndexOf(sign);
}
