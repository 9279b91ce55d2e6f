using System.Reflection;

namespace Gildenrow.Tests;

/// <summary>Design data made in a test: fields by the names under which they are authored.</summary>
public static class Authored
{
    public static T Make<T>(string name, params (string field, object? value)[] fields) where T : DataAsset, new() =>
        With(DataAsset.Create<T>(name), fields);

    public static T With<T>(T target, params (string field, object? value)[] fields) where T : class
    {
        foreach (var (field, value) in fields)
            Find(target.GetType(), field).SetValue(target, value);
        return target;
    }

    static FieldInfo Find(Type type, string field)
    {
        for (var at = type; at != null; at = at.BaseType)
            if (at.GetField(field, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly) is { } found)
                return found;
        throw new MissingFieldException(type.Name, field);
    }
}
