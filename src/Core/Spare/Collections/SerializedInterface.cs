/*
 * Lets a field typed by an interface be saved, by storing the component that implements it and
 * casting it back after loading. The extension methods do a similar job for dictionaries, as two
 * arrays.
 */
namespace Quenmark.Core;

public abstract class SerializedInterface
{
    /// <summary>
    /// Lets code that holds only the untyped base ask which interface is wanted.
    /// </summary>
    public abstract Type GetInterfaceType();
}

/// <summary>A reference through an interface, stored as the component behind it.</summary>
public sealed class SerializedInterface<T> : SerializedInterface, ISerialisationHooks where T : class
{
    [Serialised] Component? _target;
    T? _interface;

    public SerializedInterface() { }

    public SerializedInterface(T? target) => _interface = target;

    /// <summary>
    /// Casts the stored component at the first call and keeps the result; a component that doesn't
    /// implement T gives null.
    /// </summary>
    public T? AsInteface() => _interface ??= _target as T;

    public override Type GetInterfaceType() => typeof(T);

    /// <summary>
    /// Only a Component can be stored, so any other implementation of T is saved as null.
    /// </summary>
    public void OnBeforeSave() => _target = _interface as Component;

    public void OnAfterLoad() => _interface = _target as T;
}

public static class SerializationHookExtensions
{
    /// <summary>
    /// Keys and Values of an unchanged dictionary come in the same order, so equal indexes belong
    /// together.
    /// </summary>
    public static void writeDictionary<TKey, TValue>(
        this ISerialisationHooks self, Dictionary<TKey, TValue> dict, out TKey[] keysField, out TValue[] valueField)
        where TKey : notnull => (keysField, valueField) = ([.. dict.Keys], [.. dict.Values]);

    public static void readDictionary<TKey, TValue>(
        this ISerialisationHooks self, ref Dictionary<TKey, TValue> dict, TKey[] keysField, TValue[] valueField)
        where TKey : notnull
    {
        // Refills the dictionary passed in, which must exist already. A repeated key makes Add
        // throw, and valueField needs at least as many entries as keysField.
        dict.Clear();
        for (var i = 0; i < keysField.Length; i++)
            dict.Add(keysField[i], valueField[i]);
    }
}
