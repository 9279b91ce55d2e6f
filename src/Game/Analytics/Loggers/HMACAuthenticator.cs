using System.Security.Cryptography;
using System.Text;

namespace Gildenrow;

/// <summary>Signs records and batches the way the server checks them.</summary>
public static class HMACAuthenticator
{
    public const string SIGNATURE_KEY = "signature";

    /// <summary>An old signature is removed first, so that the new one doesn't cover it.</summary>
    public static void SignData(Dictionary<string, object> data, string secret)
    {
        data.Remove(SIGNATURE_KEY);
        data[SIGNATURE_KEY] = CreateSignature(data, secret);
    }

    public static string CreateSignature(Dictionary<string, object> data, string secret) => Convert.ToBase64String(
        HMACSHA1.HashData(Encoding.ASCII.GetBytes(secret), Encoding.ASCII.GetBytes(QueryWriter.WriteData(data) + secret)));
}
