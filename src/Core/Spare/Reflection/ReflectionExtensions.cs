using System.Reflection;

namespace Quenmark.Core;

public static class ReflectionExtensions
{
    public static FieldInfo? GetFieldIncludingBaseTypes(this Type type, string fieldName, BindingFlags flags) =>
        ReflectionUtils.Ancestry(type).Select(level => level.GetField(fieldName, flags)).FirstOrDefault(field => field != null);

    /// <summary>What an array or a list holds; any other type stands for itself.</summary>
    public static Type GetSingleElementType(this Type type) =>
        type.IsArray ? type.GetElementType()!
        : type.MapsToGenericTypeDefinition(typeof(List<>)) ? type.GetGenericArguments()[0]
        : type;
}
