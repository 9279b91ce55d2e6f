/*
 * Walks through everything that an asset holds, by reflection, and throws at the first reference,
 * formula or value that fails. Run starts the walk at one asset; Walk calls itself for list items
 * and fields, and builds up the path that a fault names. References go to Follow, equations to
 * FormulaCheck, and objects of the game's own types to ValueRule before their fields are walked.
 * The set of seen objects is shared by all runs of one instance.
 */
using System;
using System.Collections;
using System.Collections.Generic;
using System.Linq;
using System.Reflection;
using Gildenrow.Engine;

namespace Gildenrow.Content;

/// <summary>References are only followed and formulas only read while the game runs; here each one is tried once.</summary>
sealed class ReferenceCheck(IReadOnlyCollection<Asset> files)
{
    const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    readonly Assembly[] _game = AuthoredTypes.gameAssemblies;
    // Another file's asset is checked under its own name.
    readonly FormulaCheck _formulas = new(files);
    /// <summary>
    /// It begins with every file's asset in it, so a walk stops where it meets one. Comparing by
    /// reference keeps two equal but separate objects apart, and each gets its check.
    /// </summary>
    readonly HashSet<object> _seen = new(files, ReferenceEqualityComparer.Instance);

    public void Run(Asset asset, string file)
    {
        // Without this the walk would end at once, since the asset is in the set from the start.
        // Walk puts it back.
        _seen.Remove(asset);
        Walk(asset, file, "");
    }

    void Walk(object? thing, string file, string path)
    {
        // A string is also a list of characters, so it must be turned away before the list branch.
        // Adding to the set ends the walk on objects that refer to each other in a circle.
        if (thing is null or string || thing.GetType().IsPrimitive || thing.GetType().IsEnum || !_seen.Add(thing))
            return;
        if (thing is IAssetReference reference)
            Follow(reference, file, path);
        else if (thing is EconomyEquation equation)
            _formulas.Run(equation, file, path);
        else if (thing is IEnumerable list and not Asset)
            foreach (var (item, index) in list.Cast<object?>().Select(static (item, index) => (item, index)))
                Walk(item, file, $"{path}[{index}]");
        else if (IsOurs(thing.GetType()))
        {
            ValueRule.Check(thing, file, path);
            // Reflection doesn't return the private fields of a base class for a derived type. So
            // each type in the chain is asked only for what it declares itself, up to the first
            // one outside the game.
            for (var type = thing.GetType(); type != null && IsOurs(type); type = type.BaseType)
                foreach (var field in type.GetFields(Own))
                    Walk(field.GetValue(thing), file, path == "" ? field.Name : $"{path}.{field.Name}");
        }
    }

    bool IsOurs(Type type) => _game.Contains(type.Assembly);

    /// <summary>
    /// An empty path means that nothing is referred to, and passes.
    /// </summary>
    static void Follow(IAssetReference reference, string file, string path)
    {
        if (reference.path != "" && Bundle.LoadFromAny(reference.assetType, reference.path) == null)
            throw new ContentException(file, path, $"there is no {reference.assetType.Name} called \"{reference.path}\".");
    }
}
