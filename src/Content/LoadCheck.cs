/*
 * Opens the files below the folder as bundles, loads their assets and runs the rules over them,
 * collecting problems as text instead of stopping at the first. Run does this in a fixed order,
 * since the rules and the later checks read the dictionary that loading fills. Problems reach
 * _problems by two ways: Try catches what a check throws, and Listen picks up a ContentException
 * that was only logged.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using Gildenrow.Engine;

namespace Gildenrow.Content;

/// <summary>Loads every packed asset with the game's own classes, and builds every template once.</summary>
sealed class LoadCheck(string folder, IEnumerable<Piece> pieces)
{
    readonly List<string> _problems = [];
    /// <summary>
    /// Paths have to be unique: a second piece with the same path makes ToDictionary throw before
    /// Run begins.
    /// </summary>
    readonly Dictionary<string, string> _places = pieces.ToDictionary(static piece => piece.path, static piece => piece.place);

    public IReadOnlyList<string> Run()
    {
        Log.onMessage += Listen;
        var bundles = Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories)
            .Order(StringComparer.Ordinal).Select(Bundle.Open).OfType<Bundle>().ToArray();
        Resources.Use(bundles.FirstOrDefault(static bundle => bundle.name == "resources"));
        Appearance.Load();
        // Keyed by reference, so two assets that compare as equal still get a check each.
        var loaded = new Dictionary<Asset, string>(ReferenceEqualityComparer.Instance);
        foreach (var bundle in bundles)
            foreach (var asset in bundle.assetNames)
                Try(asset, () => loaded[Load(bundle, asset)] = asset);
        Try(StartRule.File, () => StartRule.Check(loaded.Keys, bundles.Select(static bundle => bundle.name)));
        foreach (var name in NameRule.Awaited)
            Try(name, () => NameRule.Check(name, bundles));
        Try(QuayRule.File, () => QuayRule.Check(loaded.Keys));
        Try(RemoteConfigRule.File, () => RemoteConfigRule.Check(Served(RemoteConfigRule.File), loaded.Keys));
        Try(PromotionRule.File, () => PromotionRule.Check(Served(PromotionRule.File), loaded.Keys));
        Try(ExperimentRule.File, () => ExperimentRule.Check(Served(ExperimentRule.File)));
        var late = new ReferenceCheck(loaded.Keys);
        var tracks = new TrackCheck();
        foreach (var (asset, file) in loaded)
            Try(file, () =>
            {
                if (asset is Template template)
                    TemplateCheck.Run(template, tracks);
                else
                    late.Run(asset, file);
            });
        // A second pass, because a controller may come before a template in loaded, and tracks has
        // to go through the templates first.
        foreach (var (asset, file) in loaded)
            if (asset is AnimatorController controller)
                Try(file, () => tracks.Run(controller, file));
        Log.onMessage -= Listen;
        Stage.Clear();
        foreach (var bundle in bundles)
            bundle.Close(destroyLoaded: true);
        return _problems;
    }

    System.Text.Json.Nodes.JsonNode Served(string file) => JsonFile.Read(Path.Combine(folder, "server", file));

    static Asset Load(Bundle bundle, string asset) =>
        bundle.Load<Asset>(asset) ?? throw new ContentException(asset, "", "no kind of asset has this ending.");

    void Try(string asset, Action check)
    {
        try
        {
            check();
        }
        catch (Exception problem)
        {
            // A generated piece is reported under its source too: a problem in
            // templates/building-1.template begins with the path of the picture it was made from.
            var text = problem is ContentException ? problem.Message : $"{asset}: {problem.Message}";
            var place = _places.GetValueOrDefault(asset, asset);
            _problems.Add(place == asset ? text : $"{place}: {text}");
        }
    }

    void Listen(LogLevel level, string text, Exception? exception)
    {
        if (exception is ContentException)
            _problems.Add(text);
    }
}
