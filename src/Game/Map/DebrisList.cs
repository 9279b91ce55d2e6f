/*
 * Holds layer names in the order they were added; AddStringToList asks ContainsDebris first, so
 * adding a name twice stores it once.
 */
namespace Gildenrow;

/// <summary>The decoration layers that a map shows.</summary>
public sealed class DebrisList
{
    List<string> _debrisList = [];

    public bool ContainsDebris(string name) => _debrisList.Contains(name);

    public void AddStringToList(string name)
    {
        if (!ContainsDebris(name))
            _debrisList.Add(name);
    }

    public void RemoveDebrisWithString(string name) => _debrisList.Remove(name);
}
