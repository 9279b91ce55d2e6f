/*
 * Checks how scenes are loaded, held back, added and unloaded, and what outlives them. The
 * constructor registers two builders by name; loading "street" makes a shop, loading "harbour" a
 * boat, and the tests look for these objects on the stage. A last test copies one component's
 * values to another.
 */
using System.Linq;
using Gildenrow.Engine;
using Xunit;

namespace Gildenrow.Tests;

public sealed class SceneTests : StageTest
{
    public SceneTests()
    {
        Scenes.Register("street", static () => new SceneObject("shop").Add<Leaver>());
        Scenes.Register("harbour", static () => _ = new SceneObject("boat"));
    }

    sealed class Leaver : Component
    {
        protected override void OnDestroyed()
        {
            // Runs while the shop is being destroyed. Moving the cat to the top level takes it out
            // of the shop's children in time, so it isn't destroyed with them.
            if (sceneObject.Find("cat") is { } cat)
                cat.SetParent(null);
        }
    }

    [Fact]
    public void A_scene_that_is_held_back_comes_when_told()
    {
        Scenes.Load("street");
        var loading = Scenes.LoadAsync("harbour", additive: true);
        loading.activate = false;
        for (var i = 0; i < 3; i++)
            Stage.Step(.1f);
        // Held back, the load stops at .9 however many frames pass, and its objects are not built
        // yet.
        Assert.Equal((.9f, false, null), (loading.progress, loading.isDone, Stage.FindObject("boat")));

        loading.activate = true;
        Stage.Step(.1f);
        Assert.True(loading.isDone);
        Assert.NotNull(Stage.FindObject("boat"));
        Assert.Equal("street", Scenes.active);

        var leaving = Scenes.UnloadAsync("street");
        Stage.Step(.1f);
        Assert.True(leaving.isDone);
        Assert.Null(Stage.FindObject("shop"));
        Assert.Equal("harbour", Scenes.active);
    }

    [Fact]
    public void The_next_scene_takes_the_place_of_the_last_but_for_what_is_kept_or_saved_at_the_last_moment()
    {
        Scenes.Load("street");
        new SceneObject("game").KeepAcrossScenes();
        var cat = new SceneObject("cat", Stage.FindObject("shop"));
        Scenes.Load("harbour");
        Assert.Equal(["boat", "cat", "game"], new[] { "shop", "boat", "cat", "game" }.Where(static name => Stage.FindObject(name) != null));
        Assert.True(cat.Exists());
    }

    [Fact]
    public void A_component_takes_over_the_values_of_another()
    {
        var from = new SceneObject("a").Add<LayoutElement>(static it => (it.minWidth, it.ignoreLayout) = (12, true));
        var to = new SceneObject("b").Add<LayoutElement>();
        to.CopyFrom(from);
        // The name belongs to the scene object, not to the component's values, so it stays "b".
        Assert.Equal(("b", 12, true), (to.name, to.minWidth, to.ignoreLayout));
    }
}
