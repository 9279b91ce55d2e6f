using System.Reflection;
using System.Text.Json;
using System.Text.Json.Serialization.Metadata;

namespace Quenmark.Core;

/// <summary>Writes and reads an object's public fields and those marked [Serialised].</summary>
public static class FieldJson
{
    static readonly JsonSerializerOptions Compact = CreateOptions(false);
    static readonly JsonSerializerOptions Pretty = CreateOptions(true);

    public static string Write<T>(T data, bool prettyPrint = false) =>
        JsonSerializer.Serialize<object?>(data, prettyPrint ? Pretty : Compact);

    public static T? Read<T>(string text) => JsonSerializer.Deserialize<T>(text, Compact);

    /// <summary>Fills the fields that the text names and leaves the others.</summary>
    public static void Overwrite(string text, object target)
    {
        using var document = JsonDocument.Parse(text);
        foreach (var field in Compact.GetTypeInfo(target.GetType()).Properties)
        {
            if (document.RootElement.TryGetProperty(field.Name, out var value))
                field.Set!(target, value.Deserialize(field.PropertyType, Compact));
        }
        (target as ISerialisationHooks)?.OnAfterLoad();
    }

    static JsonSerializerOptions CreateOptions(bool indented)
    {
        var options = JsonOptions.Create(indented, SelectFields);
        options.Converters.Add(new CollectionByFields());
        return options;
    }

    static void SelectFields(JsonTypeInfo info)
    {
        if (info.Kind != JsonTypeInfoKind.Object)
            return;
        info.Properties.Clear();
        foreach (var field in StoredFields(info.Type))
        {
            var property = info.CreateJsonPropertyInfo(field.FieldType, field.Name);
            property.Get = field.GetValue;
            property.Set = field.SetValue;
            info.Properties.Add(property);
        }
        if (typeof(ISerialisationHooks).IsAssignableFrom(info.Type))
        {
            info.OnSerializing = data => ((ISerialisationHooks)data).OnBeforeSave();
            info.OnDeserialized = data => ((ISerialisationHooks)data).OnAfterLoad();
        }
    }

    // The base class's fields come first, as they are declared.
    internal static IEnumerable<FieldInfo> StoredFields(Type? type) =>
        type == null || type == typeof(object)
            ? []
            : StoredFields(type.BaseType).Concat(type
                .GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
                .Where(field => !field.IsInitOnly && !field.IsDefined(typeof(NonSerializedAttribute)))
                .Where(field => field.IsPublic || field.IsDefined(typeof(SerialisedAttribute))));
}
