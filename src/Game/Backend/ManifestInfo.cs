using System.IO;
using System.Text;

namespace Gildenrow;

/// <summary>Which build this is.</summary>
public static class ManifestInfo
{
    public const string RESOURCES_PATH = "BuildInfo/buildInfo", FILE_TYPE = ".json";

    static Dictionary<string, string> _dictionary = [];

    public static event Action? onManifestLoaded;

    /// <summary>Where the content builder writes it, to pack it from there.</summary>
    public static string file => Path.Combine(Machine.contentFolder, "Resources", RESOURCES_PATH + FILE_TYPE);

    /// <summary>Fails when the build carries no manifest, or one that isn't texts by name.</summary>
    public static void ReadFromFile()
    {
        var file = Resources.Load<TextAsset>(RESOURCES_PATH) ?? throw new InvalidOperationException("The build carries no manifest.");
        foreach (var (key, value) in JsonData.Parse(file.text).members)
            SetPair(key, (string)value);
        onManifestLoaded?.Invoke();
    }

    public static void SetPair(string key, string value) => _dictionary[key] = value;

    public static string GetValue(string key) => _dictionary.GetValueOrDefault(key, "");

    public static string FromDictionaryToJson() => JsonMapper.ToJson(_dictionary);

    public static void SaveToFile(string? path = null) => SafeFile.Write(path ?? file, Encoding.UTF8.GetBytes(FromDictionaryToJson()));

    public static void Clear() => _dictionary = [];
}
