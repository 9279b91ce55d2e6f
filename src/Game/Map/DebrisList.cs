namespace Gildenrow;

/// <summary>The decoration layers that a map shows.</summary>
public sealed class DebrisList
{
    List<string> _debrisList = [];

    public bool ContainsDebris(string name) => _debrisList.Contains(name);
}
