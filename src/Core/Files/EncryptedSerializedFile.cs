using System.IO;
using System.Security.Cryptography;
using System.Text;
using Gildenrow;

namespace Quenmark.Core;

/// <summary>Makes the object of a file from its plain JSON.</summary>
public interface ICustomParser<T>
{
    T? Parse(string data);
    T? Parse(JsonData data);
}

public sealed class EncryptedJson
{
    public string data = "";
    public string signature = "";
}

/// <summary>A JSON file that nobody can read or change by hand: a changed one loads as the default.</summary>
public sealed class EncryptedSerializedFile<T>(
    string directory, string basename, string passphrase, string hashSecretKey, ICustomParser<T>? customParser = null)
    : SerializedFile<T>(directory, basename)
{
    public override void Save(T data, bool prettyPrint) => Try(() => WriteData(Encrypt(FieldJson.Write(data, prettyPrint))));

    public override void SaveWithJsonMapper(T data) => Try(() =>
    {
        ValidateDirectory();
        WriteData(EncryptWithJsonMapper(JsonMapper.ToJson(data)));
    });

    public override string Deserialize(string path) => Read(path, FieldJson.Read<EncryptedJson>);

    public override string DeserializeWithJsonMapper(string path) => Read(path, JsonMapper.ToObject<EncryptedJson>);

    public override T? BuildData(string text) => customParser == null ? base.BuildData(text) : customParser.Parse(text);

    public string Encrypt(string json) => FieldJson.Write(EncryptedJsonObject(json));

    public string EncryptWithJsonMapper(string json) => JsonMapper.ToJson(EncryptedJsonObject(json));

    public EncryptedJson EncryptedJsonObject(string json)
    {
        var cipher = StringCipher.Encrypt(json, passphrase);
        return new EncryptedJson { data = cipher, signature = ComputeHash(cipher, hashSecretKey) };
    }

    public string Decrypt(EncryptedJson encryptedJsonObject)
    {
        var expected = Encoding.ASCII.GetBytes(ComputeHash(encryptedJsonObject.data, hashSecretKey));
        if (!CryptographicOperations.FixedTimeEquals(expected, Encoding.ASCII.GetBytes(encryptedJsonObject.signature ?? "")))
            throw new CryptographicException("Invalid signature in encrypted file");
        return StringCipher.Decrypt(encryptedJsonObject.data, passphrase);
    }

    public static string ComputeHash(string? value, string? hashSecretKey)
    {
        if (string.IsNullOrEmpty(value))
            throw new CryptographicException("Value to be hashed is null or empty");
        if (string.IsNullOrEmpty(hashSecretKey))
            throw new CryptographicException("Hash secret key is null or empty");
        return Convert.ToBase64String(HMACSHA1.HashData(Encoding.ASCII.GetBytes(hashSecretKey), Encoding.ASCII.GetBytes(value)));
    }

    string Read(string path, Func<string, EncryptedJson?> parse)
    {
        var text = File.ReadAllText(path);
        if (text.Length == 0)
            throw new InvalidDataException("File is null or empty in " + path);
        return CleanText(Decrypt(parse(text) ?? new EncryptedJson()));
    }
}
