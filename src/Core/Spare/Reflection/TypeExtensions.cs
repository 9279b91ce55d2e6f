/*
 * Tests types against generic definitions, which need a comparison of their own: a class derived
 * from a List of int matches the open List definition, though the two types aren't equal.
 */
namespace Quenmark.Core;

public static class TypeExtensions
{
    public static bool IsAssignableFromGenericType(this Type? genericType, Type? givenType)
    {
        if (genericType == null)
            return false;
        // Climbs through the base classes; a null givenType skips the loop and gives false.
        for (var level = givenType; level != null; level = level.BaseType)
        {
            if (level == genericType || level.MapsToGenericTypeDefinition(genericType)
                || level.HasInterfaceThatMapsToGenericTypeDefinition(genericType))
                return true;
        }
        return false;
    }

    /// <summary>
    /// False for an open givenType and for a genericType with its arguments filled in.
    /// </summary>
    public static bool MapsToGenericTypeDefinition(this Type givenType, Type genericType) =>
        genericType.IsGenericTypeDefinition && givenType.IsConstructedGenericType && givenType.GetGenericTypeDefinition() == genericType;

    public static bool HasInterfaceThatMapsToGenericTypeDefinition(this Type givenType, Type genericType) =>
        givenType.GetInterfaces().Any(contract => contract.IsGenericType && contract.GetGenericTypeDefinition() == genericType);
}
