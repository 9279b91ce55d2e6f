namespace Gildenrow;

/// <summary>Chooses one of a few named options on a debug panel: each press takes the next.</summary>
public sealed class OptionPicker : Component
{
    Text _label = null!;
    string[] _options = [];

    public event Action? onChanged;

    public int index { get; private set; }

    public void SetOptions(IEnumerable<string> options)
    {
        _options = [.. options];
        Choose(0);
    }

    public void HandlePressed() => Choose(_options.Length == 0 ? 0 : (index + 1) % _options.Length);

    void Choose(int option)
    {
        index = option;
        _label.text = _options.ElementAtOrDefault(option) ?? "-";
        onChanged?.Invoke();
    }
}
