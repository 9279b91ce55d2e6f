/*
 * Changes how pictures look, by greying or a gradient, and passes on the end of an effect or a
 * change in visibility. The two grey classes write the same grey value of a Graphic, so the later
 * call wins. UISimpleGradient keeps its settings in fields and hands them all to the Image again
 * on each change.
 */
namespace Gildenrow;

/// <summary>Takes the colour out of its picture or panel.</summary>
public sealed class GrayScaleUI : Component
{
    float _grayScaleAmount;

    protected override void OnCreated() => SetGrayScaleValue(_grayScaleAmount);

    public void SetGrayScaleValue(float amount)
    {
        // A picture doesn't change in the moment before another street is loaded.
        if (BaseGameController.instance is { isGameGoingToReset: true })
            return;
        if (isAlive)
            Get<Graphic>()?.grey = amount;
        else
            Log.Warning("GrayScaleUI object doesn't exist anymore. Skipping \"SetGrayScaleValue\"");
    }

    /// <summary>Greys everything below that has no grey of its own.</summary>
    public static void AddToChildren(SceneObject parent, float amount)
    {
        // The added component marks the picture as having its own grey, so a second call with
        // another amount passes over it.
        foreach (var graphic in parent.GetAllInChildren<Graphic>(true).Where(graphic => graphic.Get<GrayScaleUI>() == null))
            graphic.sceneObject.Add<GrayScaleUI>().SetGrayScaleValue(amount);
    }
}

/// <summary>Takes the colour out of everything on an object.</summary>
public sealed class GrayScaleUtility : Component
{
    public void SetGrayscale() => SetGrey(1);
    public void UnsetGrayscale() => SetGrey(0);

    void SetGrey(float grey)
    {
        // Overwrites what GrayScaleUI has set on these pictures; unsetting gives 0, not the
        // earlier amount.
        foreach (var graphic in sceneObject.GetAllInChildren<Graphic>(true))
            graphic.grey = grey;
    }
}

/// <summary>Two colours over its picture; over none they are the picture.</summary>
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

    /// <summary>
    /// What is left out goes back to its default, not to its earlier setting. The other fields are
    /// filled before SetColors, because that call shows them.
    /// </summary>
    public void SetGradient(Colour color1, Colour color2, float gradientOffset, GradientKind type = GradientKind.Vertical, bool isHard = false, bool invert = false, Sprite? alpha = null)
    {
        (_gradientOffset, _gradientType, _isHard, _flipGradientDirection, _alphaGradientSprite) = (Math.Clamp(gradientOffset, -1, 1), type, isHard, invert, alpha);
        SetColors(color1, color2);
    }

    /// <summary>
    /// Flipping swaps the colours and negates the offset only on the way to the picture: 0.3
    /// becomes -0.3, while Colour1 and Colour2 stay as given.
    /// </summary>
    void Show() => Get<Image>()?.gradient = new(_flipGradientDirection ? _color2 : _color1, _flipGradientDirection ? _color1 : _color2, _gradientType)
    {
        offset = _flipGradientDirection ? -_gradientOffset : _gradientOffset,
        isHard = _isHard,
        mask = _alphaGradientSprite,
    };
}

/// <summary>An effect that tells when it has played.</summary>
public sealed class Sparkle : Component
{
    Action? _onAnimationComplete;

    /// <summary>
    /// Holds one callback; a second call replaces the first.
    /// </summary>
    public void Setup(Action onAnimationComplete) => _onAnimationComplete = onAnimationComplete;
    public void CleanUp() => _onAnimationComplete = null;
    public void HandleAnimationComplete() => _onAnimationComplete?.Invoke();
}

public sealed class VisibilityNotifier : Component
{
    public event Action<bool>? OnVisibilityUpdate;

    protected override void OnBecameVisible() => OnVisibilityUpdate?.Invoke(true);
    protected override void OnBecameInvisible() => OnVisibilityUpdate?.Invoke(false);
}
