/*
 * Checks JsonData on parsing and writing, on typed reading with TryGet methods that report failure
 * by their result, and on the difference between two objects.
 */
namespace Gildenrow.Tests.Core;

public sealed class JsonTests
{
    /// <summary>
    /// Compares the first written form with the second, not with the input, so a number may change
    /// its spelling once but must then stay stable, even beyond the range of a double.
    /// </summary>
    [Theory]
    [InlineData("{\"b\":1,\"a\":[1.0,-2.5,true,null,\"x “y” \\\"\"],\"c\":{}}")]
    [InlineData("[1E+999,123456789012345680000.0,9223372036854775807]")]
    public void A_text_is_written_back_as_it_was(string text) =>
        Assert.Equal(JsonData.Parse(text).ToJson(), JsonData.Parse(JsonData.Parse(text).ToJson()).ToJson());

    /// <summary>
    /// The spelling decides the kind: 42 is natural, 42.0 is real, and a quoted 42 is neither. A
    /// failed read leaves 0.
    /// </summary>
    [Theory]
    [InlineData("42", true, false)]
    [InlineData("42.0", false, true)]
    [InlineData("\"42\"", false, false)]
    public void A_whole_number_is_no_real_number(string text, bool isWhole, bool isReal)
    {
        var data = JsonData.Parse("{\"n\":" + text + "}");
        Assert.Equal(isWhole, data.TryGetNatural(out var whole, "n"));
        Assert.Equal(isReal, data.TryGetReal(out var real, "n"));
        Assert.Equal(isWhole ? 42 : 0, whole);
        Assert.Equal(isReal ? 42 : 0, real);
    }

    [Fact]
    public void Readers_never_throw()
    {
        Assert.False(((JsonData?)null).TryGetString(out _, "a"));
        Assert.False(JsonData.Parse("[1]").TryGetObject(out _, "a"));
        Assert.False(JsonData.Parse("{\"a\":null}").TryGetBool(out _, "a"));
    }

    [Fact]
    public void A_difference_holds_what_is_new_or_changed()
    {
        // An equal "a" and a removed "gone" are left out, "b" shrinks to its changed "d", and new
        // keys come whole.
        var older = JsonData.Parse("{\"a\":1,\"b\":{\"c\":1,\"d\":2},\"gone\":1}");
        var newer = JsonData.Parse("{\"a\":1,\"b\":{\"c\":1,\"d\":3},\"e\":\"x\",\"f\":{\"g\":1}}");
        Assert.Equal("{\"b\":{\"d\":3},\"e\":\"x\",\"f\":{\"g\":1}}", JsonDiffUtilities.GetNewOrModifiedKeys(older, newer).ToJson());
    }
}
