/*
 * Names the manifest's keys and reads and writes the values behind them, all of which live in
 * ManifestInfo's shared dictionary. The properties look their value up on each access, so they
 * give empty texts until ReadFromFile or Overwrite has filled it.
 */
using System.Globalization;

namespace Gildenrow;

/// <summary>The values of the manifest by name.</summary>
public static class ManifestInfoHelper
{
    public const string BRANCH = "scmBranch", COMMIT = "scmCommitId", BUILD_NUMBER = "buildNumber";
    public const string CLOUD_BUILD_TARGET_NAME = "cloudBuildTargetName";
    public const string ENVIRONMENT = "environment", STAGE_SERVER_INDEX = "stageServerIndex", NOT_AVAILABLE = "N/A";
    public const int DEFAULT_STAGE_SERVER_INDEX = 0;

    public static string scmBranch => ManifestInfo.GetValue(BRANCH);
    public static string scmCommit => ManifestInfo.GetValue(COMMIT);
    public static string buildNumber => ManifestInfo.GetValue(BUILD_NUMBER);
    public static string cloudBuildTargetName => ManifestInfo.GetValue(CLOUD_BUILD_TARGET_NAME);
    public static string environment => ManifestInfo.GetValue(ENVIRONMENT);

    /// <summary>
    /// A missing key reads as "", which doesn't parse and so gives 0, as do "N/A" and " 3"; "12"
    /// gives 12 and "-1" gives -1.
    /// </summary>
    public static int stageServerIndex =>
        int.TryParse(ManifestInfo.GetValue(STAGE_SERVER_INDEX), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var index)
            ? index
            : DEFAULT_STAGE_SERVER_INDEX;

    /// <summary>
    /// Comes from the platform's flags, not from the manifest's own environment entry; stage wins
    /// when both flags are set.
    /// </summary>
    public static string buildEnvironment => PlatformUtility.isStage ? "STAGE" : PlatformUtility.isProd ? "PROD" : "DEV";

    public static void Overwrite(string scmBranch, string scmCommit, string buildNumber, string cloudBuildTargetName, string environment,
        int stageServerIndex)
    {
        // SetPair replaces only its own key, so without this step entries read earlier would end
        // up in the saved file too.
        ManifestInfo.Clear();
        ManifestInfo.SetPair(BRANCH, scmBranch);
        ManifestInfo.SetPair(COMMIT, scmCommit);
        ManifestInfo.SetPair(BUILD_NUMBER, buildNumber);
        ManifestInfo.SetPair(CLOUD_BUILD_TARGET_NAME, cloudBuildTargetName);
        ManifestInfo.SetPair(ENVIRONMENT, environment);
        ManifestInfo.SetPair(STAGE_SERVER_INDEX, stageServerIndex.ToString(CultureInfo.InvariantCulture));
        ManifestInfo.SaveToFile();
    }

    public static void GenerateDefaultManifestInfo() =>
        Overwrite(NOT_AVAILABLE, NOT_AVAILABLE, NOT_AVAILABLE, NOT_AVAILABLE, buildEnvironment, DEFAULT_STAGE_SERVER_INDEX);
}
