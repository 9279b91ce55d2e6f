using System.Globalization;
using System.IO;
using System.Security.Cryptography;
using System.Text;

namespace Gildenrow;

/// <summary>Signs the parts of a save, so that an edited file is noticed. The key is made once for each installation.</summary>
public sealed class SaveSigner(string folder)
{
    const string KeyFile = "save.key";
    const int KeyLength = 63;
    const string KeyLetters = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789";

    byte[]? _key;

    string path => Path.Combine(folder, KeyFile);

    /// <summary>Without its key no file can be checked: they are accepted and signed anew.</summary>
    public bool hasKey => _key != null || ReadKey();

    public void MakeKey() => _key = Encoding.ASCII.GetBytes(RandomNumberGenerator.GetString(KeyLetters, KeyLength));

    public void ForgetKey() => _key = null;

    /// <summary>Call last, when every file is signed with the new key.</summary>
    public void StoreKey() => SafeFile.Write(path, _key!);

    public string GenerateUserHash(JsonData node)
    {
        if (!hasKey)
        {
            MakeKey();
            StoreKey();
        }
        return ComputeHash(CanonicalText(node));
    }

    /// <summary>The old single file signed bare values, in some builds with the references. Without a key nothing fits.</summary>
    public bool FitsLegacy(JsonData node, string signature) =>
        hasKey && ((bool[])[true, false]).Any(skipRefGuids => ComputeHash(LegacyText(node, skipRefGuids)) == signature);

    string ComputeHash(string value) => Convert.ToBase64String(HMACSHA1.HashData(_key!, Encoding.ASCII.GetBytes(value)));

    static string LegacyText(JsonData node, bool skipRefGuids) =>
        string.Concat(StringifyJsonValues("", node, skipRefGuids).Select(value => value.text).Order(StringComparer.Ordinal));

    /// <summary>The values of a node in a fixed order. Identities differ from save to save and don't count.</summary>
    public static string CanonicalText(JsonData node) => string.Concat(StringifyJsonValues("", node, skipRefGuids: true)
        .Select(value => value.key.Length > 0 ? value.key + "=" + value.text : value.text)
        .Order(StringComparer.Ordinal)
        .Select(value => value + "|"));

    static List<(string key, string text)> StringifyJsonValues(
        string key, JsonData node, bool skipRefGuids, List<(string, string)>? values = null)
    {
        values ??= [];
        switch (node.kind)
        {
            case JsonKind.Object:
                foreach (var (name, member) in node.members)
                {
                    if (name is not ("~type" or "~guid") && !(skipRefGuids && name == "~refGuid"))
                        StringifyJsonValues(name, member, skipRefGuids, values);
                }
                break;
            case JsonKind.Array:
                foreach (var element in node.elements)
                    StringifyJsonValues(key, element, skipRefGuids, values);
                break;
            case not JsonKind.None:
                values.Add((key, TextOf(node)));
                break;
        }
        return values;
    }

    static string TextOf(JsonData value) => value.kind switch
    {
        JsonKind.Natural => ((long)value).ToString(CultureInfo.InvariantCulture),
        JsonKind.Real => ((double)value).ToString("G15", CultureInfo.InvariantCulture),
        JsonKind.Boolean => (bool)value ? "True" : "False",
        _ => (string)value,
    };

    bool ReadKey()
    {
        if (!File.Exists(path))
            return false;

        var stored = SafeFile.Insist(() => File.ReadAllBytes(path));
        _key = stored.Length == KeyLength ? stored : null;
        return _key != null;
    }
}
