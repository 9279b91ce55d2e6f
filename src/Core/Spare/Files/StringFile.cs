/*
 * Saves a string as it is and builds it back unchanged; prettyPrint has no effect here, since
 * plain text has no layout to choose.
 */
namespace Quenmark.Core;

/// <summary>A text, kept as it is.</summary>
public sealed class StringFile : SerializedFile<string>
{
    public StringFile() { }

    public StringFile(string directory, string basename) : base(directory, basename) { }

    public override void Save(string data, bool prettyPrint) => Try(() => WriteData(data));

    public override string BuildData(string text) => text;

    protected override string CleanText(string text) => CleanString(text);
}
