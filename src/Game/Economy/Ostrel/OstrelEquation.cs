/*
 * Turns a formula's text into a tree and evaluates it against named numbers, objects and
 * functions. Evaluate compiles a new text first, then makes sure that the variable references
 * point at the right OstrelNumber, and finally asks the root node for its value. Variables are
 * looked up ahead and read in place, whereas the nodes come back to GetValue and GetFunction for
 * objects and functions each time they are resolved.
 */
using Quenmark.Frameworks.Ostrel.Compiler;
using Quenmark.Frameworks.Ostrel.SyntaxTree;

namespace Quenmark.Frameworks.Ostrel;

/// <summary>One formula: its text, the tree made of it, and what its names mean.</summary>
public sealed class OstrelEquation
{
    string _currentEquationSource = "";
    Expression? _compiledEquation;
    bool _isTextNew = true;
    VariableReference[] _references = [];
    readonly Dictionary<string, OstrelFunction> _functions = [];
    readonly List<IOstrelEquationContext> _variableContexts = [];
    IOstrelEquationContext? _ownContext;
    int _knownNames;

    public static OstrelEquation Create(string text) => new() { _currentEquationSource = text };

    /// <summary>A changed text is compiled at the next evaluation; a wrong one leaves the old formula in force.</summary>
    public string currentEquationSource
    {
        get => _currentEquationSource;
        set
        {
            // Once set, the mark stays until a text has parsed, even if the former text is put
            // back in between.
            _isTextNew |= value != _currentEquationSource;
            _currentEquationSource = value;
        }
    }

    public bool isCompiled => !_isTextNew;

    /// <summary>
    /// Names from the last text that parsed, repeated as often as they occur there; none before
    /// that.
    /// </summary>
    public IEnumerable<string> variableReferences => _references.Select(reference => reference.identifier);
    public IEnumerable<string> objectReferences => Nodes<ObjectReference>().Select(reference => reference.objectIdentifier);

    /// <summary>
    /// The descendants leave out the node they start from, so the root is appended. Without it the
    /// formula "n" would seem to have no variable.
    /// </summary>
    IEnumerable<T> Nodes<T>() => _compiledEquation?.descendants.Append(_compiledEquation).OfType<T>() ?? [];

    public void Recompile()
    {
        var scanner = new Scanner();
        scanner.SetSource(_currentEquationSource, 0);
        var parser = new Parser(scanner);
        // The text stays marked as new, so every evaluation tries it again, while the old tree and
        // its references remain in use.
        if (!parser.Parse())
            return;
        _compiledEquation = parser.equation;
        _isTextNew = false;
        _references = [.. Nodes<VariableReference>()];
        FindPlaces();
    }

    /// <param name="context">Names for this call only; they come before the global ones.</param>
    public double Evaluate(IOstrelEquationContext? context = null)
    {
        if (_isTextNew)
            Recompile();
        // Changed numbers need no new search, as they are read in place. A context that grew from
        // 3 names to 4 does: the fourth may be one that was unknown, or one so far taken from a
        // global context.
        if (context != _ownContext || context != null && context.size != _knownNames)
        {
            _ownContext = context;
            FindPlaces();
        }
        // Reached without a tree only when no text has parsed yet.
        return _compiledEquation?.Value(this) ?? throw new FormatException($"\"{_currentEquationSource}\" is no formula.");
    }

    public bool EvaluateAsCondition() => Evaluate() != 0;

    public void RegisterCommonFunctions()
    {
        // Replaces functions already registered under the same names, so a special version has to
        // be registered afterwards.
        foreach (var (name, function) in OstrelFunction.Common)
            _functions[name] = function;
    }

    public void RegisterFunction(string name, OstrelFunction function) => _functions[name] = function;

    public OstrelFunction GetFunction(string name) => _functions[name];

    public void AddGlobalVariableContext(IOstrelEquationContext context)
    {
        // Checked before the context joins the list, or its names would clash with themselves. A
        // clash is only logged: the context is added all the same and, being the newest, takes
        // precedence.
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
        _knownNames = _ownContext?.size ?? 0;
        // An unknown name gets null here, and fails only when an evaluation reaches its node.
        foreach (var reference in _references)
            reference.place = Find(reference.identifier);
    }

    // The formula's own context is searched first, then the others from the newest to the oldest.
    OstrelNumber? Find(string name)
    {
        var place = _ownContext?.Find(name);
        for (var i = _variableContexts.Count - 1; place == null && i >= 0; i--)
            place = _variableContexts[i].Find(name);
        return place;
    }

    static void ReportTwice(string kind, string name)
    {
        Log.Error($"{kind} {name} is defined in two places - click for object A.");
        Log.Error($"{kind} {name} is defined in two places - click for object B.");
    }

    public double GetValue(string objectIdentifier, string variableIdentifier)
    {
        // Objects are sought in the global contexts alone, the newest first.
        var context = _variableContexts.FindLast(context => context.objectIdentifiers.Contains(objectIdentifier));
        try
        {
            // A missing context raises the same exception as a failed Resolve, so that both end as
            // an UndefinedObjectException.
            return context?.Resolve(objectIdentifier, variableIdentifier) ?? throw new KeyNotFoundException(objectIdentifier);
        }
        catch (KeyNotFoundException)
        {
            throw new UndefinedObjectException(this, objectIdentifier, variableIdentifier);
        }
    }
}
