/*
 * Keeps the settings of a two-colour gradient and hands them to the Image on its own object. Every
 * setter ends in Show, which builds a new gradient from all the fields, so the image follows each
 * change at once.
 */
namespace Gildenrow;

/// <summary>Tints its image with a gradient of two colours. An image without a sprite shows the gradient itself.</summary>
public sealed class UISimpleGradient : Component
{
    GradientKind _gradientType = GradientKind.Vertical;
    Sprite? _alphaGradientSprite;
    bool _flipGradientDirection, _isHard;
    Colour _color1 = Colour.White, _color2 = Colour.White;
    float _gradientOffset;

    public Colour Colour1 { get => _color1; set => Change(ref _color1, value); }
    public Colour Colour2 { get => _color2; set => Change(ref _color2, value); }
    public GradientKind GradientType { get => _gradientType; set => Change(ref _gradientType, value); }
    /// <summary>
    /// Held between -1 and 1, so 1.5 is stored as 1.
    /// </summary>
    public float GradientOffset { get => _gradientOffset; set => Change(ref _gradientOffset, Math.Clamp(value, -1, 1)); }
    public bool InvertGradient { get => _flipGradientDirection; set => Change(ref _flipGradientDirection, value); }
    public Sprite? AlphaGradient { get => _alphaGradientSprite; set => Change(ref _alphaGradientSprite, value); }

    protected override void OnCreated() => Show();

    /// <summary>
    /// Takes the field by reference so that one method serves every property. It does not compare
    /// values, so setting an equal one builds the gradient anew too.
    /// </summary>
    void Change<T>(ref T field, T value)
    {
        field = value;
        Show();
    }

    public void SetColors(Colour color1, Colour color2)
    {
        (_color1, _color2) = (color1, color2);
        Show();
    }

    /// <summary>
    /// Writes the fields directly and leaves the single Show to SetColors, where the properties
    /// would rebuild for each value. Arguments left out reset their settings: without alpha, an
    /// earlier mask is removed.
    /// </summary>
    public void SetGradient(Colour color1, Colour color2, float gradientOffset,
        GradientKind type = GradientKind.Vertical, bool isHard = false, bool invert = false, Sprite? alpha = null)
    {
        (_gradientOffset, _gradientType, _isHard, _flipGradientDirection, _alphaGradientSprite) =
            (Math.Clamp(gradientOffset, -1, 1), type, isHard, invert, alpha);
        SetColors(color1, color2);
    }

    /// <summary>
    /// Inverting swaps the colours and turns the offset's sign, 0.25 to -0.25, so the shift goes
    /// along with the swapped colours. Without an Image nothing happens.
    /// </summary>
    void Show() => Get<Image>()?.gradient = new(_flipGradientDirection ? _color2 : _color1,
        _flipGradientDirection ? _color1 : _color2, _gradientType)
    {
        offset = _flipGradientDirection ? -_gradientOffset : _gradientOffset,
        isHard = _isHard,
        mask = _alphaGradientSprite,
    };
}
