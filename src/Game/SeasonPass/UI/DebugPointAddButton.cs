/*
 * Wires one button to add 20 points and the other to take 20, by passing AddPoints a negative
 * amount.
 */
namespace Gildenrow;

/// <summary>For developers: gives and takes points.</summary>
public sealed class DebugPointAddButton : Component
{
    const int Points = 20;

    Button _addButton = null!, _removeButton = null!;

    protected override void OnCreated()
    {
        _addButton.onClick.Add(static () => SeasonPassUtility.AddPoints(Points));
        _removeButton.onClick.Add(static () => SeasonPassUtility.AddPoints(-Points));
    }
}
