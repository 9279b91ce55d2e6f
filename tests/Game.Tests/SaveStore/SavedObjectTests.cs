/*
 * Tests GSObject, the keyed container behind the saved classes, and GSObjectDictionary. Values are
 * put into bag, either through its methods or straight into data to imitate what a loaded save
 * holds, and then read back through the typed accessors. MarksTheStore from the base class shows
 * which calls count as a change worth saving.
 */
namespace Gildenrow.Tests;

public class SavedObjectTests : SaveTest
{
    readonly GSObject bag = new();

    /// <summary>
    /// Reading can write: the default 7 is stored by the first read, so the second one returns 7
    /// despite offering 1, and changes nothing more.
    /// </summary>
    [Fact]
    public void ReadingAnAbsentKeyStoresItsDefaultAndMarksTheStore()
    {
        Assert.True(MarksTheStore(() => Assert.Equal(7, bag.GetProperty(7, "level"))));
        Assert.False(MarksTheStore(() => Assert.Equal(7, bag.GetProperty(1, "level"))));
    }

    /// <summary>
    /// A loaded save holds longs, so 5L and 5 count as equal: SetProperty returns false and the
    /// store stays unmarked, but the stored value still becomes an int.
    /// </summary>
    [Fact]
    public void WritingAnEqualValueOnlyBringsItsExactType()
    {
        bag.data["level"] = 5L;
        Assert.False(MarksTheStore(() => Assert.False(bag.SetProperty(5, "level"))));
        Assert.IsType<int>(bag.data["level"]);
        Assert.True(MarksTheStore(() => Assert.True(bag.SetProperty(6, "level"))));
    }

    /// <summary>
    /// Halves go to the nearest even number, so 2.5 reads as 2 while 3.5 reads as 4.
    /// </summary>
    [Theory]
    [InlineData(2.5, 2)]
    [InlineData(3.5, 4)]
    [InlineData(100L, 100)]
    public void NumbersConvertWhenRead(object stored, int expected)
    {
        bag.data["n"] = stored;
        Assert.Equal(expected, bag.GetProperty(0, "n"));
    }

    /// <summary>
    /// A ready-made default serves only an absent key, so a stored null is returned as it is. The
    /// factory overload replaces the null with a new object.
    /// </summary>
    [Fact]
    public void OnlyAConstructorReplacesAStoredNull()
    {
        bag.data["cards"] = null;
        Assert.Null(bag.GetProperty(new Cards(), "cards"));
        Assert.NotNull(bag.GetProperty(() => new Cards(), "cards"));
    }

    /// <summary>
    /// Guards the membership lookup against duplicates: with a, b, a in the list, removing index 0
    /// must leave "a" known, and only removing the last one makes it absent.
    /// </summary>
    [Fact]
    public void MembershipFollowsTheList()
    {
        Assert.False(MarksTheStore(() =>
        {
            foreach (var item in new[] { "a", "b", "a" })
                bag.AddItemToListProperty(item, "tags");
        }));
        Assert.True(bag.ListPropertyContains("a", "tags"));
        bag.RemoveItemAtIndexFromListProperty(0, "tags");
        Assert.True(bag.ListPropertyContains("a", "tags"));
        bag.RemoveItemFromListProperty("a", "tags");
        Assert.False(bag.ListPropertyContains("a", "tags"));
        Assert.Equal(["b"], bag.GetListProperty<string>("tags"));
    }

    /// <summary>
    /// The comparison ignores case, so "A" and "B" repeat earlier entries. The callback receives
    /// the removed ones in list order.
    /// </summary>
    [Fact]
    public void TheFirstOfDuplicatesStays()
    {
        bag.SetListProperty(new List<object?> { "a", "b", "A", "c", "B" }, "names");
        var removed = new List<string>();
        bag.RemoveDuplicatesFrom<string>("names", (x, y) => x.Equals(y, StringComparison.OrdinalIgnoreCase), removed.Add);
        Assert.Equal(["a", "b", "c"], bag.GetListProperty<string>("names"));
        Assert.Equal(["A", "B"], removed);
    }

    /// <summary>
    /// The walk begins with the object asked and visits each one once. Without remembering the
    /// visited ones, the two that hold each other would keep it going forever.
    /// </summary>
    [Fact]
    public void ACircleOfObjectsIsWalkedOnce()
    {
        var other = new GSObject();
        bag.data["other"] = other;
        other.AddItemToListProperty(bag, "back");
        Assert.Equal([bag, other], bag.GetAllGSObjects());
        Assert.Equal([other, bag], other.GetAllGSObjects());
    }

    /// <summary>
    /// Overwriting "a" keeps its place at the front, and that order survives saving.
    /// </summary>
    [Fact]
    public void ADictionaryKeepsItsOrderAndItsContract()
    {
        var wallet = new GSObjectDictionary<string, int> { { "a", 1 }, { "b", 2 }, { "c", 3 } };
        wallet["a"] = 5;
        Assert.True(wallet.Remove("b"));
        // Removing a pair needs the value to match as well: "a" now holds 5, so the pair with 1 is
        // not found.
        Assert.False(wallet.Remove(new KeyValuePair<string, int>("a", 1)));
        Assert.Equal([new("a", 5), new("c", 3)], wallet);
        // Unlike the standard Dictionary, the indexer cannot add: assigning to a missing key
        // throws, so new keys have to go through Add.
        Assert.Throws<KeyNotFoundException>(() => wallet["b"] = 1);
        Assert.Throws<ArgumentException>(() => wallet.Add("a", 1));

        var read = SavedAgain(wallet);
        Assert.Equal(wallet, read);
    }
}
