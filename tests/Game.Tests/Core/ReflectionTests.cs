/*
 * Checks the reflection helpers that find subclasses, recognise generic types, call methods by
 * name and list constants. Names, Prices and Describe exist as their targets, so their shape is
 * part of the expected results.
 */
namespace Gildenrow.Tests.Core;

public sealed class ReflectionTests : GameTest
{
    /// <summary>
    /// Closes List&lt;string&gt; under a name of its own, so the checks must climb to the base type
    /// or its interfaces to find the generic definition.
    /// </summary>
    sealed class Names : List<string>;

    public static class Prices
    {
        /// <summary>
        /// A constant and a static read-only field both count, with their values turned into text.
        /// </summary>
        public const int A = 1;
        public static readonly string B = "x";
    }

    [Fact]
    public void Subclasses_are_found_by_type_and_by_name()
    {
        Assert.Contains(typeof(TimerService), ReflectionUtils.GetSubClassesFromAllAssemblies<ServiceBase>());
        Assert.Contains(typeof(GlobalUpdateManagerList), ReflectionUtils.GetSubClasses("GlobalUpdateManager"));
        // An interface is refused with an empty result and one reported error, not an exception.
        Assert.Empty(ReflectionUtils.GetSubClasses<IServiceBase>());
        Assert.Equal(["[ReflectionUtils] Cannot check for subclasses of a non-class type"], errors);
    }

    [Fact]
    public void Generic_types_are_recognised_below_their_subclasses()
    {
        Assert.True(typeof(List<>).IsAssignableFromGenericType(typeof(Names)));
        Assert.True(typeof(IEnumerable<>).IsAssignableFromGenericType(typeof(Names)));
        Assert.False(typeof(List<>).IsAssignableFromGenericType(typeof(string)));
        Assert.True(ReflectionUtils.IsSubclassOfRawGeneric(typeof(List<>), typeof(Names)));
        Assert.Equal(typeof(int), typeof(List<int>).GetSingleElementType());
    }

    [Fact]
    public void Methods_are_called_by_name()
    {
        Assert.Equal("Int32 of 7", ReflectionUtils.CallGenericUsingType<string>(nameof(Describe), GetType(), typeof(int), null, "7"));
        Assert.Equal("a/b", ReflectionUtils.GetDelegateFromString<Func<string, string>>(
            "PathUtility.ConvertBackSlashesToForwardSlashes")("a\\b"));
        // The field is named by text, so renaming it in ProjectPrefsAtPath breaks this check
        // without a compiler error.
        Assert.NotNull(ReflectionUtils.GetFieldInfo(new ProjectPrefsAtPath(folder + "prefs.json"), "_lookup"));
    }

    [Fact]
    public void Constants_are_listed_in_their_order() =>
        Assert.Equal([new("A", "1"), new("B", "x")], ConstantsValueReflection.GetValues(typeof(Prices)));

    /// <summary>
    /// Reached by reflection alone: the type argument int gives "Int32", and the null target works
    /// because the method is static.
    /// </summary>
    static string Describe<T>(string text) => $"{typeof(T).Name} of {text}";
}
