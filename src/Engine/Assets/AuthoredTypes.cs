using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.Linq;
using System.Reflection;

namespace Gildenrow.Engine;

/// <summary>The closed list of classes that authored files may name. Nothing else is ever constructed from a file.</summary>
public static class AuthoredTypes
{
    static readonly Dictionary<string, Type> Known = new(StringComparer.Ordinal);
    static readonly HashSet<Assembly> Listed = [];
    static readonly ConcurrentDictionary<(Type, string), FieldInfo?> Fields = new();
    static readonly ConcurrentDictionary<(Type, string), MethodInfo?> Methods = new();
    const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static AuthoredTypes() => Include(typeof(AuthoredTypes).Assembly);

    /// <summary>Adds the components, data assets and records of a part of the game, and of the parts that it stands on.</summary>
    public static void Include(Assembly assembly)
    {
        lock (Listed)
        {
            if (!Listed.Add(assembly))
                return;
            foreach (var type in assembly.GetTypes())
                if (type is { IsAbstract: false, IsInterface: false, IsGenericTypeDefinition: false } && !type.Name.Contains('<'))
                    Known.TryAdd(type.IsNested ? $"{type.DeclaringType!.Name}.{type.Name}" : type.Name, type);
            foreach (var below in assembly.GetReferencedAssemblies())
                if (below.Name!.StartsWith("Gildenrow.", StringComparison.Ordinal))
                    Include(Assembly.Load(below));
        }
    }

    /// <summary>The included parts of the game, without the engine.</summary>
    public static Assembly[] gameAssemblies
    {
        get
        {
            lock (Listed)
                return [.. Listed.Where(static assembly => assembly != typeof(AuthoredTypes).Assembly)];
        }
    }

    public static Type? Find(string name, Type kind)
    {
        lock (Listed)
            return Known.TryGetValue(name, out var type) && kind.IsAssignableFrom(type) ? type : null;
    }

    /// <summary>A field or the store of a property by its name, private ones of base classes too.</summary>
    public static FieldInfo? Field(Type type, string name) => Fields.GetOrAdd((type, name), static key =>
    {
        for (var at = key.Item1; at != null && at != typeof(object); at = at.BaseType)
            if ((at.GetField(key.Item2, Own) ?? at.GetField($"<{key.Item2}>k__BackingField", Own)) is { } field)
                return field;
        return null;
    });

    /// <summary>A method that buttons and clips call by its name: one without parameters, else one that takes a text.</summary>
    public static MethodInfo? Method(Type component, string name) => Methods.GetOrAdd((component, name), static key =>
    {
        for (var at = key.Item1; at != null && at != typeof(Component); at = at.BaseType)
            if ((at.GetMethod(key.Item2, Own, Type.EmptyTypes) ?? at.GetMethod(key.Item2, Own, [typeof(string)])) is { } method)
                return method;
        return null;
    });
}

/// <summary>A small authored record that one text can fill: a reference by name, a text of the interface.</summary>
public interface IAuthoredText
{
    void SetText(string text);
}

/// <summary>An authored file that doesn't fit the game: names the file and the field.</summary>
public sealed class ContentException(string file, string field, string problem)
    : Exception(field == "" ? $"{file}: {problem}" : $"{file}, {field}: {problem}")
{
    public string file { get; } = file;
    public string field { get; } = field;
}
