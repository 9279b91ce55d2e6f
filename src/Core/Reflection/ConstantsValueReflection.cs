using System.Globalization;
using System.Reflection;

namespace Quenmark.Core;

/// <summary>Names a class whose constants a debug view lists.</summary>
public sealed class ConstantsValueReflection : DataAsset
{
    [Serialised] TypeReference _constantsType = new();

    public Type? constantsType => _constantsType.type;

    public static List<KeyValuePair<string, string>> GetValues(Type? constantsType) =>
        [
            .. ReflectionUtils.Ancestry(constantsType).SelectMany(InDeclaredOrder).Select(field =>
                KeyValuePair.Create(field.Name, Convert.ToString(field.GetValue(null), CultureInfo.InvariantCulture) ?? "")),
        ];

    // The library lists constants after all other fields.
    static IEnumerable<FieldInfo> InDeclaredOrder(Type type) =>
        type.GetFields(BindingFlags.Public | BindingFlags.Static | BindingFlags.DeclaredOnly).OrderBy(field => field.MetadataToken);
}
