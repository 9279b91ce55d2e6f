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

    /// <summary>Comes last, when every file carries a signature of the new key.</summary>
    public void StoreKey() => SafeFile.Write(path, _key!);

    public string Sign(JsonData node)
    {
        if (!hasKey)
        {
            MakeKey();
            StoreKey();
        }
        return Convert.ToBase64String(HMACSHA1.HashData(_key!, Encoding.ASCII.GetBytes(CanonicalText(node))));
    }

    /// <summary>The values of a node in a fixed order. Identities differ from save to save and don't count.</summary>
    public static string CanonicalText(JsonData node)
    {
        var values = new List<string>();
        Collect("", node, values);
        values.Sort(StringComparer.Ordinal);
        return string.Concat(values.Select(value => value + "|"));
    }

    static void Collect(string key, JsonData node, List<string> values)
    {
        switch (node.kind)
        {
            case JsonKind.Object:
                foreach (var (name, member) in node.members)
                {
                    if (name is not ("~type" or "~guid" or "~refGuid"))
                        Collect(name, member, values);
                }
                break;
            case JsonKind.Array:
                foreach (var element in node.elements)
                    Collect(key, element, values);
                break;
            case JsonKind.None:
                break;
            default:
                values.Add(key.Length > 0 ? key + "=" + TextOf(node) : TextOf(node));
                break;
        }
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

        var stored = File.ReadAllBytes(path);
        _key = stored.Length == KeyLength ? stored : null;
        return _key != null;
    }
}
