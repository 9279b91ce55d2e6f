/*
 * Collects each text from the content's JSON files together with its file and name, and tests it
 * against words to avoid and typed punctuation. Broken builds the rule from two tables and decides
 * which texts count: all in "texts", and only those with certain names in "stories" and "server".
 * Texts of interface.json are also checked for gaps that nothing fills. In and Texts do the
 * gathering, Check and CheckGaps the judging.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using Gildenrow.Engine;

namespace Gildenrow.Content;

/// <summary>Reads what a player reads: no word that the texts avoid, printed quotes and dashes, and no gap that the game doesn't fill.</summary>
/// <param name="avoided">The rows of "avoid.csv".</param>
/// <param name="gaps">The rows of "placeholders.csv".</param>
sealed partial class WordRule(Row[] avoided, Row[] gaps)
{
    /// <summary>
    /// These are both what is searched for in a text and the names of the columns in
    /// placeholders.csv.
    /// </summary>
    static readonly string[] Numbers = ["{0}", "{1}", "{2}"];

    // Elsewhere in these files stand names, titles and notes for whoever writes them.
    static readonly string[] Spoken = ["text", "content", "button"], Served = ["title", "body", "subtitle", "description"];

    /// <summary>
    /// Each row becomes one pattern of alternatives that fits whole words in any case: "shop" finds
    /// "Shop" but not "shopping". The words enter the pattern unescaped, so signs with a meaning in
    /// a regular expression keep it.
    /// </summary>
    readonly (Regex word, string say)[] _avoided = [.. avoided.Select(static row =>
        (new Regex($@"\b({string.Join('|', row.Words("words"))})\b", RegexOptions.IgnoreCase), row["say"]))];
    /// <summary>
    /// Several rows may describe one text. A text without a row gives an empty group, not an
    /// exception.
    /// </summary>
    readonly ILookup<string, Row> _gaps = gaps.ToLookup(static row => row["text"]);

    public static IEnumerable<ContentException> Broken(string content)
    {
        var texts = Path.Combine(content, "texts");
        var rule = new WordRule(Table.Read(Path.Combine(texts, "avoid.csv")), Table.Read(Path.Combine(texts, "placeholders.csv")));
        // Kept as an array because it is gone through twice, and the files would otherwise be read
        // again.
        var own = In(texts, null).ToArray();
        return own.Concat(In(Path.Combine(content, "stories"), Spoken)).Concat(In(Path.Combine(content, "server"), Served))
            .SelectMany(text => rule.Check(text.file, text.name, text.text))
            .Concat(own.Where(static text => text.file == "interface.json").SelectMany(text => rule.CheckGaps(text.file, text.name, text.text)));
    }

    /// <summary>
    /// Each row of avoided words gives at most one fault for a text, the first match, and typed
    /// signs give one more.
    /// </summary>
    public IEnumerable<ContentException> Check(string file, string name, string text)
    {
        foreach (var (word, say) in _avoided)
            if (word.Match(text) is { Success: true } found)
                yield return new(file, name, $"\"{found.Value}\" is called \"{say}\" here: {text}");
        if (Typed().Match(text) is { Success: true } typed)
            yield return new(file, name, $"{typed.Value.Trim()} has a printed form (’ “ ” … –): {text}");
    }

    /// <summary>
    /// A gap counts as filled if at least one row for the text has something in its column. With
    /// "{0} of {1}" and a row that fills only {0}, the fault is about {1}; with no row there are
    /// two faults.
    /// </summary>
    public IEnumerable<ContentException> CheckGaps(string file, string name, string text) => Numbers
        .Where(gap => text.Contains(gap) && !_gaps[name].Any(row => row[gap] != ""))
        .Select(gap => new ContentException(file, name, $"nothing fills {gap}, says placeholders.csv: {text}"));

    /// <summary>
    /// Without a list of names every text is taken. Sorting the files keeps the faults in the same
    /// order from run to run.
    /// </summary>
    static IEnumerable<(string file, string name, string text)> In(string folder, string[]? names) =>
        Directory.EnumerateFiles(folder, "*.json", SearchOption.AllDirectories).Order(StringComparer.Ordinal)
            .SelectMany(file => Texts(JsonFile.Read(file), "").Where(text => names == null || names.Contains(text.name))
                .Select(text => (Path.GetFileName(file), text.name, text.text)));

    // The texts of a list go by the list's name.
    static IEnumerable<(string name, string text)> Texts(JsonNode? node, string name) => node switch
    {
        JsonObject members => members.SelectMany(static member => Texts(member.Value, member.Key)),
        JsonArray elements => elements.SelectMany(element => Texts(element, name)),
        JsonValue value when value.TryGetValue(out string? text) => [(name, text)],
        _ => [],
    };

    /// <summary>
    /// Finds straight quotes, three dots, a hyphen between spaces, and two hyphens before a space.
    /// "well-known" and "--flag" pass, "wait - what" doesn't.
    /// </summary>
    [GeneratedRegex(@"['""]|\.\.\.| - |--(?=\s)")]
    private static partial Regex Typed();
}
