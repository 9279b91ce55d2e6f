/*
 * Checks the signature of a form body and, only when it matches, turns the body into a dictionary.
 * Read cuts off the signature, lets Sign compute the expected one over the raw bytes before it,
 * and then decodes field by field. All of this works inside the caller's buffer, so the signature
 * must be checked before Decode overwrites the bytes it covers.
 */
using System;
using System.Collections.Generic;
using System.Security.Cryptography;
using System.Text;

namespace Gildenrow.Server;

/// <summary>
/// The fields of a call: name and value escaped for the way, most values once more before that. The signature comes last.
/// </summary>
static class SignedForm
{
    const int MostFields = 64;

    /// <summary>
    /// A second decoding would spoil these values: "a%2Bb" becomes "a+b" the first time and "a b"
    /// the second.
    /// </summary>
    static readonly HashSet<string> EscapedOnce = ["friendList", "cashPerSecond", "lifeTimeCashEarned", "email"];

    /// <summary>None when the signature is missing or wrong. The body is read in place and worth nothing afterwards.</summary>
    public static Dictionary<string, string>? Read(Span<byte> body, string secret)
    {
        var end = body.LastIndexOf("&signature="u8);
        if (end < 0 || body.Count((byte)'&') >= MostFields)
            return null;

        var signed = body[..end];
        var signature = Encoding.ASCII.GetString(Decode(body[(end + "&signature=".Length)..]));
        if (!CryptographicOperations.FixedTimeEquals(Encoding.ASCII.GetBytes(Sign(signed, secret)), Encoding.ASCII.GetBytes(signature)))
            return null;

        var fields = new Dictionary<string, string> { ["signature"] = signature };
        // Decoding only shortens a field within its own range, so later ranges stay valid and a
        // decoded %26 splits nothing. Of two fields with one name the later wins.
        foreach (var range in signed.Split((byte)'&'))
        {
            var field = signed[range];
            // Without an equals sign the name is empty.
            var split = Math.Max(0, field.IndexOf((byte)'='));
            var name = Encoding.UTF8.GetString(Decode(field[..split]));
            var value = Decode(field[Math.Min(split + 1, field.Length)..]);
            fields[name] = Encoding.UTF8.GetString(EscapedOnce.Contains(name) ? value : Decode(value));
        }
        return fields;
    }

    static string Sign(Span<byte> text, string secret)
    {
        // Hex digits are signed as capitals, "%2f" as "%2F"; Decode takes either.
        for (var i = 0; i < text.Length - 2; i++)
        {
            if (text[i] != '%')
                continue;
            text[i + 1] = Capital(text[i + 1]);
            text[i + 2] = Capital(text[i + 2]);
        }
        var key = Encoding.UTF8.GetBytes(secret);
        using var hash = IncrementalHash.CreateHMAC(HashAlgorithmName.SHA1, key);
        hash.AppendData(text);
        hash.AppendData(key);
        return Convert.ToBase64String(hash.GetHashAndReset());
    }

    static byte Capital(byte letter) => letter is >= (byte)'a' and <= (byte)'f' ? (byte)(letter - 32) : letter;

    static Span<byte> Decode(Span<byte> text)
    {
        // The write position never passes the read position, so no second buffer is needed. An
        // incomplete escape such as "%4" at the end stays as it is.
        var length = 0;
        for (var i = 0; i < text.Length; i++)
        {
            var letter = text[i];
            if (letter == '+')
                letter = (byte)' ';
            else if (letter == '%' && i + 2 < text.Length && char.IsAsciiHexDigit((char)text[i + 1])
                && char.IsAsciiHexDigit((char)text[i + 2]))
                letter = (byte)(Digit(text[++i]) << 4 | Digit(text[++i]));
            text[length++] = letter;
        }
        return text[..length];
    }

    static int Digit(byte letter) => letter <= '9' ? letter - '0' : (letter | 32) - 'a' + 10;
}
