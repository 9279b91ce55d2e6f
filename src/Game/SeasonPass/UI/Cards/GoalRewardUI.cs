/*
 * Shows a reward's icon and its quantity, which is written in the American number format whatever
 * the player's language.
 */
namespace Gildenrow;

/// <summary>One reward on a task's card.</summary>
public sealed class GoalRewardUI : Component
{
    Image _image = null!;
    Text _quantityText = null!;

    public void Initialize(Sprite? icon, double quantity) =>
        (_image.sprite, _quantityText.text) = (icon, quantity.ToString(Constants.AmericanLocale));
}
