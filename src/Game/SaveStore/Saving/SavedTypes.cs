using System.Linq.Expressions;

namespace Gildenrow;

/// <summary>
/// The classes and enumerations that a save may name, by their name without namespace. A file can ask for nothing else.
/// Renaming one of them makes older saves unreadable.
/// </summary>
static class SavedTypes
{
    static readonly Type[] Dictionaries =
    [
        typeof(GSObjectDictionary<string, double>),
        typeof(GSObjectDictionary<string, int>),
        typeof(GSObjectDictionary<string, string>),
    ];

    static readonly Dictionary<string, Func<object>> Factories = [];
    static readonly Dictionary<string, Type> Enumerations = [];
    static readonly Dictionary<Type, string> Names = [];

    static SavedTypes()
    {
        foreach (var type in typeof(GSObject).Assembly.GetTypes().Concat(typeof(ServiceBase).Assembly.GetTypes()).Concat(Dictionaries))
        {
            if (type.IsEnum)
                Enumerations.TryAdd(NameOf(type), type);
            else if (typeof(GSObject).IsAssignableFrom(type) && type is { IsAbstract: false, ContainsGenericParameters: false })
                Register(type);
        }
    }

    public static string NameOf(Type type)
    {
        lock (Names)
            return Names.TryGetValue(type, out var name) ? name : Names[type] = Spell(type);
    }

    /// <summary>Lets saves make plain objects of this class as well.</summary>
    public static void Allow<T>() where T : class, new() => Factories[NameOf(typeof(T))] = static () => new T();

    // Saves of other builds may add the code module after a comma.
    public static object Create(string name) => Factories.TryGetValue(WithoutModule(name), out var create)
        ? create()
        : throw new FormatException("A save names the unknown class " + name);

    public static object ParseEnumeration(string name, string value) => Enumerations.TryGetValue(WithoutModule(name), out var type)
        ? Enum.Parse(type, value)
        : throw new FormatException("A save names the unknown enumeration " + name);

    static void Register(Type type)
    {
        if (type.GetConstructor(Type.EmptyTypes) == null)
            return;

        var construct = Expression.Lambda<Func<GSObject>>(Expression.New(type)).Compile(preferInterpretation: true);
        Factories[NameOf(type)] = () => GenericStore.instance.InstantiateType(type, construct);
    }

    static string WithoutModule(string name)
    {
        var end = name.IndexOf(", ", StringComparison.Ordinal);
        return (end < 0 ? name : name[..end]).Replace("Gildenrow.", "", StringComparison.Ordinal);
    }

    static string Spell(Type type)
    {
        var name = type.DeclaringType == null ? type.Name : Spell(type.DeclaringType) + "+" + type.Name;
        return type.IsGenericType ? name + "[" + string.Join(",", type.GetGenericArguments().Select(Spell)) + "]" : name;
    }
}
