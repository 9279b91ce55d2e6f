using System.Globalization;

namespace Gildenrow;

/// <summary>Which build this is.</summary>
public static class ManifestInfo
{
    public const string RESOURCES_PATH = "BuildInfo/buildInfo";

    static Dictionary<string, string> _dictionary = [];

    public static event Action? onManifestLoaded;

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

    public static void Clear() => _dictionary = [];
}

public static class ManifestInfoHelper
{
    public const string BRANCH = "scmBranch", COMMIT = "scmCommitId", BUILD_NUMBER = "buildNumber", CLOUD_BUILD_TARGET_NAME = "cloudBuildTargetName";
    public const string ENVIRONMENT = "environment", STAGE_SERVER_INDEX = "stageServerIndex", NOT_AVAILABLE = "N/A";
    public const int DEFAULT_STAGE_SERVER_INDEX = 0;

    public static string scmBranch => ManifestInfo.GetValue(BRANCH);
    public static string scmCommit => ManifestInfo.GetValue(COMMIT);
    public static string buildNumber => ManifestInfo.GetValue(BUILD_NUMBER);
    public static string cloudBuildTargetName => ManifestInfo.GetValue(CLOUD_BUILD_TARGET_NAME);
    public static string environment => ManifestInfo.GetValue(ENVIRONMENT);

    public static int stageServerIndex =>
        int.TryParse(ManifestInfo.GetValue(STAGE_SERVER_INDEX), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var index) ? index : DEFAULT_STAGE_SERVER_INDEX;
}
