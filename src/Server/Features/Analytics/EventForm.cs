/*
 * Holds what a game sends as texts by name, because the signature is reckoned over texts. Read
 * makes the outer form from a request's body, and ReadRecords makes a form of each object in a
 * JSON array, so one signature check serves both. Unpack then turns a form back into JSON for
 * storing.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Web;

namespace Gildenrow.Server;

/// <summary>A batch of events, or one of its records: texts by name, signed in the order of the names.</summary>
sealed class EventForm(OrderedDictionary<string, string> fields)
{
    const string Signature = "signature";

    /// <summary>
    /// A missing field reads as empty and can't be told from one sent empty.
    /// </summary>
    public string this[string name] => fields.GetValueOrDefault(name, "");

    public string signature => this[Signature];

    public static EventForm Read(ReadOnlySpan<byte> body)
    {
        var form = HttpUtility.ParseQueryString(Encoding.UTF8.GetString(body));
        // A part of the body without a name has a null key, which OfType drops. The values of a
        // repeated name come joined by commas.
        return new(new(form.AllKeys.OfType<string>().Select(name => KeyValuePair.Create(name, form[name] ?? ""))));
    }

    /// <summary>None when the text is no array of objects.</summary>
    public static List<EventForm>? ReadRecords(string text)
    {
        try
        {
            // The list is filled before the document is disposed, and the forms hold texts of
            // their own.
            using var json = JsonDocument.Parse(text);
            return [.. json.RootElement.EnumerateArray().Select(ReadRecord)];
        }
        catch (Exception otherShape) when (otherShape is JsonException or InvalidOperationException)
        {
            return null;
        }
    }

    public bool IsSignedWith(string secret)
    {
        // Fields b = "x y" and a = "~" are signed as a=%7E&b=x+y. EscapeDataString alone would
        // give %20 and leave the tilde, and the hash would differ.
        var signed = fields.Where(static field => field.Key != Signature).OrderBy(static field => field.Key, StringComparer.Ordinal)
            .Select(static field => field.Key + "=" + Uri.EscapeDataString(field.Value).Replace("%20", "+").Replace("~", "%7E"));
        // The secret is both the key and the end of the signed text.
        var hash = HMACSHA1.HashData(Encoding.ASCII.GetBytes(secret), Encoding.ASCII.GetBytes(string.Join('&', signed) + secret));
        return CryptographicOperations.FixedTimeEquals(Encoding.ASCII.GetBytes(Convert.ToBase64String(hash)),
            Encoding.UTF8.GetBytes(signature));
    }

    /// <summary>The record without the signature, in which the tables that came as texts are tables again.</summary>
    public JsonObject Unpack() => new(fields.Where(static field => field.Key != Signature)
        .Select(static field => KeyValuePair.Create(field.Key, Unpack(field.Value))));

    static JsonNode? Unpack(string text)
    {
        try
        {
            // Only a leading brace or bracket is parsed, so "12" stays a text. Broken JSON or a
            // table with a repeated name also stays as it came.
            return text is ['{' or '[', ..] ? JsonNode.Parse(text, documentOptions: new() { AllowDuplicateProperties = false }) : text;
        }
        catch (JsonException)
        {
            return text;
        }
    }

    static EventForm ReadRecord(JsonElement record)
    {
        var fields = new OrderedDictionary<string, string>();
        // Numbers and nested tables keep their JSON text, null becomes empty, and the last of
        // repeated names wins.
        foreach (var field in record.EnumerateObject())
            fields[field.Name] = field.Value.ToString();
        return new(fields);
    }
}
