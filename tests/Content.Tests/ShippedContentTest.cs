/*
 * Opens the packed content in the constructor, after which Load steps the game until the
 * DataManager has finished its loading task. The DataManager, the asset bundles and the resources
 * outlive a single test, so Dispose clears them before the base class does its own cleaning.
 */
using System.IO;

namespace Gildenrow.Tests;

/// <summary>A game with the design data as players get it, loaded the way the game loads it.</summary>
public abstract class ShippedContentTest : GameTest
{
    protected readonly List<string> stages = [];

    protected ShippedContentTest()
    {
        AuthoredTypes.Include(typeof(DataManager).Assembly);
        DataManager.instance.Reset();
        Machine.contentFolder = Content.Folders.packed;
        Resources.Use(Bundle.Open(Path.Combine(Machine.contentFolder, "resources.bundle")));
    }

    protected DataManager Load()
    {
        BareGame.LoadBundles();
        var data = DataManager.instance;
        TaskManager.CreateTask(data.LoadDataAsync()).Start();
        StepUntil(() =>
        {
            // A stage is noted only when it differs from the last one, so stages keeps their order
            // without one entry per step.
            if (stages.LastOrDefault() != data.loadStage)
                stages.Add(data.loadStage);
            return data.allDataLoaded;
        });
        return data;
    }

    public override void Dispose()
    {
        AssetManager.Instance.UnloadAllBundles();
        Resources.Use(null);
        DataManager.instance.Reset();
        base.Dispose();
    }
}
