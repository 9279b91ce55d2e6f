namespace Quenmark.Frameworks.Ostrel;

/// <summary>Gives a formula's names their meaning.</summary>
public interface IOstrelEquationContext
{
    /// <summary>Grows with every new variable.</summary>
    int size { get; }

    IEnumerable<string> variableIdentifiers { get; }
    IEnumerable<string> objectIdentifiers { get; }

    /// <summary>Where the variable's number stands, or none for an unknown name.</summary>
    OstrelNumber? Find(string variableIdentifier);

    /// <summary>Fails with a <see cref="KeyNotFoundException"/> for an unknown object.</summary>
    double Resolve(string objectIdentifier, string variableIdentifier);
}

/// <summary>A number that keeps its place, so that a formula finds it once and then only reads it.</summary>
public sealed class OstrelNumber
{
    public double value;
}
