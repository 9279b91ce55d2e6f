using System.Text;
using System.Text.Json;

namespace Gildenrow;

/// <summary>Who signs up for the letter, in the form that a mailing list takes.</summary>
public sealed record EmailSignupPayloadData(string game, string uid)
{
    public string GetPayload(string key) =>
        Convert.ToHexString(RC4.Encrypt(Encoding.ASCII.GetBytes(key), Encoding.ASCII.GetBytes(JsonSerializer.Serialize(this))));
}
