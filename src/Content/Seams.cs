/*
 * Finds the types and members that carry a SeamAttribute, by reflection over the assemblies of
 * DataManager and of the attribute itself, and prints a sorted line for each different answer,
 * then their count.
 */
using System;
using System.Linq;
using System.Reflection;
using Quenmark.Core;

namespace Gildenrow.Content;

/// <summary>Lists what the game answers without behaviour of its own.</summary>
static class Seams
{
    const BindingFlags All =
        BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    public static int List()
    {
        // A nested type is met twice, as a member of its owner and as a type, and so is everything
        // if both assemblies are one; Distinct folds such repeats, and overloads with the same
        // answer, before they are counted.
        var members = typeof(DataManager).Assembly.GetTypes().Concat(typeof(SeamAttribute).Assembly.GetTypes())
            .SelectMany(static type => type.GetMembers(All).Append(type))
            .Select(static member => (member, seam: member.GetCustomAttribute<SeamAttribute>(inherit: false)))
            .Where(static found => found.seam != null)
            .Select(static found =>
                $"{(found.member.DeclaringType is { } owner ? owner.Name + "." : "")}{found.member.Name}: {found.seam!.answers}")
            .Distinct().Order(StringComparer.Ordinal).ToArray();
        foreach (var line in members)
            Console.WriteLine(line);
        Console.WriteLine($"{members.Length} seams");
        return 0;
    }
}
