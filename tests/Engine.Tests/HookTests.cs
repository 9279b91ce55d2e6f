/*
 * Tests when the hooks of components run and what becomes of objects that are destroyed. Witness
 * components note each hook in a static list, which the tests read and empty between steps, so
 * that each check sees just what happened since the last one.
 */
using System;
using System.Linq;
using Gildenrow.Engine;
using Xunit;

namespace Gildenrow.Tests;

public sealed class HookTests : StageTest
{
    /// <summary>
    /// The list is static and outlives a test, so it is emptied before each one.
    /// </summary>
    public HookTests() => Witness.Seen.Clear();

    static string[] Taken()
    {
        var seen = Witness.Seen.ToArray();
        Witness.Seen.Clear();
        return seen;
    }

    [Fact]
    public void A_template_wakes_parents_first_and_starts_before_its_first_frame()
    {
        // The template names Witness as a tag, so its assembly has to be included before anything
        // is created from it.
        AuthoredTypes.Include(typeof(Witness).Assembly);
        var template = new Template("house", """
            <object>
              <Witness/>
              <object id="door"><Witness/></object>
              <object id="cellar" active="false"><Witness/></object>
            </object>
            """);
        var house = Stage.Create(template);

        Assert.Equal("house(Clone)", house.name);
        // Replacing the name makes the check hold whichever name the root bears while its first
        // hooks run. The cellar is missing because an inactive object gets no hooks yet.
        Assert.Equal(["object created", "door created", "object enabled", "door enabled"],
            Taken().Select(static seen => seen.Replace("house(Clone)", "object")));

        Stage.Step(.1f);
        Assert.Equal(
            ["house(Clone) started", "door started", "house(Clone) frame", "door frame", "house(Clone) late", "door late"], Taken());

        // Activating the cellar runs its hooks at once, without a step.
        house.Find("cellar")!.SetActive(true);
        Assert.Equal(["cellar created", "cellar enabled"], Taken());
    }

    [Fact]
    public void A_destroyed_object_is_gone_at_once_and_removed_at_the_end_of_the_frame()
    {
        var street = new SceneObject("street");
        var shop = new SceneObject("shop", street);
        var witness = shop.Add<Witness>();
        // Drops the notes from creating the witness, so that the next ones come from the
        // destruction.
        Taken();

        shop.Destroy();

        // The object counts as gone from here on: the street has no children and a search finds no
        // witness, yet the hooks wait for the end of the next step.
        Assert.False(shop.Exists());
        Assert.False(witness.Exists());
        Assert.Empty(street.children);
        Assert.Null(Stage.FindFirst<Witness>());
        Assert.Empty(Taken());

        Stage.Step(.1f);
        Assert.Equal(["shop disabled", "shop destroyed"], Taken());
    }

    sealed class Rescuer : Component
    {
        public SceneObject? shelter;

        protected override void OnDestroyed()
        {
            // Moving a child changes the list of children, so the loop goes over a copy. It works
            // only because the hook runs before the children are destroyed.
            foreach (var child in sceneObject.children.ToArray())
                child.SetParent(shelter);
        }
    }

    [Fact]
    public void A_child_that_moves_out_inside_the_destroyed_hook_lives_on()
    {
        var shelter = new SceneObject("shelter");
        var house = new SceneObject("house");
        house.Add<Rescuer>(rescuer => rescuer.shelter = shelter);
        var cat = new SceneObject("cat", house);
        cat.Add<Witness>();

        house.DestroyNow();

        Assert.True(cat.Exists());
        Assert.Same(shelter, cat.parent);
        Assert.DoesNotContain("cat destroyed", Witness.Seen);
    }

    sealed class Clumsy : Component
    {
        protected override void OnFrame() => throw new InvalidOperationException("tripped");
    }

    [Fact]
    public void A_hook_that_throws_is_logged_and_the_others_go_on()
    {
        var street = new SceneObject("street");
        street.Add<Clumsy>();
        // Added after the component that throws, so its frame shows that the failure did not stop
        // the rest.
        street.Add<Witness>();
        Stage.Step(.1f);

        Assert.Contains("street frame", Witness.Seen);
        Assert.Equal("tripped", Assert.Single(logged).Message);
    }
}
