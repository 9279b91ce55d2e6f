/*
 * Checks small helpers one by one: sequences, key paths, rectangles, texts, time values, type
 * references, settings and the lending of scene objects. The tests don't build on each other.
 * Expected values are written out by hand, so they also fix the edge cases, such as which bound is
 * excluded and what is rounded or refused.
 */
using System.IO;
using System.Numerics;

namespace Gildenrow.Tests.Core;

public sealed class HelperTests : GameTest
{
    [Fact]
    public void Draws_come_in_the_order_of_their_places()
    {
        string[] pool = ["a", "b", "c"];
        // Two out of three places give 3 * 2 = 6 draws, with the first place changing slowest.
        // Four out of three give none, while zero out of three give one empty draw.
        Assert.Equal("ab ac ba bc ca cb", string.Join(' ', pool.Permutations(2).Select(draw => string.Concat(draw))));
        Assert.Empty(pool.Permutations(4));
        Assert.Empty(Assert.Single(pool.Permutations(0)));
    }

    /// <summary>
    /// The stop is excluded: from 5 by -2 come 5, 3 and 1, and the next value, -1, would lie past
    /// 0. Equal ends give nothing.
    /// </summary>
    [Theory]
    [InlineData(5, 0, -2, "5 3 1")]
    [InlineData(0, 5, 2, "0 2 4")]
    [InlineData(3, 3, 1, "")]
    public void Ranges(int start, int stop, int step, string expected) =>
        Assert.Equal(expected, string.Join(' ', ArrayExtensions.Range(start, stop, step)));

    [Theory]
    [InlineData("a/b", true)]
    [InlineData("a/c", false)]
    [InlineData("a/b/c", false)]
    [InlineData("", false)]
    public void Key_paths(string path, bool expected)
    {
        // A path must match at every level, so "a/b/c" fails on the text "7", which has no keys.
        // GetAtPath converts that text to a number and accepts slashes around the parent path;
        // GetIfAvailable falls back to 0 because "a" holds a table.
        var table = new Dictionary<string, object> { ["a"] = new Dictionary<string, object> { ["b"] = "7" } };
        Assert.Equal(expected, table.ContainsKeyPath(path));
        Assert.Equal(7, table.GetAtPath<int>("b", "/a/"));
        Assert.Equal(0, table.GetIfAvailable("a", 0));
    }

    [Fact]
    public void Rectangles()
    {
        // Expand spreads its amount over both sides: 2 moves each edge by 1, so 10 becomes 12.
        // Combine spans both rectangles, here up to 2 + 1 = 3 and 3 + 1 = 4.
        Assert.Equal(new Rectangle(-1, -1, 12, 12), new Rectangle(0, 0, 10, 10).Expand(2));
        Assert.Equal(new Rectangle(0, 0, 3, 4), new Rectangle(0, 0, 1, 1).Combine(new Rectangle(2, 3, 1, 1)));
        var placement = new SceneObject("Card").placement;
        placement.SetSize(30, 20);
        // The world rectangle has a negative height, so code that uses it can't take top and
        // bottom for granted.
        Assert.Equal((30, -20), (placement.GetWorldRect().width, placement.GetWorldRect().height));
        // The vertical axis is flipped between the two conversions: a point 50 below the full
        // screen height comes back as y = 50.
        placement.worldPosition = Screen.ToWorld(new Vector2(100, Screen.size.Y - 50));
        placement.SetSize(2, 1);
        Assert.Equal(new Vector2(100, 50), placement.GetScreenRect().center);
        // Subtracting the converted zero point removes any offset of the screen and leaves the
        // pure size.
        Assert.Equal(Screen.FromWorld(new Vector2(2, 1)) - Screen.FromWorld(Vector2.Zero), placement.GetScreenRect().size);
    }

    [Fact]
    public void Points()
    {
        // The distance is the larger of the two differences: 3 across and 4 along give 4, not 5 or
        // 7.
        Assert.Equal(4, new Point(2, 5).DistanceTo(new Point(-1, 1)));
        // A right turn maps (x, y) to (y, -x).
        Assert.Equal([new(1, 0), new(0, -1), new(1, -1)], new Point[]
        {
            new Point(0, 1).GetRight(),
            new Point(1, 0).GetRight(),
            new Point(1, 1).GetRight()
        });
        // With equal y neither comparison holds, so "not less" must not be read as "greater or
        // equal" for points.
        Assert.False(new Point(1, 2) < new Point(2, 2) || new Point(1, 2) >= new Point(2, 2));
    }

    /// <summary>
    /// The three dots count towards the length: 5 leaves two characters, "ab" or "ef". A plain cut
    /// takes "abc" with two spaces, which the trim removes. Texts that fit stay whole.
    /// </summary>
    [Theory]
    [InlineData("abc  def", 5, "abc", "ab...", "...ef")]
    [InlineData("abcdefghij", 6, "abcdef", "abc...", "...hij")]
    [InlineData("short", 6, "short", "short", "short")]
    public void Long_texts_are_cut(string text, int length, string cut, string withEllipsis, string fromStart)
    {
        Assert.Equal(cut, text.Truncate(length, trim: true));
        Assert.Equal(withEllipsis, text.TruncateWithEllipsis(length, trim: true));
        Assert.Equal(fromStart, text.TruncateStartWithEllipsis(length, trim: true));
    }

    [Fact]
    public void Substitutes_never_fight()
    {
        var substitutes = new CharacterSubstitutes();
        // The calls run in this order and depend on it. "b" to "a" would close a circle, and "a"
        // already has a substitute when "c" is offered. What remains is a to b, c to b and b to d,
        // so each letter ends at "d".
        Assert.Equal([true, false, false, true, true], new[]
        {
            substitutes.AddSubstitute("a", "b"), substitutes.AddSubstitute("b", "a"), substitutes.AddSubstitute("a", "c"),
            substitutes.AddSubstitute("c", "b"), substitutes.AddSubstitute("b", "d"),
        });
        Assert.Equal("ddd", substitutes.Substitute("abc"));
    }

    [Fact]
    public void Spans_keep_whole_seconds()
    {
        // The 750 milliseconds are dropped, leaving 60 + 30 = 90 seconds.
        SerializableTimeSpan span = new TimeSpan(0, 0, 1, 30, 750);
        Assert.Equal((90, 0), (span.totalSeconds, span.milliseconds));
        Assert.Equal(-1.5, ((SerializableTimeSpan)TimeSpan.FromDays(-1.5)).totalDays);
        // Stored parts may exceed their usual range: 30 hours and 90 minutes add up to 31.5 hours.
        Assert.Equal(31.5, FieldJson.Read<SerializableTimeSpan>("{\"_hours\":30,\"_minutes\":90}").totalHours);
        // The lowest TimeSpan cut to whole seconds, at 10,000,000 ticks each.
        Assert.Equal(-9223372036850000000, SerializableTimeSpan.minValue.ticks);
        Assert.Throws<OverflowException>(() => FieldJson.Read<SerializableTimeSpan>("{\"_days\":20000000}").totalDays);
    }

    [Fact]
    public void A_stored_date_is_its_ticks()
    {
        SerializableDateTime date = Start;
        var loaded = FieldJson.Read<SerializableDateTime>(FieldJson.Write(date));
        // The operators accept both types, but Equals on a boxed value is true for a DateTime and
        // false for another SerializableDateTime.
        Assert.True(loaded == date && loaded == Start && loaded.Equals((object)Start) && !loaded.Equals((object)date));
        Assert.Equal((DateTimeKind.Unspecified, 2026), (((DateTime)date).Kind, loaded.Year));
    }

    [Fact]
    public void Dates_stop_at_the_ends_of_time()
    {
        Assert.Equal(DateTime.MaxValue, DateTime.MaxValue.SafeAdd(TimeSpan.FromDays(1)));
        Assert.Equal(DateTime.MinValue, DateTime.MinValue.SafeSubtract(TimeSpan.FromDays(1)));
        // 1.0004 seconds are 1000.4 milliseconds, of which only whole ones are kept.
        Assert.Equal(DateTime.UnixEpoch.AddMilliseconds(1000), TimeUtils.UnixTimeStampToDateTime(1.0004));
        // The bounds are given in reverse, and the values still land between 0 and 10.
        Assert.Equal([5, 0, 10], new[] { MathUtility.Clamp(5, 10, 0), MathUtility.Clamp(-3, 10, 0), MathUtility.Clamp(12, 10, 0) });
    }

    [Fact]
    public void An_authored_class_name_finds_only_the_games_own()
    {
        var reference = new TypeReference();
        reference.SetText("TimerService");
        Assert.Equal(typeof(TimerService), reference.type);
        // A real type of the platform, named with its assembly, must still resolve to null.
        reference.SetText("System.Diagnostics.Process, System.Diagnostics.Process");
        Assert.Null(reference.type);
    }

    /// <summary>
    /// Both types are called Ease, so the stored text must hold more than the short name.
    /// </summary>
    [Theory]
    [InlineData(typeof(Ease))]
    [InlineData(typeof(Quenmark.Core.Ease))]
    public void A_class_is_told_from_its_namesake(Type type) =>
        Assert.Equal(type, FieldJson.Read<TypeReference>(FieldJson.Write(new TypeReference { type = type }))!.type);

    [Fact]
    public void Settings_are_kept_and_a_newer_file_is_never_overwritten()
    {
        var path = folder + "prefs.json";
        // Asking with a default also stores it: the later instance finds 5 without being given
        // one.
        Assert.Equal(5, new ProjectPrefsAtPath(path).GetInt("a", 5));
        new ProjectPrefsAtPath(path).SetString("b", "x");
        var again = new ProjectPrefsAtPath(path);
        Assert.Equal((5, "x"), (again.GetInt("a"), again.GetString("b")));
        Assert.Throws<NotImplementedException>(() => again.SetString("c", null!));

        // Relies on the exact spelling of the version entry in the file. Against a higher version,
        // changes live in memory only: 6 can be read back while the file keeps its text.
        File.WriteAllText(path, File.ReadAllText(path).Replace("\"version\": 1", "\"version\": 2"));
        var newer = File.ReadAllText(path);
        var refused = new ProjectPrefsAtPath(path);
        refused.SetInt("a", 6);
        Assert.Equal(6, refused.GetInt("a"));
        Assert.Equal(newer, File.ReadAllText(path));
        Assert.Contains("version 2 is higher", Assert.Single(errors));
    }

    [Fact]
    public void A_lent_object_goes_home()
    {
        var (home, host, next) = (new SceneObject("Home"), new SceneObject("Host"), new SceneObject("Next"));
        var card = new SceneObject("Card", home);
        // A sibling gives the index a meaning: a card merely appended to its old home would end at
        // 1, not 0.
        _ = new SceneObject("Other", home);
        ParentTransferHelper.Transfer(card, host);
        ParentTransferHelper.Transfer(card, next);
        // The card has already moved on to the next host, so the end of the first one must not
        // pull it back.
        host.Get<ParentTransferHelper>()!.Destroy();
        Assert.Equal(next, card.parent);
        next.Get<ParentTransferHelper>()!.Destroy();
        Assert.Equal((home, 0), (card.parent, card.siblingIndex));

        // A card destroyed while on loan must not return home when its host goes.
        ParentTransferHelper.Transfer(card, host);
        card.DestroyNow();
        host.DestroyNow();
        Assert.DoesNotContain(card, home.children);
    }

    [Fact]
    public void A_stored_map_loads_its_last_values()
    {
        // The key "a" comes twice: the last value, 3, wins, but the key keeps its first place when
        // written. The final check shows that writing leaves the map intact.
        var map = FieldJson.Read<EngineSerializableDictionary<string, int>>("{\"keys\":[\"a\",\"b\",\"a\"],\"values\":[1,2,3]}")!;
        Assert.Equal(3, map.dictionary["a"]);
        Assert.Equal("{\"keys\":[\"a\",\"b\"],\"values\":[3,2]}", FieldJson.Write(map));
        Assert.Equal(3, map.dictionary["a"]);
    }
}
