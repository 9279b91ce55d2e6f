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
public sealed partial class JSONParser : IParser
{
    const string Type = "~type", Guid = "~guid", RefGuid = "~refGuid";
    const string Null = "~null", DateTicks = "~dateTicks";
    const string Enumeration = "~enum", EnumerationValue = "~enumValue";

    Dictionary<GSObject, string> _serializingObjectReferences = [];
    Dictionary<string, GSObject> _deserializingObjectReferences = [];
    List<PropertyAssignment> _propertiesToSet = [];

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
        foreach (var assignment in _propertiesToSet)
            assignment.Assign(this);
        return root.value as GSObject;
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
        IDictionary<string, object?> entries => SerializeEntries(entries),
        _ => SerializeObject(value),
    };

    JsonData SerializeEntries(IEnumerable<KeyValuePair<string, object?>> entries)
    {
        var result = JsonData.NewObject();
        foreach (var (key, value) in entries)
            result[key] = Serialize(value);
        return result;
    }

    // A plain object is written without its class, for whoever else reads the text. The game itself reads it back as none.
    static JsonData SerializeObject(object value) => JsonData.Parse(FieldJson.Write(value));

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
}
