namespace Gildenrow;

/// <summary>One switch of a set. It changes whenever its set does.</summary>
public sealed class DebugOption(string id, IDebugOptions debugOptions)
{
    public event Action? OnChanged { add => debugOptions.OnChanged += value; remove => debugOptions.OnChanged -= value; }

    public string ID { get; } = id;
    public bool IsActive { get => debugOptions[this]; set => debugOptions[this] = value; }
}
