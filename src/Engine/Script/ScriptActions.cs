using System;
using System.Collections;
using System.Globalization;
using System.Linq;
using System.Reflection;

namespace Gildenrow.Engine;

/// <summary>What a script can `do`: the public static methods of one class of the game, by their names.</summary>
sealed class ScriptActions(Type? library)
{
    readonly MethodInfo[] _all =
        [.. library?.GetMethods(BindingFlags.Public | BindingFlags.Static).Where(static method => !method.IsSpecialName) ?? []];

    /// <summary>Runs the action and returns its routine; null for an action that is done at once.</summary>
    public IEnumerator? Start(string name, string[] words)
    {
        var action = Array.Find(_all, method => method.Name == name) ?? throw new DriverException(
            $"{name} is no action; there are {string.Join(" ", _all.Select(static method => method.Name).Order(StringComparer.Ordinal))}");
        var wanted = action.GetParameters();
        if (words.Length != wanted.Length)
            throw new DriverException($"{name} takes ({string.Join(", ", wanted.Select(static parameter => parameter.Name))})");
        var arguments = wanted.Zip(words,
            static (parameter, word) => Convert.ChangeType(word, parameter.ParameterType, CultureInfo.InvariantCulture));
        return action.Invoke(null, BindingFlags.DoNotWrapExceptions, null, [.. arguments], null) as IEnumerator;
    }
}
