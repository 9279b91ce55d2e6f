/*
 * Compares three lists of bundle names: those the game waits for, those its settings load at the
 * start, and those that were built. An awaited bundle must be loaded, and a loaded one must exist.
 * The first name that fails either comparison is thrown.
 */
using System.Collections.Generic;
using System.Linq;
using Gildenrow.Engine;

namespace Gildenrow.Content;

/// <summary>The loading screen waits for these bundles, and for ever if nobody loads them.</summary>
static class StartRule
{
    public const string File = "AssetDownloadSettings.asset";
    /// <summary>
    /// These are awaited whatever the assets say; Check adds the bundles that the folder data
    /// names.
    /// </summary>
    static readonly string[] AwaitedAtStart = ["templates", "materials", "eventcommon"];

    public static void Check(IReadOnlyCollection<Asset> assets, IEnumerable<string> bundles)
    {
        var loaded = assets.OfType<AssetDownloadConfigurationData>().SelectMany(static settings => settings.GetBundlesToLoad()).ToArray();
        var awaited = AwaitedAtStart.Concat(assets.OfType<FolderBundleData>().SelectMany(static folders => folders.GetAllBundleNames()));
        if (awaited.Except(loaded).FirstOrDefault() is { } forgotten)
            throw new ContentException(File, "_downloads", $"the game waits for \"{forgotten}\", which isn't loaded at its start.");
        // The bundle "intro" needn't stand in the download settings, but it must have been built,
        // so it joins the list only for this comparison.
        if (loaded.Append("intro").Except(bundles).FirstOrDefault() is { } missing)
            throw new ContentException(File, "_downloads", $"there is no bundle \"{missing}\".");
    }
}
