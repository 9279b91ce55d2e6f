/*
 * Builds the serializer settings that JsonMapper uses, with public fields included and a converter
 * for JsonData nodes. The converter parses a whole JSON value into a node when reading and lets
 * the node write itself when writing.
 */
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Quenmark.Core;

static class JsonOptions
{
    /// <summary>
    /// The select callback runs on the metadata of each type the resolver describes, so a caller
    /// can change which members are written.
    /// </summary>
    public static JsonSerializerOptions Create(bool indented, Action<JsonTypeInfo> select) => new()
    {
        WriteIndented = indented,
        IncludeFields = true,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals,
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { select } },
        Converters = { new JsonDataConverter() },
    };

    sealed class JsonDataConverter : JsonConverter<JsonData>
    {
        /// <summary>
        /// Without this the serializer would handle null itself and read it as a null reference
        /// instead of calling Read.
        /// </summary>
        public override bool HandleNull => true;

        public override JsonData Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            // The root element is readable only until the document is disposed, so it is converted
            // before the method ends.
            using var document = JsonDocument.ParseValue(ref reader);
            return JsonData.From(document.RootElement);
        }

        public override void Write(Utf8JsonWriter writer, JsonData? value, JsonSerializerOptions options) =>
            (value ?? new JsonData()).WriteTo(writer);
    }
}
