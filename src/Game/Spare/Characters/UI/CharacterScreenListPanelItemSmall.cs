/*
 * Setup stores the character and the callback, then fills the texts through Refresh, which can be
 * called again after the character changes. The swap button hands the character to the callback.
 */
namespace Gildenrow;

/// <summary>A character as a small row that can be selected.</summary>
public sealed class CharacterScreenListPanelItemSmall : Component
{
    Text _nameText = null!, _levelText = null!, _descriptionText = null!;
    Toggle _toggle = null!;
    Character? _character;
    Action<Character>? _swapSelectCallback;

    public Toggle toggle => _toggle;

    public void Setup(Character character, Action<Character>? swapSelectCallback)
    {
        (_character, _swapSelectCallback) = (character, swapSelectCallback);
        Refresh();
    }

    public void Refresh()
    {
        _nameText.text = _character?.GetDisplayName() ?? "";
        _levelText.text = $"Level {_character?.level}";
        _descriptionText.text = "TEMP";
    }

    public void HandleSwapButtonPressed()
    {
        // A press counts only while the row's toggle is on.
        if (_toggle.isOn && _character != null)
            _swapSelectCallback?.Invoke(_character);
    }
}
