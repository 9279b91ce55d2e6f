using System.Globalization;
using System.Reflection;

namespace Quenmark.Core;

/// <summary>Names a class whose constants a debug view lists.</summary>
public sealed class ConstantsValueReflection : DataAsset
{
    [Serialised] TypeReference _constantsType = new();

    public Type? constantsType => _constantsType.type;

    public static List<KeyValuePair<string, string>> GetValues(Type? constantsType) =>
        constantsType == null ? [] :
        [
            .. constantsType.GetFields(BindingFlags.Public | BindingFlags.Static | BindingFlags.FlattenHierarchy)
                .Select(field =>
                    KeyValuePair.Create(field.Name, Convert.ToString(field.GetValue(null), CultureInfo.InvariantCulture) ?? "")),
        ];
}
