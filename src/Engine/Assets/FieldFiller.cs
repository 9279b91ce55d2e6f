/*
 * Fill walks the names of a JSON object and hands each value to Read, which goes by the JSON's
 * shape: lists, maps and records are read piece by piece and lead back to Read or Fill, while
 * plain values go to FromText, which goes by the field's type. The path grows on the way down, as
 * in "goods[2].price", so that a ContentException can name the exact place.
 */
using System;
using System.Collections;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Numerics;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text.Json;

namespace Gildenrow.Engine;

/// <summary>Fills the fields of an object from JSON or from single texts, by the names that the class gives them.</summary>
public sealed class FieldFiller(string file, Func<Type, string, object?> findAsset)
{
    static readonly NullabilityInfoContext Nullability = new();

    /// <summary>Overwrites what the JSON names and leaves the rest as it is.</summary>
    public void Fill(object target, JsonElement json, string path = "")
    {
        foreach (var entry in json.EnumerateObject())
        {
            // "type" is evaluated by whoever creates the object, before Fill. A field with either
            // of these names can't be filled from JSON.
            if (entry.Name is "type" or "comment")
                continue;
            var place = path == "" ? entry.Name : $"{path}.{entry.Name}";
            var field = AuthoredTypes.Field(target.GetType(), entry.Name)
                ?? throw new ContentException(file, place, $"{target.GetType().Name} has no such field.");
            // Passing the present value keeps the defaults of a nested record that the JSON
            // doesn't mention. Writing back is needed even then: a struct comes out as a boxed
            // copy, and only this stores the changes.
            field.SetValue(target, Read(field.FieldType, entry.Value, place, field.GetValue(target)));
        }
    }

    /// <summary>One value; a nested record that exists already is filled, not replaced.</summary>
    public object? Read(Type type, JsonElement json, string path, object? present = null)
    {
        if (json.ValueKind == JsonValueKind.Null)
            return null;
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (ElementType(type) is { } element && json.ValueKind == JsonValueKind.Array)
            return ReadList(type, element, json, path);
        if (json.ValueKind == JsonValueKind.Object && IsMap(type))
            return ReadMap(type, json, path);
        if (json.ValueKind == JsonValueKind.Object)
            return ReadRecord(type, json, path, present);
        // Numbers, true and false go on as they are written, so 3.5 and "3.5" give the same
        // result.
        return FromText(type, json.ValueKind == JsonValueKind.String ? json.GetString()! : json.GetRawText(), path);
    }

    object ReadRecord(Type type, JsonElement json, string path, object? present)
    {
        if (json.TryGetProperty("type", out var named))
        {
            var found = AuthoredTypes.Find(named.GetString() ?? "", type)
                ?? throw new ContentException(file, path, $"there is no {type.Name} called \"{named}\".");
            // The present record survives only if it is of exactly the named class; otherwise a
            // new one is made and the old one's values are lost.
            present = present?.GetType() == found ? present : Make(found);
        }
        present ??= Make(type);
        // Nested records are finished within this call, so their OnAfterLoad runs before the one
        // of the record around them. Fill itself calls no hook for the object it is given.
        Fill(present, json, path);
        (present as ISerialisationHooks)?.OnAfterLoad();
        return present;
    }

    object ReadList(Type type, Type element, JsonElement json, string path)
    {
        // Items are read without a present value: a list is replaced as a whole, not merged with
        // the former one.
        var items = json.EnumerateArray().Select((item, index) => Read(element, item, $"{path}[{index}]")).ToArray();
        return MakeList(type, element, items);
    }

    object ReadMap(Type type, JsonElement json, string path)
    {
        var kinds = type.GetGenericArguments();
        var map = (IDictionary)Make(type);
        // Keys are converted like any text, so numbers and enum names work as keys. If a name
        // occurs twice, the later entry wins.
        foreach (var entry in json.EnumerateObject())
            map[FromText(kinds[0], entry.Name, path)!] = Read(kinds[1], entry.Value, $"{path}.{entry.Name}");
        return map;
    }

    /// <summary>A value written as text: number, name, colour, point, reference, or a list of them separated by blanks.</summary>
    public object? FromText(Type type, string text, string path)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type == typeof(string))
            return text;
        if (type.IsEnum)
            return Enum.TryParse(type, text, out var named) ? named : throw Unfit(text, type, path);
        // Stands before the check for primitives, which would also match bool, so that only these
        // two spellings pass.
        if (type == typeof(bool))
            return text switch { "true" => true, "false" => false, _ => throw Unfit(text, type, path) };
        if (type == typeof(Vector2))
            return Point(text, path);
        if (type == typeof(Colour))
            return Colour.TryParse(text, out var colour) ? colour : throw Unfit(text, type, path);
        if (type.IsPrimitive || type == typeof(decimal))
            return Number(type, text, path);
        if (typeof(IAuthoredText).IsAssignableFrom(type))
        {
            var record = (IAuthoredText)Make(type);
            record.SetText(text);
            return record;
        }
        if (ElementType(type) is { } element)
        {
            // Each part is converted on its own, so "1 2" for a list of Vector2 gives the points
            // (1, 1) and (2, 2); points with two different numbers need a JSON array. An empty
            // text gives an empty list, not null.
            var parts = text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
            return MakeList(type, element, parts.Select(part => FromText(element, part, path)).ToArray());
        }
        // An empty text means no reference, while a name that isn't found is an error.
        if (text == "")
            return null;
        return findAsset(type, text) ?? throw new ContentException(file, path, $"there is no {type.Name} called \"{text}\".");
    }

    object Number(Type type, string text, string path)
    {
        try
        {
            // The invariant culture makes "0.5" read the same on every machine. "300" for a byte
            // overflows and is reported as unfit.
            return Convert.ChangeType(text, type, CultureInfo.InvariantCulture);
        }
        catch (Exception failure) when (failure is FormatException or OverflowException or InvalidCastException)
        {
            throw Unfit(text, type, path);
        }
    }

    Vector2 Point(string text, string path)
    {
        var parts = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var x = (float)Number(typeof(float), parts.ElementAtOrDefault(0) ?? "", path);
        // "3" gives (3, 3) and "3 4" gives (3, 4). An empty text has already failed in Number.
        return parts.Length == 1 ? new Vector2(x) : new Vector2(x, (float)Number(typeof(float), parts[1], path));
    }

    ContentException Unfit(string text, Type type, string path) => new(file, path, $"\"{text}\" is no {type.Name}.");

    static Type? ElementType(Type type) =>
        type.IsArray ? type.GetElementType()
        : type.IsGenericType && type.GetGenericTypeDefinition() is var open
            && (open == typeof(List<>) || open == typeof(IReadOnlyList<>) || open == typeof(IList<>) || open == typeof(IEnumerable<>))
            ? type.GetGenericArguments()[0]
            : null;

    static bool IsMap(Type type) => type.IsGenericType && type.GetGenericTypeDefinition() == typeof(Dictionary<,>);

    static object MakeList(Type type, Type element, object?[] items)
    {
        var array = Array.CreateInstance(element, items.Length);
        for (var i = 0; i < items.Length; i++)
            array.SetValue(items[i], i);
        // A List also fits fields declared as one of the interfaces that ElementType accepts.
        return type.IsArray ? array : Activator.CreateInstance(typeof(List<>).MakeGenericType(element), array)!;
    }

    object Make(Type type)
    {
        if (type.IsAbstract || type.IsInterface)
            throw new ContentException(file, "", $"a {type.Name} needs a \"type\".");
        // A class without a parameterless constructor, such as a record with a primary one, is
        // created without running any constructor or field initialiser: what the JSON leaves out
        // stays zero or null. Structs go through Activator, since they needn't declare a
        // constructor.
        return type.GetConstructor(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic,
            Type.EmptyTypes) != null || type.IsValueType
            ? Activator.CreateInstance(type, nonPublic: true)!
            : RuntimeHelpers.GetUninitializedObject(type);
    }

    /// <summary>The fields that must be bound: references and lists that aren't declared nullable.</summary>
    public static bool MayStayEmpty(FieldInfo field)
    {
        if (field.FieldType.IsValueType)
            return true;
        // The context caches what it looks up and isn't made for several threads at once, hence
        // the lock.
        lock (Nullability)
            return Nullability.Create(field).ReadState == NullabilityState.Nullable;
    }
}
