namespace Gildenrow;

public interface IParser
{
    JsonData RootSerialize(GSObject gsObject);
    GSObject? RootDeserialize(JsonData? data);
}

/// <summary>
/// Turns a graph of saved objects into JSON and back. An object that is held in several places
/// is written once and comes back as one object.
/// </summary>
public sealed class JSONParser : IParser
{
    const string Type = "~type", Guid = "~guid", RefGuid = "~refGuid";
    const string Null = "~null", DateTicks = "~dateTicks";
    const string Enumeration = "~enum", EnumerationValue = "~enumValue";

    Dictionary<GSObject, string> _serializingObjectReferences = [];
    Dictionary<string, GSObject> _deserializingObjectReferences = [];
    List<PropertyAssignment> _propertiesToSet = [];

    // A reference may point at an object further down: values are set when everything is read.
    readonly record struct PropertyAssignment(GSObject target, string property, object? value);

    readonly record struct Reference(string guid);

    public JsonData RootSerialize(GSObject gsObject)
    {
        _serializingObjectReferences = new(ReferenceEqualityComparer.Instance);
        return SerializeGSObject(gsObject);
    }

    /// <returns>None when the text holds no saved object; what is damaged throws.</returns>
    public GSObject? RootDeserialize(JsonData? data)
    {
        _deserializingObjectReferences = [];
        _propertiesToSet = [];
        var root = Deserialize(data);
        foreach (var (target, property, value) in _propertiesToSet)
        {
            if (Resolve(value) is IList list)
                target.SetListProperty(list, property);
            else
                target.SetProperty(Resolve(value), property);
        }
        return root as GSObject;
    }

    JsonData SerializeGSObject(GSObject gsObject)
    {
        var result = JsonData.NewObject();
        if (_serializingObjectReferences.TryGetValue(gsObject, out var known))
        {
            result[RefGuid] = known;
            return result;
        }

        var guid = System.Guid.NewGuid().ToString();
        _serializingObjectReferences.Add(gsObject, guid);
        result[Type] = SavedTypes.NameOf(gsObject.GetType());
        result[Guid] = guid;
        foreach (var (key, value) in gsObject.data)
            result[key] = Serialize(value);
        return result;
    }

    JsonData Serialize(object? value) => value switch
    {
        null => Marker(Null, true),
        string text => text,
        bool flag => flag,
        int number => number,
        long number => number,
        double number => number,
        float number => (double)number,
        GSObject gsObject => SerializeGSObject(gsObject),
        DateTime date => Marker(DateTicks, date.Ticks),
        Enum enumeration => SerializeEnumeration(enumeration),
        IList list => JsonData.NewArray(list.Cast<object?>().Select(Serialize)),
        _ => throw new NotSupportedException("A save can't hold a " + value.GetType()),
    };

    static JsonData SerializeEnumeration(Enum value)
    {
        var result = Marker(Enumeration, SavedTypes.NameOf(value.GetType()));
        result[EnumerationValue] = value.ToString();
        return result;
    }

    static JsonData Marker(string name, JsonData value)
    {
        var result = JsonData.NewObject();
        result[name] = value;
        return result;
    }

    object? Deserialize(JsonData? node) => node?.kind switch
    {
        JsonKind.Object => DeserializeObject(node),
        JsonKind.Array => node.elements.Select(Deserialize).ToList(),
        JsonKind.String => (string)node,
        JsonKind.Natural => (long)node,
        JsonKind.Real => (double)node,
        JsonKind.Boolean => (bool)node,
        _ => throw new FormatException("A save holds no plain JSON null."),
    };

    object? DeserializeObject(JsonData node)
    {
        if (node.ContainsKey(DateTicks))
            return new DateTime((long)node[DateTicks]);
        if (node.ContainsKey(Null) && (bool)node[Null])
            return null;
        if (node.ContainsKey(Type))
            return DeserializeGSObject(node);
        if (node.ContainsKey(RefGuid))
            return new Reference((string)node[RefGuid]);
        if (node.ContainsKey(Enumeration) && node.ContainsKey(EnumerationValue))
            return SavedTypes.ParseEnumeration((string)node[Enumeration], (string)node[EnumerationValue]);
        return null;
    }

    GSObject DeserializeGSObject(JsonData node)
    {
        var result = SavedTypes.Create((string)node[Type]);
        var guid = (string)node[Guid];
        if (!_deserializingObjectReferences.TryAdd(guid, result))
            Log.Warning("Discarded duplicate key " + guid + " for object " + result);

        foreach (var (name, member) in node.members)
        {
            if (name is not (Type or Guid or RefGuid))
                _propertiesToSet.Add(new(result, name, Deserialize(member)));
        }
        return result;
    }

    object? Resolve(object? value) => value switch
    {
        Reference reference => _deserializingObjectReferences[reference.guid],
        List<object?> list => list.ConvertAll(Resolve),
        _ => value,
    };
}
