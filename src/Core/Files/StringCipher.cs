using System.Security.Cryptography;
using System.Text;

namespace Gildenrow;

/// <summary>Enciphers a text under a pass phrase. Nobody reads or changes it without the phrase.</summary>
public static class StringCipher
{
    const int SaltSize = 32;
    const int NonceSize = 12;
    const int TagSize = 16;
    const int Iterations = 10000;

    public static string Encrypt(string plainText, string passPhrase)
    {
        var plain = Encoding.UTF8.GetBytes(plainText);
        var result = new byte[SaltSize + NonceSize + TagSize + plain.Length];
        RandomNumberGenerator.Fill(result.AsSpan(0, SaltSize + NonceSize));

        var (salt, nonce, tag, cipher) = Split(result);
        using var aes = new AesGcm(KeyFrom(passPhrase, salt), TagSize);
        aes.Encrypt(nonce.Span, plain, cipher.Span, tag.Span);
        return Convert.ToBase64String(result);
    }

    /// <summary>Fails when the text was changed or the phrase is another one.</summary>
    public static string Decrypt(string cipherText, string passPhrase)
    {
        var bytes = Convert.FromBase64String(cipherText);
        if (bytes.Length < SaltSize + NonceSize + TagSize)
            throw new CryptographicException("The enciphered text is cut off.");

        var (salt, nonce, tag, cipher) = Split(bytes);
        var plain = new byte[cipher.Length];
        using var aes = new AesGcm(KeyFrom(passPhrase, salt), TagSize);
        aes.Decrypt(nonce.Span, cipher.Span, tag.Span, plain);
        return Encoding.UTF8.GetString(plain);
    }

    static (Memory<byte> salt, Memory<byte> nonce, Memory<byte> tag, Memory<byte> cipher) Split(Memory<byte> bytes) =>
        (bytes[..SaltSize], bytes.Slice(SaltSize, NonceSize),
            bytes.Slice(SaltSize + NonceSize, TagSize), bytes[(SaltSize + NonceSize + TagSize)..]);

    static byte[] KeyFrom(string passPhrase, Memory<byte> salt) =>
        Rfc2898DeriveBytes.Pbkdf2(Encoding.UTF8.GetBytes(passPhrase), salt.Span, Iterations, HashAlgorithmName.SHA256, 32);
}
