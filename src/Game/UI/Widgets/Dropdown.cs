namespace Gildenrow;

/// <summary>Shows the chosen one of several texts, and all of them while it is open.</summary>
public sealed class Dropdown : Component
{
    Text _caption = null!;
    SceneObject _list = null!;
    Template _optionTemplate = null!;
    List<string> _options = [];
    int _value;

    /// <summary>The player chose another option.</summary>
    public event Action<int>? onChanged;

    /// <summary>The index of the chosen option.</summary>
    public int value
    {
        get => _value;
        set
        {
            _value = value;
            _caption.text = _options.ElementAtOrDefault(value) ?? "";
        }
    }

    public void SetOptions(IEnumerable<string> options)
    {
        _options = [.. options];
        foreach (var old in _list.children.ToArray())
            old.DestroyNow();
        foreach (var (index, text) in _options.Index())
        {
            var option = Stage.Create(_optionTemplate, _list);
            option.name = $"option-{index + 1}";
            option.GetInChildren<Text>(includeInactive: true)!.text = text;
            option.Get<Button>()!.onClick.Add(() => Choose(index));
        }
        value = 0;
    }

    public void HandlePressed() => _list.SetActive(!_list.activeSelf);

    void Choose(int index)
    {
        _list.SetActive(false);
        if (index == value)
            return;
        value = index;
        onChanged?.Invoke(index);
    }
}
