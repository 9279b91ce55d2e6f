namespace Quenmark.Core;

/// <summary>Owns routines: they end with it, and stopping all of them is one call.</summary>
public class TaskGroup : Component
{
    public string ID = "";
}
