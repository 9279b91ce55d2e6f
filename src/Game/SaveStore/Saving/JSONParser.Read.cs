/*
 * Rebuilds saved objects from JSON in two passes. Deserialize walks the tree, creates each typed
 * object and queues its members in _propertiesToSet; RootDeserialize then runs that queue, and
 * each Assign looks references up in _deserializingObjectReferences. The delay lets a reference
 * point to an object further down the text, or back to its own holder.
 */
using System.Globalization;

namespace Gildenrow;

public sealed partial class JSONParser
{
    /// <summary>What a node was read as: a value, or the identity of an object that may stand further down.</summary>
    readonly record struct ReferenceOrValue(object? value, string? referenceGuid = null);

    // Values are set when everything is read and every reference is known.
    readonly record struct PropertyAssignment(object target, string propertyOrField, ReferenceOrValue value)
    {
        public void Assign(JSONParser parser)
        {
            var resolved = parser.Resolve(value);
            if (target is not GSObject saved)
                AssignPlain(resolved);
            else if (resolved is IList list)
                saved.SetListProperty(list, propertyOrField);
            else
                saved.SetProperty(resolved, propertyOrField);
        }

        /// <summary>
        /// A name that matches no public field or writable property is dropped silently. A number
        /// too large for its target, such as 3000000000 for an int, throws and ends the read.
        /// </summary>
        void AssignPlain(object? resolved)
        {
            var type = target.GetType();
            if (type.GetField(propertyOrField) is { } field)
                field.SetValue(target, Fitting(resolved, field.FieldType));
            if (type.GetProperty(propertyOrField) is { CanWrite: true } property)
                property.SetValue(target, Fitting(resolved, property.PropertyType));
        }

        // Every whole number is read as a long and every real one as a double.
        static object? Fitting(object? value, System.Type type) =>
            value is IConvertible && !type.IsInstanceOfType(value) ? Convert.ChangeType(value, type, CultureInfo.InvariantCulture) : value;
    }

    ReferenceOrValue Deserialize(JsonData? node) => node?.kind switch
    {
        JsonKind.Object => DeserializeObject(node),
        JsonKind.Array => new(node.elements.Select(Deserialize).ToList()),
        JsonKind.String => new(FormerNames.Renew((string)node)),
        JsonKind.Natural => new((long)node),
        JsonKind.Real => new((double)node),
        JsonKind.Boolean => new((bool)node),
        _ => throw new FormatException("A save holds no plain JSON null."),
    };

    ReferenceOrValue DeserializeObject(JsonData node)
    {
        // Only ticks are saved, so the date's Kind comes back as Unspecified.
        if (node.ContainsKey(DateTicks))
            return new(new DateTime((long)node[DateTicks]));
        if (node.ContainsKey(Null) && (bool)node[Null])
            return default;
        if (node.ContainsKey(Type))
            return new(DeserializeTyped(node));
        if (node.ContainsKey(RefGuid))
            return new(null, (string)node[RefGuid]);
        if (node.ContainsKey(Enumeration) && node.ContainsKey(EnumerationValue))
            return new(SavedTypes.ParseEnumeration((string)node[Enumeration], (string)node[EnumerationValue]));
        // Objects without a marker, such as a written dictionary, are read as null.
        return default;
    }

    object DeserializeTyped(JsonData node)
    {
        var result = SavedTypes.Create((string)node[Type]);
        if (result is GSObject saved)
        {
            // The first object keeps a repeated identity and receives its references; the later
            // one is still filled and stays where it was read.
            var guid = (string)node[Guid];
            if (!_deserializingObjectReferences.TryAdd(guid, saved))
                Log.Warning("Discarded duplicate key " + guid + " for object " + result);
        }

        foreach (var (name, member) in node.members)
        {
            // Deserialize runs before Add, so a nested object's members are queued, and later set,
            // ahead of the member that holds it.
            if (name is not (Type or Guid or RefGuid))
                _propertiesToSet.Add(new(result, name, Deserialize(member)));
        }
        return result;
    }

    /// <summary>
    /// Lists are resolved item by item, nested ones too. An identity that no object registered
    /// throws here.
    /// </summary>
    object? Resolve(ReferenceOrValue read) => read switch
    {
        { referenceGuid: { } guid } => _deserializingObjectReferences[guid],
        { value: List<ReferenceOrValue> list } => list.ConvertAll(Resolve),
        _ => read.value,
    };
}
