/*
 * Keeps an ordered list of text replacements and runs a string through them. AddSubstitute checks
 * a new pair against the stored ones and refuses it on a conflict. Substitute applies the pairs in
 * list order, each to the result of the one before, so the order can change the outcome.
 */
namespace Quenmark.Core;

/// <summary>A text to look for and what to put in its place.</summary>
public struct CharacterSubstitute(string target, string substitute)
{
    [Serialised] string _target = target;
    [Serialised] string _substitute = substitute;

    public readonly string target => _target;
    public readonly string substitute => _substitute;

    public override readonly bool Equals(object? other) => other is CharacterSubstitute pair && this == pair;
    public override readonly int GetHashCode() => (_target + _substitute).GetHashCode();

    public static bool operator ==(CharacterSubstitute a, CharacterSubstitute b) => a._target + a._substitute == b._target + b._substitute;
    public static bool operator !=(CharacterSubstitute a, CharacterSubstitute b) => !(a == b);
}

/// <summary>Replacements in their order; none undoes or doubles another.</summary>
public sealed class CharacterSubstitutes : IEnumerable<CharacterSubstitute>
{
    [Serialised] List<CharacterSubstitute> _substitutes = [];

    public int Count => _substitutes.Count;

    public bool AddSubstitute(string target, string substitute)
    {
        if (ContainsSubstitute(target, substitute))
            return false;
        _substitutes.Add(new CharacterSubstitute(target, substitute));
        return true;
    }

    public bool ContainsSubstitute(string target, string substitute) => _substitutes.Exists(pair => HasConflict(pair, target, substitute));

    /// <summary>
    /// A stored pair conflicts if it has the same target, whatever its substitute, or if it is the
    /// exact reverse. With a to b stored, a to c and b to a are refused, but b to c is accepted,
    /// and Substitute then turns a into c.
    /// </summary>
    public bool HasConflict(CharacterSubstitute charSub, string target, string substitute) =>
        charSub.target == target || (charSub.target == substitute && charSub.substitute == target);

    public bool RemoveSubstitute(CharacterSubstitute sub) => _substitutes.Remove(sub);

    /// <summary>
    /// Matching is ordinal, so upper and lower case differ and the culture plays no part.
    /// </summary>
    public string Substitute(string source) =>
        _substitutes.Aggregate(source, (text, pair) => text.Replace(pair.target, pair.substitute, StringComparison.Ordinal));

    public IEnumerator<CharacterSubstitute> GetEnumerator() => _substitutes.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
