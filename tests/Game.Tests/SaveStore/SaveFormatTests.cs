/*
 * Pins down the text format of saves: how numbers, dates, enums, lists and objects are written and
 * read back, which markers and types the reader accepts, and the text used for signing. Most tests
 * fill bag or parse literal JSON, then go through JSONParser, often by way of SavedAgain from the
 * base class. Markers begin with a tilde: ~type and ~guid introduce an object, ~refGuid points to
 * one, and ~null and ~dateTicks stand for values.
 */
namespace Gildenrow.Tests;

public class SaveFormatTests : SaveTest
{
    /// <summary>
    /// xUnit makes a new instance of the class for each test, so every test starts with an empty
    /// bag.
    /// </summary>
    readonly GSObject bag = new();

    /// <summary>
    /// A double must keep a point or an exponent in its text, or it would be parsed as a whole
    /// number: 100.0 is printed as "100.0", not "100". Infinity has no JSON form, so it is written
    /// as 1E+999, which overflows to infinity again when read.
    /// </summary>
    [Theory]
    [InlineData(100.0, "100.0")]
    [InlineData(1e21, "1E+21")]
    [InlineData(0.1, "0.1")]
    [InlineData(0.1 + 0.2, "0.30000000000000004")]
    [InlineData(1.5e300, "1.5E+300")]
    [InlineData(double.PositiveInfinity, "1E+999")]
    public void RealNumbersStayReal(double value, string text)
    {
        Assert.Equal(text, SaveText.Print(value));
        Assert.Equal(JsonKind.Real, JsonData.Parse(text).kind);
        Assert.Equal(value, (double)JsonData.Parse(text));
    }

    [Fact]
    public void EveryKindOfValueComesBack()
    {
        // The one extra tick would be lost if dates were stored in milliseconds or seconds.
        var date = new DateTime(2026, 3, 2, 8, 0, 0, DateTimeKind.Utc).AddTicks(1);
        bag.data["flag"] = true;
        bag.data["count"] = 12;
        bag.data["amount"] = 100.0;
        bag.data["text"] = "Ü \"quoted\" \\ \u0001\n🙂";
        bag.data["nothing"] = null;
        bag.data["when"] = date;
        bag.data["rarity"] = ItemRarity.Epic;
        bag.data["numbers"] = new List<object?> { 1, 2 };
        bag.data["list"] = new List<object?> { 2.5, "three", new Cards() };

        var read = SavedAgain(bag);
        Assert.Equal([.. bag.data.Keys], read.data.Keys.ToArray());
        // Take(5) relies on keys keeping their insertion order. The int 12 comes back as the long
        // 12L, because the text does not record the integer's width; GetListProperty<int> below
        // converts on reading.
        Assert.Equal([true, 12L, 100.0, bag.data["text"], null], read.data.Values.Take(5));
        Assert.Equal(date.Ticks, ((DateTime)read.data["when"]!).Ticks);
        Assert.Equal(ItemRarity.Epic, read.data["rarity"]);
        Assert.Equal([1, 2], read.GetListProperty<int>("numbers"));
        Assert.Equal([2.5, "three"], ((IList)read.data["list"]!).Cast<object?>().Take(2));
        Assert.IsType<Cards>(((IList)read.data["list"]!)[2]);
    }

    /// <summary>
    /// The second mention of an object is saved as a reference, which keeps its identity and also
    /// ends the recursion for an object that holds itself.
    /// </summary>
    [Fact]
    public void AnObjectHeldTwiceComesBackAsOne()
    {
        var shared = new GSObject();
        shared.data["self"] = shared;
        bag.data["first"] = shared;
        bag.data["second"] = new List<object?> { shared };

        var read = SavedAgain(bag);
        Assert.Same(read.data["first"], ((IList)read.data["second"]!)[0]);
        Assert.Same(read.data["first"], ((GSObject)read.data["first"]!).data["self"]);
    }

    /// <summary>
    /// Readable are a reference to an object that appears later in the text, a type name with
    /// namespace and foreign version, and "~null":false, which does not mean null. Refused are a
    /// type outside the game's own, an object without ~guid, a bare null and a reference that leads
    /// nowhere.
    /// </summary>
    [Theory]
    [InlineData("""{"~type":"GSObject","~guid":"a","early":{"~refGuid":"b"},"late":{"~type":"GSObject","~guid":"b"}}""", true)]
    [InlineData(
        """{"~type":"Gildenrow.GSObject, Gildenrow.Game, Version=9.9.9.9","~guid":"a","early":{"~null":true},"late":{"~null":true}}""",
        true)]
    [InlineData("""{"~null":false,"~type":"GSObject","~guid":"a","early":{"~null":true},"late":{"~null":true}}""", true)]
    [InlineData("""{"~type":"System.Diagnostics.Process","~guid":"a"}""", false)]
    [InlineData("""{"~type":"GSObject"}""", false)]
    [InlineData("""{"~type":"GSObject","~guid":"a","x":null}""", false)]
    [InlineData("""{"~type":"GSObject","~guid":"a","x":{"~refGuid":"elsewhere"}}""", false)]
    public void MarkersAreReadInOrderAndNothingElseIsMade(string text, bool isReadable)
    {
        var read = () => new JSONParser().RootDeserialize(JsonData.Parse(text));
        if (!isReadable)
        {
            Assert.ThrowsAny<Exception>(read);
            return;
        }
        var saved = read()!.data;
        // Two nulls also pass this check, so the next line makes sure that a real object came back
        // exactly when the text held a reference.
        Assert.Same(saved["late"], saved["early"]);
        Assert.Equal(text.Contains("~refGuid"), saved["early"] is GSObject);
    }

    /// <summary>
    /// A plain class that is no GSObject, with fields, a property and an untyped owner, to cover
    /// each kind of member the reader fills.
    /// </summary>
    public class Flag
    {
        public string colour = "";
        public int width { get; set; }
        public object? owner;
    }

    [Fact]
    public void PlainObjectsAreWrittenByTheirFields()
    {
        bag.data["flag"] = new Flag { colour = "red" };
        bag.data["entries"] = new List<object?> { new Dictionary<string, object?> { ["when"] = new DateTime(5), ["cards"] = new Cards() } };
        var written = new JSONParser().RootSerialize(bag);
        Assert.Equal("red", (string)written["flag"]["colour"]);
        Assert.Equal(5, (long)written["entries"][0]["when"]["~dateTicks"]);
        Assert.Equal("Cards", (string)written["entries"][0]["cards"]["~type"]);

        // Without a class it comes back as none, and leaves the rest of the save readable.
        Assert.Null(SavedAgain(bag).data["flag"]);
    }

    /// <summary>
    /// Naming a plain class in the text is not enough to have it created: the same text throws
    /// until the class is allowed.
    /// </summary>
    [Fact]
    public void OnlyAnAllowedPlainClassIsMade()
    {
        const string text = """
            {"~type":"GSObject","~guid":"a","flag":{"~type":"SaveFormatTests+Flag","colour":"red","width":3,"nobody":1,
             "owner":{"~refGuid":"b"}},"late":{"~type":"GSObject","~guid":"b"}}
            """;
        var read = () => new JSONParser().RootDeserialize(JsonData.Parse(text))!.data;
        Assert.ThrowsAny<Exception>(read);

        SavedTypes.Allow<Flag>();
        // The reader fills the property width as well as the fields, skips the unknown member
        // "nobody" and resolves owner, although "b" is defined after it.
        var flag = Assert.IsType<Flag>(read()["flag"]);
        Assert.Equal(("red", 3), (flag.colour, flag.width));
        Assert.IsType<GSObject>(flag.owner);
    }

    /// <summary>
    /// The first two rows differ in key order, list order, ~type, ~guid and 3 against 3.0, yet give
    /// the same text, so such differences do not alter a signature. Entries are sorted by character
    /// code, which puts Z before z and the tilde last. Nested values appear under their own key
    /// alone: "when" is dropped and ~dateTicks=5 stays.
    /// </summary>
    [Theory]
    [InlineData("""{"~type":"A","~guid":"1","level":3,"name":"Bo","tags":["b","a"],"flag":true}""",
        "flag=True|level=3|name=Bo|tags=a|tags=b|")]
    [InlineData("""{"flag":true,"tags":["a","b"],"name":"Bo","level":3.0}""", "flag=True|level=3|name=Bo|tags=a|tags=b|")]
    [InlineData("""{"when":{"~dateTicks":5},"none":{"~null":true},"z":0.1,"Z":"ä"}""", "Z=ä|z=0.1|~dateTicks=5|~null=True|")]
    public void TheSignedTextKnowsValuesOnly(string json, string expected) =>
        Assert.Equal(expected, SaveSigner.CanonicalText(JsonData.Parse(json)));

    /// <summary>
    /// Encrypting the same text twice gives different results, so ciphers cannot be compared with
    /// each other, only decrypted.
    /// </summary>
    [Fact]
    public void ACipherOpensOnlyWithItsPhrase()
    {
        var first = StringCipher.Encrypt("Gildenrow ü", "phrase");
        Assert.NotEqual(first, StringCipher.Encrypt("Gildenrow ü", "phrase"));
        Assert.Equal("Gildenrow ü", StringCipher.Decrypt(first, "phrase"));
        Assert.ThrowsAny<Exception>(() => StringCipher.Decrypt(first, "another"));
    }
}
