/*
 * Keeps the data assets under one name each while several makers fill them. Add takes an asset
 * written by hand, Asset finds or creates one by type and name, and both lead to the same Draft,
 * so later changes complete what is there. Pieces turns the drafts into JSON as it is enumerated,
 * so it should be read when the others are done.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Text.Json;
using Gildenrow.Engine;

namespace Gildenrow.Content;

/// <summary>Where the data assets come together: what people wrote by hand, completed from the tables and texts.</summary>
public sealed class AssetDrafts
{
    static readonly JsonSerializerOptions Plain = new() { Encoder = System.Text.Encodings.Web.JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    /// <summary>
    /// Names that differ only in case are the same asset, and the sorting makes the order of the
    /// pieces independent of the order in which they were made.
    /// </summary>
    readonly SortedDictionary<string, Sheet> _sheets = new(StringComparer.OrdinalIgnoreCase);

    sealed record Sheet(string bundle, string path, string place, Draft draft);

    /// <summary>The asset of that name: the one that lies here already, or a new one.</summary>
    public Draft Asset(string type, string name, string place, string bundle = "data")
    {
        // The first to ask settles bundle and place; later values for them are ignored. A
        // different type under the same name is refused.
        if (!_sheets.TryGetValue(name, out var sheet))
            _sheets[name] = sheet = new Sheet(bundle, $"data/{name}.asset", place, new Draft(type, place));
        else if ((string?)sheet.draft.fields["type"] != type)
            throw new ContentException(place, name, $"is the name of a {type} and of a {sheet.draft.fields["type"]}.");
        return sheet.draft;
    }

    public bool Has(string name) => _sheets.ContainsKey(name);

    public void Add(Piece written)
    {
        try
        {
            var fields = JsonFile.Read(written.path, written.content).AsObject();
            var draft = new Draft((string?)fields["type"] ?? "", written.path, fields);
            if (!_sheets.TryAdd(Path.GetFileNameWithoutExtension(written.path),
                new Sheet(written.bundle, written.path, written.path, draft)))
                throw new ContentException(written.path, "", "another asset has that name.");
        }
        catch (InvalidOperationException fault)
        {
            // AsObject throws this when the file holds something other than an object; it is
            // passed on with the path of the file.
            throw new ContentException(written.path, "", fault.Message);
        }
    }

    public IEnumerable<Piece> Pieces() => _sheets.Values.Select(static sheet =>
        new Piece(sheet.bundle, sheet.path, JsonSerializer.SerializeToUtf8Bytes(sheet.draft.fields, Plain)) { place = sheet.place });
}
