/*
 * Sets and reads fields by reflection, so that tests can fill data that has no public setter. A
 * name that `AuthoredTypes` can't find throws, so a renamed field fails the test instead of
 * staying unset.
 */
namespace Gildenrow.Tests;

/// <summary>Design data made in a test: fields by the names under which they are authored.</summary>
public static class Authored
{
    public static T Make<T>(string name, params (string field, object? value)[] fields) where T : DataAsset, new() =>
        With(DataAsset.Create<T>(name), fields);

    /// <summary>
    /// Returns the target itself, which lets calls be nested.
    /// </summary>
    public static T With<T>(T target, params (string field, object? value)[] fields) where T : class
    {
        foreach (var (field, value) in fields)
            Find(target, field).SetValue(target, value);
        return target;
    }

    public static T Read<T>(object target, string field) => (T)Find(target, field).GetValue(target)!;

    static System.Reflection.FieldInfo Find(object target, string field) =>
        AuthoredTypes.Field(target.GetType(), field) ?? throw new MissingFieldException(target.GetType().Name, field);
}
