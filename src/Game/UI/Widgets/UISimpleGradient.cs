namespace Gildenrow;

/// <summary>Tints its image with a gradient of two colours. An image without a sprite shows the gradient itself.</summary>
public sealed class UISimpleGradient : Component
{
    GradientKind _gradientType = GradientKind.Vertical;
    Sprite? _alphaGradientSprite;
    bool _flipGradientDirection, _isHard;
    Colour _color1 = Colour.White, _color2 = Colour.White;
    float _gradientOffset;

    public Colour Colour1 => _color1;
    public Colour Colour2 => _color2;

    protected override void OnCreated() => Show();

    public void SetColors(Colour color1, Colour color2)
    {
        (_color1, _color2) = (color1, color2);
        Show();
    }

    public void SetGradient(Colour color1, Colour color2, float gradientOffset,
        GradientKind type = GradientKind.Vertical, bool isHard = false, bool invert = false, Sprite? alpha = null)
    {
        (_gradientOffset, _gradientType, _isHard, _flipGradientDirection, _alphaGradientSprite) =
            (Math.Clamp(gradientOffset, -1, 1), type, isHard, invert, alpha);
        SetColors(color1, color2);
    }

    void Show() => Get<Image>()?.gradient = new(_flipGradientDirection ? _color2 : _color1,
        _flipGradientDirection ? _color1 : _color2, _gradientType)
    {
        offset = _flipGradientDirection ? -_gradientOffset : _gradientOffset,
        isHard = _isHard,
        mask = _alphaGradientSprite,
    };
}
