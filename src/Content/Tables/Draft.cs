using System;
using System.Linq;
using System.Text.Json.Nodes;
using Gildenrow.Engine;

namespace Gildenrow.Content;

/// <summary>An asset, or a record inside one, while its fields come together. Fields go by their name in the tables.</summary>
public sealed class Draft
{
    // The spellings of a column's field. References come first: some classes keep the loaded asset under the plain name too.
    static readonly string[] FieldNames = ["_{0}AssetReference", "_{0}Reference", "_{0}References", "_{0}", "{0}"];

    readonly Type _class;
    readonly string _place;

    public Draft(string type, string place, JsonObject? fields = null)
    {
        _class = AuthoredTypes.Find(type, typeof(object)) ?? throw new ContentException(place, "type", $"the game has no {type}.");
        _place = place;
        this.fields = fields ?? new JsonObject { ["type"] = type };
    }

    public JsonObject fields { get; }

    public bool Has(string name) => FieldOf(name) != null;

    public JsonNode? Get(string name) => FieldOf(name) is { } field ? fields[field] : null;

    public Draft Set(string name, JsonNode? value)
    {
        fields[FieldOf(name) ?? throw new ContentException(_place, name, $"{_class.Name} has no such field.")] = value;
        return this;
    }

    /// <summary>Fills the fields that are called like the row's columns. Empty cells leave theirs alone.</summary>
    public Draft Take(Row row, params string[] otherColumns)
    {
        foreach (var column in row.columns.Except(otherColumns).Where(column => row[column] != ""))
            Set(column, row[column]);
        return this;
    }

    string? FieldOf(string name)
    {
        name = char.ToLowerInvariant(name[0]) + name[1..];
        return FieldNames.Select(form => string.Format(form, name)).FirstOrDefault(field => AuthoredTypes.Field(_class, field) != null);
    }
}
