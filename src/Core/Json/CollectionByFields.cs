using System.Reflection;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Quenmark.Core;

/// <summary>Stores a collection class of our own by its fields, like every other object. The library would store its elements.</summary>
sealed class CollectionByFields : JsonConverterFactory
{
    public override bool CanConvert(Type type) => typeof(IEnumerable).IsAssignableFrom(type) && FieldJson.StoredFields(type).Any();

    public override JsonConverter CreateConverter(Type type, JsonSerializerOptions options) =>
        (JsonConverter)Activator.CreateInstance(typeof(Converter<>).MakeGenericType(type))!;

    sealed class Converter<T> : JsonConverter<T> where T : class, new()
    {
        static readonly FieldInfo[] Fields = [.. FieldJson.StoredFields(typeof(T))];

        public override T Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            using var document = JsonDocument.ParseValue(ref reader);
            var result = new T();
            foreach (var field in Fields)
            {
                if (document.RootElement.TryGetProperty(field.Name, out var value))
                    field.SetValue(result, value.Deserialize(field.FieldType, options));
            }
            return result;
        }

        public override void Write(Utf8JsonWriter writer, T collection, JsonSerializerOptions options)
        {
            writer.WriteStartObject();
            foreach (var field in Fields)
            {
                writer.WritePropertyName(field.Name);
                JsonSerializer.Serialize(writer, field.GetValue(collection), field.FieldType, options);
            }
            writer.WriteEndObject();
        }
    }
}
