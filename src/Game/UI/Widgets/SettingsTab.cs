namespace Gildenrow;

/// <summary>A tab that changes its colour when it is chosen.</summary>
public sealed class SettingsTab : SingleTab
{
    Graphic image = null!;
    Colour selectedColor = Colour.White, color = Colour.White;

    public override void Focus()
    {
        image.colour = selectedColor;
        base.Focus();
    }

    public override void Blur()
    {
        image.colour = color;
        base.Blur();
    }
}
