/*
 * Answers questions about class hierarchies and calls or binds methods that are known only by
 * name. The subclass searches come down to GetSubclassesFromTypes; their overloads differ in how
 * the base class is given and which assemblies are searched. Overloads that take a class name
 * resolve it through Named, which throws for an unknown class, while those that take a Type accept
 * classes from anywhere. Ancestry supplies the chain of base classes.
 */
using System.Reflection;

namespace Quenmark.Core;

/// <summary>Questions about classes. Names are looked up among the game's own classes only.</summary>
public static class ReflectionUtils
{
    /// <summary>
    /// Compares each level both as it is and by its generic definition: List&lt;int&gt; matches
    /// List&lt;&gt; through the latter. The class itself counts as a match. Interfaces aren't part
    /// of the chain, so a generic interface gives false.
    /// </summary>
    public static bool IsSubclassOfRawGeneric(Type generic, Type toCheck)
    {
        if (!toCheck.IsClass)
            throw new ArgumentException("Type must be a class", nameof(toCheck));
        return Ancestry(toCheck).Any(level => level == generic || (level.IsGenericType && level.GetGenericTypeDefinition() == generic));
    }

    /// <summary>
    /// GetFields leaves out the private fields of base classes, hence the walk upwards. Pass
    /// DeclaredOnly to get each field once; without it, a public instance field of a base class
    /// appears again at each level below.
    /// </summary>
    public static IEnumerable<FieldInfo> GetFieldsRecursive(Type? t, BindingFlags flags) =>
        t == null ? [] : t.GetFields(flags).Concat(GetFieldsRecursive(t.BaseType, flags));

    public static List<Type> GetSubClasses<T>() => GetSubClasses(typeof(T));
    public static List<Type> GetSubClasses(string className) => GetSubClasses(Named(className));
    /// <summary>
    /// Searches only the assembly that declares the base class; subclasses elsewhere need one of
    /// the methods that take or gather assemblies.
    /// </summary>
    public static List<Type> GetSubClasses(Type baseType) => GetSubClassesFromAssemblies(baseType, baseType.Assembly);

    /// <summary>
    /// IsSubclassOf leaves out the base class itself and doesn't match implemented interfaces.
    /// </summary>
    public static List<Type> GetSubclassesFromTypes(IEnumerable<Type> allTypes, Type baseType) =>
        [.. allTypes.Where(type => type.IsSubclassOf(baseType))];

    /// <summary>
    /// Goes past the class check of the Type overload: an interface as T gives an empty list
    /// without an error in the log.
    /// </summary>
    public static List<Type> GetSubClassesFromAssemblies<T>(params Assembly[] assemblies) =>
        GetSubclassesFromTypes(assemblies.SelectMany(assembly => assembly.GetTypes()), typeof(T));

    public static List<Type> GetSubClassesFromAssemblies(string className, params Assembly[] assemblies) =>
        GetSubClassesFromAssemblies(Named(className), assemblies);

    public static List<Type> GetSubClassesFromAssemblies(Type baseType, params Assembly[] assemblies)
    {
        if (baseType.IsClass)
            return GetSubclassesFromTypes(assemblies.SelectMany(assembly => assembly.GetTypes()), baseType);
        Log.Error("[ReflectionUtils] Cannot check for subclasses of a non-class type");
        return [];
    }

    public static List<Type> GetSubClassesFromAllAssemblies<T>() => GetSubClassesFromAllAssemblies(typeof(T));
    public static List<Type> GetSubClassesFromAllAssemblies(string className) => GetSubClassesFromAllAssemblies(Named(className));
    public static List<Type> GetSubClassesFromAllAssemblies(Type baseType) =>
        GetSubClassesFromAssemblies(baseType, AppDomain.CurrentDomain.GetAssemblies());

    public static object? CallGenericUsingType(string methodName, Type classType, Type typeParameter, object? caller, params object[] args)
    {
        const BindingFlags any = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static;
        // The overload is chosen by the runtime types of the arguments and must have exactly one
        // type parameter. A null argument has no type to ask for and throws here.
        var method = classType.GetMethod(methodName, 1, any, null, [.. args.Select(arg => arg.GetType())], null)
            ?? throw new MissingMethodException(classType.Name, methodName);
        // The caller is null for a static method. What the method itself throws arrives wrapped in
        // a TargetInvocationException.
        return method.MakeGenericMethod(typeParameter).Invoke(caller, args);
    }

    public static T? CallGenericUsingType<T>(string methodName, Type classType, Type typeParameter, object? caller, params object[] args) =>
        (T?)CallGenericUsingType(methodName, classType, typeParameter, caller, args);

    public static T? CallGenericUsingType<T>(
        string methodName, string classType, Type typeParameter, object? caller, params object[] args) =>
        CallGenericUsingType<T>(methodName, Named(classType), typeParameter, caller, args);

    /// <summary>A callback to a static method, written as "Class.Method".</summary>
    public static T GetDelegateFromString<T>(string delegateName) where T : Delegate
    {
        // Splits at the last dot, so that a namespace stays with the class: "A.B.Run" gives class
        // "A.B" and method "Run". A text without a dot throws.
        var dot = delegateName.LastIndexOf('.');
        return (T)Delegate.CreateDelegate(typeof(T), Named(delegateName[..dot]), delegateName[(dot + 1)..]);
    }

    public static FieldInfo? GetFieldInfo(object target, string fieldName,
        BindingFlags flags = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic) =>
        target.GetType().GetFieldIncludingBaseTypes(fieldName, flags);

    /// <summary>
    /// Yields the type itself first, then its bases, and stops before object. Null yields nothing.
    /// </summary>
    internal static IEnumerable<Type> Ancestry(Type? type)
    {
        for (; type != null && type != typeof(object); type = type.BaseType)
            yield return type;
    }

    /// <summary>
    /// Turns a failed lookup into an exception that names the class, so the overloads above never
    /// pass on a null type.
    /// </summary>
    static Type Named(string className) => GameTypes.Find(className) ?? throw new TypeLoadException($"The game has no class {className}.");
}
