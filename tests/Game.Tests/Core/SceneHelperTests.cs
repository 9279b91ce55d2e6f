/*
 * Checks helpers that work on scene objects: the singleton component, placements taken through
 * matrices, copied components and the search for children. Each test builds the objects it needs,
 * and the singleton test also relies on the exact order of the reported errors.
 */
using System.Numerics;

namespace Gildenrow.Tests.Core;

public sealed class SceneHelperTests : GameTest
{
    /// <summary>
    /// A type private to this class, so no other test can have left an instance behind.
    /// </summary>
    sealed class OnlyOne : SingletonComponent<OnlyOne>;

    [Fact]
    public void The_first_of_its_kind_stays()
    {
        // Asking too early gives null and reports the first of the two expected errors.
        Assert.Null(OnlyOne.instance);
        var first = new SceneObject("First").Add<OnlyOne>();
        var second = new SceneObject("Second");
        second.Add<OnlyOne>();
        Assert.Same(first, OnlyOne.instance);
        Assert.False(second.isAlive);
        Assert.Equal(
        [
            "Instance of type OnlyOne does not exist",
            "Instance of type OnlyOne already exist. This game object will be destroyed now.",
        ], errors);
    }

    [Fact]
    public void A_placement_goes_through_a_matrix_unchanged()
    {
        var (from, to) = (new SceneObject("From").placement, new SceneObject("To").placement);
        (from.localPosition, from.rotation, from.scale) = (new Vector2(3, -4), 30, new Vector2(2, 0.5f));
        to.SetTransformFromMatrix(from.GetMatrix());
        Assert.Equal(from.localPosition, to.localPosition);
        // Rotation and scale are compared to three decimals, since taking them out of a matrix
        // costs precision; the position must match exactly.
        Assert.Equal(30, to.rotation, 3);
        Assert.Equal(0, Vector2.Distance(from.scale, to.scale), 3);
    }

    /// <summary>
    /// Filling 40 by 20 from 10 by 10 takes the factors 4 and 2. With the ratio kept, the smaller
    /// one, 2, serves both axes so that the source still fits. The translation is the target's
    /// position either way.
    /// </summary>
    [Theory]
    [InlineData(false, 4, 2)]
    [InlineData(true, 2, 2)]
    public void One_rectangle_is_fitted_to_another(bool maintainAspectRatio, float scaleX, float scaleY)
    {
        var (source, target) = (new SceneObject("Source").placement, new SceneObject("Target").placement);
        source.SetSize(10, 10);
        target.SetSize(40, 20);
        target.worldPosition = new Vector2(100, 50);
        var fit = source.GetRectTransformFitMatrix(target, maintainAspectRatio);
        Assert.Equal((new Vector2(scaleX, scaleY), new Vector2(100, 50)), (fit.GetScale(), fit.GetTranslation()));
    }

    [Fact]
    public void A_component_is_copied_with_its_values()
    {
        var text = new SceneObject("Original").Add<Text>(text => (text.text, text.enabled) = ("Hello", false));
        var target = new SceneObject("Target");
        // The first call has to add a component as the target has none; the second finds that copy
        // and reuses it. With alwaysAdd another one is made, and a null target gives null.
        var copy = text.CopyTo(target, alwaysAdd: false);
        Assert.Same(copy, text.CopyTo(target, alwaysAdd: false));
        // The name is not copied: it is that of the object the copy sits on.
        Assert.Equal(("Hello", false, "Target"), (copy!.text, copy.enabled, copy.name));
        Assert.NotSame(copy, text.CopyTo(target, alwaysAdd: true));
        Assert.Null(text.CopyTo(null, alwaysAdd: true));
    }

    [Fact]
    public void A_child_is_found_at_any_depth()
    {
        var root = new SceneObject("Root");
        // Builds Root, Outer, Inner, Deep from the top down. "Inner/Deep" is found although Inner
        // is not a direct child of Root, so a path may begin at any depth.
        var deep = new SceneObject("Deep", new SceneObject("Inner", new SceneObject("Outer", root)));
        Assert.Equal([deep, deep, null],
            new[] { root.RecursiveFind("Deep"), root.RecursiveFind("Inner/Deep"), root.RecursiveFind("Nobody") });
    }
}
