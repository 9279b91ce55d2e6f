/*
 * Registers the font weights and then makes the parsed styles.json the current style sheet; a
 * resource that isn't found stops Load with an IOException naming it, before the style sheet is
 * replaced.
 */
using System.IO;

namespace Gildenrow.Engine;

/// <summary>Takes fonts and styles from the application's own resources.</summary>
public static class Appearance
{
    static readonly (int weight, string file)[] Fonts = [(500, "GildenrowRound-Medium"), (700, "GildenrowRound-Bold")];

    public static void Load()
    {
        foreach (var (weight, file) in Fonts)
            Font.Register(weight, (Resources.Load<FontFile>(file) ?? throw Missing(file)).content);
        StyleSheet.current = StyleSheet.Parse((Resources.Load<TextAsset>("styles.json") ?? throw Missing("styles.json")).text);
    }

    static IOException Missing(string file) => new($"The game's content isn't complete: {file} is missing.");
}
