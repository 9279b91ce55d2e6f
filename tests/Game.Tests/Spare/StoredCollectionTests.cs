/*
 * Checks that small collections and references survive being written and read back. The map keeps
 * its keys and values in two parallel lists, the interface wrapper keeps a component, and the
 * substitutes keep their pairs.
 */
namespace Gildenrow.Tests.Core;

public sealed class StoredCollectionTests : GameTest
{
    [Fact]
    public void A_map_of_two_lists_is_stored_as_they_are()
    {
        var map = new SerializableDictionary<int, string> { { 3, "c" }, { 1, "a" }, { 2, "b" } };
        // Unlike the setter of Dictionary, this one only replaces: an unknown key throws and isn't
        // added.
        Assert.Contains("Attempt to set a key 4", Assert.Throws<KeyNotFoundException>(() => map[4] = "d").Message);
        Assert.Throws<ArgumentException>(() => map.Add(1, "again"));
        map.Remove(3);
        // Removing 3 takes the first entry from both lists, so 1 still stands beside "a" and 2
        // beside "b", in the order they were added.
        Assert.Equal("{\"keys\":[1,2],\"values\":[\"a\",\"b\"]}", FieldJson.Write(map));
        Assert.Equal(map, FieldJson.Read<SerializableDictionary<int, string>>(FieldJson.Write(map))!);
    }

    [Fact]
    public void A_walk_answers_only_on_an_entry_and_may_start_again()
    {
        using var walk = new SerializableDictionary<int, string> { { 1, "a" } }.GetEnumerator();
        // Current throws before the first MoveNext and again after the last entry, and Reset puts
        // the walk back before the first.
        Assert.Throws<InvalidOperationException>(() => walk.Current);
        Assert.True(walk.MoveNext());
        walk.Reset();
        Assert.True(walk.MoveNext());
        Assert.Equal(KeyValuePair.Create(1, "a"), walk.Current);
        Assert.False(walk.MoveNext());
        Assert.Throws<InvalidOperationException>(() => walk.Current);
    }

    [Fact]
    public void An_interface_is_stored_as_the_component_behind_it()
    {
        var manager = new SceneObject("Manager").Add<GlobalUpdateManagerList>();
        // The manager is a component and comes back as the same object. The dummy is made with
        // new, outside any scene object, and comes back as null.
        foreach (var (behind, expected) in new (IGlobalUpdateManager, IGlobalUpdateManager?)[]
            { (manager, manager), (new DummyGlobalUpdateManager(), null) })
        {
            var reference = new SerializedInterface<IGlobalUpdateManager>(behind);
            reference.OnBeforeSave();
            reference.OnAfterLoad();
            Assert.Same(expected, reference.AsInteface());
        }
    }

    [Fact]
    public void Substitutes_are_stored_with_their_texts()
    {
        var substitutes = new CharacterSubstitutes();
        substitutes.AddSubstitute("a", "b");
        var loaded = FieldJson.Read<CharacterSubstitutes>(FieldJson.Write(substitutes))!;
        Assert.Equal(("b", 1), (loaded.Substitute("a"), loaded.Count));
    }
}
