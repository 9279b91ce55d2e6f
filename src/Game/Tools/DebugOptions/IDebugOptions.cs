namespace Gildenrow;

/// <summary>A titled set of switches on the debug screen.</summary>
public interface IDebugOptions : IEnumerable<DebugOption>
{
    event Action? OnChanged;

    string groupId { get; }
    string optionsId { get; }
    bool this[DebugOption option] { get; set; }
}
