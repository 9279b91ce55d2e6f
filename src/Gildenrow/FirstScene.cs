/*
 * Chooses by the options what the stage shows: a template goes before a scene, and with neither
 * the game's first scene loads. ShowScene and ShowTemplate open the local bundles themselves; the
 * plain start opens none here.
 */
using System;
using System.IO;
using Gildenrow.Engine;

namespace Gildenrow.Desktop;

/// <summary>What the stage shows first: the game, one of its scenes, or a single template with its sample data.</summary>
static class FirstScene
{
    public static void Show(Options options)
    {
        if (options.template != null)
            ShowTemplate(options.template);
        else if (options.scene != null)
            ShowScene(options.scene);
        else
            Scenes.Load(GameScenes.First);
        Quenmark.Core.ThreadUtility.SetUp();
    }

    static void ShowScene(string name)
    {
        // Checked before any bundle is opened, so an unknown name fails early.
        if (!Scenes.IsKnown(name))
            throw new InvalidOperationException($"There is no scene \"{name}\".");
        OpenBundles();
        Scenes.Load(name);
    }

    static void OpenBundles()
    {
        // Each file in the folder is opened as a bundle, whatever its name.
        foreach (var file in Directory.GetFiles(LocalAssetSource.FolderIn(Machine.contentFolder, "Local")))
            Bundle.Open(file);
        if (!Machine.isProduction)
            DebugBundle.Open();
    }

    static void ShowTemplate(string name)
    {
        OpenBundles();
        Template? template = null;
        // The first bundle that has the template wins; after that, ??= skips the load for the
        // rest.
        foreach (var bundle in Bundle.open)
            template ??= bundle.Load<Template>(name);
        if (template == null)
            throw new InvalidOperationException($"There is no template \"{name}\".");
        var root = Screen.CreateRoot("Sample");
        var ground = new SceneObject("ground", root);
        ground.placement.Stretch();
        ground.Add<Box>(static box => box.style = "backdrop");
        Stage.CreateSample(template, root);
    }
}
