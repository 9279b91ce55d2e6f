namespace Quenmark.Frameworks.Ostrel;

/// <summary>A handful of named numbers. Who evaluates often keeps one and only sets its numbers.</summary>
public sealed class SimpleOstrelEquationContext : IOstrelEquationContext, IEnumerable<KeyValuePair<string, double>>
{
    string[] _names = new string[4];
    OstrelNumber[] _numbers = new OstrelNumber[4];
    int _count;

    public double this[string name]
    {
        get => Find(name)?.value ?? throw new KeyNotFoundException(name);
        set => (Find(name) ?? Make(name)).value = value;
    }

    public void Add(string name, double value) => this[name] = value;

    public void Clear() => _count = 0;

    public IEnumerable<string> variableIdentifiers => _names.Take(_count);
    public IEnumerable<string> objectIdentifiers => [];

    // A few names are compared sooner than one is hashed.
    public OstrelNumber? Find(string name)
    {
        var names = _names;
        for (var i = 0; i < _count && i < names.Length; i++)
            if (names[i] == name)
                return _numbers[i];
        return null;
    }

    public double Resolve(string objectIdentifier, string variableIdentifier) => throw new KeyNotFoundException(objectIdentifier);

    OstrelNumber Make(string name)
    {
        if (_count == _names.Length)
        {
            Array.Resize(ref _names, 2 * _count);
            Array.Resize(ref _numbers, 2 * _count);
        }
        _names[_count] = string.Intern(name);
        return _numbers[_count++] = new OstrelNumber();
    }

    public IEnumerator<KeyValuePair<string, double>> GetEnumerator() =>
        Enumerable.Range(0, _count).Select(i => KeyValuePair.Create(_names[i], _numbers[i].value)).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public static implicit operator SimpleOstrelEquationContext?(Dictionary<string, double>? numbers)
    {
        if (numbers == null)
            return null;
        var context = new SimpleOstrelEquationContext();
        foreach (var (name, value) in numbers)
            context[name] = value;
        return context;
    }
}
