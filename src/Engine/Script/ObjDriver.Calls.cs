/*
 * Runs component methods through reflection. FindOperation picks a component and a method from
 * what OperationsOf lists, and Invoke runs it; the generic call also casts the result. Arguments
 * play no part in the choice, so they must fit the first method of that name.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Reflection;

namespace Gildenrow.Engine;

// Named calls: a component's method or property, public or not, by the names of its type and itself.
public static partial class ObjDriver
{
    const BindingFlags OwnMembers = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    public static void CallComponentMethod(SceneObject? gameObject, string componentName, string methodName, params object?[]? parameters)
    {
        var (component, method) = FindOperation(gameObject, componentName, methodName);
        Log.Info("Calling Method... ");
        Invoke(component, method, parameters);
    }

    public static T CallComponentMethod<T>(SceneObject? gameObject, string componentName, string methodName, params object?[]? parameters)
    {
        var (component, method) = FindOperation(gameObject, componentName, methodName);
        // The cast unboxes, so T must be the exact value type: an int read as long throws
        // InvalidCastException.
        return (T)Invoke(component, method, parameters)!;
    }

    public static void PrintAllComponentMethods(SceneObject gameObject, string componentName)
    {
        foreach (var method in gameObject.components.SelectMany(component => OperationsOf(component, componentName)))
            Log.Info($"Component:{componentName} Method: {method}");
    }

    // When several components match, the last one is used; of its overloads, the first.
    static (Component, MethodInfo) FindOperation(SceneObject? gameObject, string componentName, string methodName)
    {
        if (!gameObject.Exists())
            throw new NullReferenceException("GameObj is Null");
        foreach (var component in gameObject.components.Reverse())
            if (OperationsOf(component, componentName).FirstOrDefault(method => IsCalled(method, methodName)) is { } found)
                return (component, found);
        throw new NullReferenceException("Method Not found..Unable to find method   ");
    }

    /// <summary>
    /// A getter goes by its property's name: "BusinessDisplayName" finds get_BusinessDisplayName.
    /// Setters have special names too, but never match.
    /// </summary>
    static bool IsCalled(MethodInfo method, string name) => method.Name == (method.IsSpecialName ? "get_" + name : name);

    // The methods that the named type declares or inherits.
    static IEnumerable<MethodInfo> OperationsOf(Component component, string componentName)
    {
        var isReached = false;
        // Climbs from the runtime type and yields from the named type upwards. Methods that only a
        // subclass declares are left out, though its overrides still run. Taking each level by
        // itself also reaches the private methods of base types.
        for (var type = component.GetType(); type != null; type = type.BaseType)
        {
            isReached |= Helper.TypeName(type) == componentName;
            // GetMethods promises no order; sorting by token keeps the choice among overloads
            // stable.
            if (isReached)
                foreach (var method in type.GetMethods(OwnMembers).OrderBy(static method => method.MetadataToken))
                    yield return method;
        }
    }

    /// <summary>
    /// The flag lets an exception of the method reach the script as itself, not inside a
    /// TargetInvocationException.
    /// </summary>
    static object? Invoke(Component component, MethodInfo method, object?[]? parameters) =>
        method.Invoke(component, BindingFlags.DoNotWrapExceptions, null, parameters, null);
}
