using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using Gildenrow.Engine;

namespace Gildenrow.Content;

/// <summary>Loads every packed asset with the game's own classes, and builds every template once.</summary>
sealed class LoadCheck(string folder)
{
    readonly List<string> _problems = [];

    public IReadOnlyList<string> Run()
    {
        Log.onMessage += Listen;
        var bundles = Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal).Select(Bundle.Open).OfType<Bundle>().ToArray();
        Resources.Use(bundles.FirstOrDefault(static bundle => bundle.name == "resources"));
        Appearance.Load();
        foreach (var bundle in bundles)
            foreach (var asset in bundle.assetNames)
                Try(asset, () => Check(bundle, asset));
        Log.onMessage -= Listen;
        Stage.Clear();
        foreach (var bundle in bundles)
            bundle.Close(destroyLoaded: true);
        return _problems;
    }

    static void Check(Bundle bundle, string asset)
    {
        var loaded = bundle.Load<Asset>(asset) ?? throw new ContentException(asset, "", "no kind of asset has this ending.");
        if (loaded is Template template)
            TemplateCheck.Run(template);
    }

    void Try(string asset, Action check)
    {
        try
        {
            check();
        }
        catch (Exception problem)
        {
            _problems.Add(problem is ContentException ? problem.Message : $"{asset}: {problem.Message}");
        }
    }

    void Listen(LogLevel level, string text, Exception? exception)
    {
        if (exception is ContentException)
            _problems.Add(text);
    }
}
