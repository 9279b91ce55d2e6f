using Quenmark.Frameworks.Ostrel.Compiler;
using Quenmark.Frameworks.Ostrel.SyntaxTree;

namespace Quenmark.Frameworks.Ostrel;

/// <summary>One formula: its text, the tree made of it, and what its names mean.</summary>
public sealed class OstrelEquation
{
    string _currentEquationSource = "";
    string? _compiledEquationSource;
    Expression? _compiledEquation;
    VariableReference[] _references = [];
    readonly Dictionary<string, OstrelFunction> _functions = [];
    readonly List<IOstrelEquationContext> _variableContexts = [];
    IOstrelEquationContext[] _ownContexts = [];

    public static OstrelEquation Create(string text) => new() { _currentEquationSource = text };

    /// <summary>A changed text is compiled at the next evaluation; a wrong one leaves the old formula in force.</summary>
    public string currentEquationSource
    {
        get => _currentEquationSource;
        set => _currentEquationSource = value;
    }

    public bool isCompiled => _compiledEquation != null && _compiledEquationSource == _currentEquationSource;

    public IEnumerable<string> variableReferences => _references.Select(reference => reference.identifier);
    public IEnumerable<string> objectReferences => Nodes<ObjectReference>().Select(reference => reference.objectIdentifier);

    IEnumerable<T> Nodes<T>() => _compiledEquation?.descendants.Append(_compiledEquation).OfType<T>() ?? [];

    public void Recompile()
    {
        if (Parser.Parse(_currentEquationSource) is not { } tree)
            return;
        _compiledEquation = tree;
        _compiledEquationSource = _currentEquationSource;
        _references = [.. Nodes<VariableReference>()];
        FindPlaces();
    }

    public double Evaluate(params IOstrelEquationContext[] contexts)
    {
        if (!isCompiled)
            Recompile();
        if (_compiledEquation == null)
            throw new FormatException($"\"{_currentEquationSource}\" is no formula.");
        var outer = _ownContexts;
        _ownContexts = contexts;
        try
        {
            return _compiledEquation.Resolve(this);
        }
        finally
        {
            _ownContexts = outer;
        }
    }

    public bool EvaluateAsCondition() => Evaluate() != 0;

    public void RegisterCommonFunctions()
    {
        foreach (var (name, function) in OstrelFunction.Common)
            _functions[name] = function;
    }

    public void RegisterFunction(string name, OstrelFunction function) => _functions[name] = function;

    public OstrelFunction GetFunction(string name) => _functions[name];

    public void AddGlobalVariableContext(IOstrelEquationContext context)
    {
        foreach (var name in context.variableIdentifiers)
            if (_variableContexts.Exists(other => other.Find(name) != null))
                ReportTwice("Variable", name);
        foreach (var name in context.objectIdentifiers)
            if (_variableContexts.Exists(other => other.objectIdentifiers.Contains(name)))
                ReportTwice("Object", name);
        _variableContexts.Add(context);
        FindPlaces();
    }

    public void RemoveGlobalVariableContext(IOstrelEquationContext context)
    {
        _variableContexts.Remove(context);
        FindPlaces();
    }

    void FindPlaces()
    {
        foreach (var reference in _references)
            reference.place = Find(_variableContexts, reference.identifier);
    }

    // The context that came last wins.
    static OstrelNumber? Find(IReadOnlyList<IOstrelEquationContext> contexts, string name)
    {
        for (var i = contexts.Count - 1; i >= 0; i--)
            if (contexts[i].Find(name) is { } place)
                return place;
        return null;
    }

    static void ReportTwice(string kind, string name)
    {
        Log.Error($"{kind} {name} is defined in two places - click for object A.");
        Log.Error($"{kind} {name} is defined in two places - click for object B.");
    }

    internal bool hasOwnNames => _ownContexts.Length > 0;

    internal double GetValue(VariableReference reference)
    {
        var own = _ownContexts;
        for (var i = own.Length - 1; i >= 0; i--)
            if (own[i].Find(reference.identifier) is { } place)
                return place.value;
        return reference.place?.value ?? throw new UndefinedVariableException(this, reference.identifier);
    }

    public double GetValue(string variableIdentifier) =>
        (Find(_ownContexts, variableIdentifier) ?? Find(_variableContexts, variableIdentifier))?.value
        ?? throw new UndefinedVariableException(this, variableIdentifier);

    public double GetValue(string objectIdentifier, string variableIdentifier)
    {
        var context = _variableContexts.Concat(_ownContexts).LastOrDefault(context => context.objectIdentifiers.Contains(objectIdentifier));
        try
        {
            return context?.Resolve(objectIdentifier, variableIdentifier) ?? throw new KeyNotFoundException(objectIdentifier);
        }
        catch (KeyNotFoundException)
        {
            throw new UndefinedObjectException(this, objectIdentifier, variableIdentifier);
        }
    }
}
