namespace Gildenrow;

/// <summary>The stream cipher of the newsletter sign-up. It is not secure: use it for nothing else.</summary>
public static class RC4
{
    public static byte[] Encrypt(byte[] key, byte[] data)
    {
        var state = Enumerable.Range(0, 256).ToArray();
        for (int i = 0, j = 0; i < 256; i++)
        {
            j = (j + state[i] + key[i % key.Length]) % 256;
            (state[i], state[j]) = (state[j], state[i]);
        }
        var result = new byte[data.Length];
        for (int n = 0, j = 0; n < data.Length; n++)
        {
            var i = (n + 1) % 256;
            j = (j + state[i]) % 256;
            (state[i], state[j]) = (state[j], state[i]);
            result[n] = (byte)(data[n] ^ state[(state[i] + state[j]) % 256]);
        }
        return result;
    }
}
