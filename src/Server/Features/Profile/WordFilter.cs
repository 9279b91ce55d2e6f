/*
 * Refuses a name that contains a word of the one list, or consists of a word of the other and
 * perhaps digits after it; names and words are both put through Read first.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Text.Json.Nodes;

namespace Gildenrow.Server;

/// <summary>Knows a rude name by the two lists of "words.json", also where digits stand for letters.</summary>
static class WordFilter
{
    /// <summary>
    /// Paired by position: 0 reads as o, 1 as i, 3 as e.
    /// </summary>
    const string Digits = "013457", Letters = "oieast";

    public static bool Refuses(JsonObject words, string name)
    {
        var read = Read(name);
        // Read keeps the length, so the rest can be cut from the name as typed: with the word
        // "bad", "bad12" is refused and "badge" passes. An empty word under "anywhere" would
        // refuse every name.
        return List(words, "anywhere").Any(read.Contains)
            || List(words, "whole").Any(word => read.StartsWith(word, StringComparison.Ordinal) && name[word.Length..].All(char.IsDigit));
    }

    static IEnumerable<string> List(JsonObject words, string name) =>
        (words[name]?.AsArray() ?? []).Select(static word => Read((string)word!));

    static string Read(string text) =>
        string.Concat(text.ToLowerInvariant().Select(static sign => Digits.IndexOf(sign) is >= 0 and var at ? Letters[at] : sign));
}
