/*
 * Supplies an equation with variables from two parallel lists, names and numbers, in order of
 * first use. Setting a name finds its OstrelNumber or makes one, then changes the value in place,
 * so code that holds on to the object from Find sees later values. It knows no objects, so Resolve
 * always throws.
 */
namespace Quenmark.Frameworks.Ostrel;

/// <summary>A handful of named numbers. Code that evaluates often keeps one instance and only sets its numbers.</summary>
public sealed class SimpleOstrelEquationContext : IOstrelEquationContext, IEnumerable<KeyValuePair<string, double>>
{
    /// <summary>
    /// The same index in both lists belongs together, so Make must add to both.
    /// </summary>
    readonly List<string> _names = [];
    readonly List<OstrelNumber> _numbers = [];

    public double this[string name]
    {
        get => Find(name)?.value ?? throw new KeyNotFoundException(name);
        set => (Find(name) ?? Make(name)).value = value;
    }

    /// <summary>
    /// Unlike a dictionary's Add, a name already present simply gets the new value.
    /// </summary>
    public void Add(string name, double value) => this[name] = value;

    public int size => _names.Count;
    public IEnumerable<string> variableIdentifiers => _names;
    public IEnumerable<string> objectIdentifiers => [];

    // A few names are compared sooner than one is hashed.
    public OstrelNumber? Find(string name)
    {
        for (var i = 0; i < _names.Count; i++)
            if (_names[i] == name)
                return _numbers[i];
        return null;
    }

    public double Resolve(string objectIdentifier, string variableIdentifier) => throw new KeyNotFoundException(objectIdentifier);

    /// <summary>
    /// Call it only after Find gave null, or the name would be listed twice.
    /// </summary>
    OstrelNumber Make(string name)
    {
        var number = new OstrelNumber();
        _names.Add(string.Intern(name));
        _numbers.Add(number);
        return number;
    }

    /// <summary>
    /// Values are read during the enumeration; adding a new name meanwhile makes it throw.
    /// </summary>
    public IEnumerator<KeyValuePair<string, double>> GetEnumerator() =>
        _names.Select((name, i) => KeyValuePair.Create(name, _numbers[i].value)).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
