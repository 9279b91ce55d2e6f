namespace Gildenrow;

/// <summary>Takes the colour out of its picture.</summary>
public sealed class GrayScaleUI : Component
{
    float _grayScaleAmount;

    protected override void OnCreated() => SetGrayScaleValue(_grayScaleAmount);

    public void SetGrayScaleValue(float amount)
    {
        if (isAlive)
            Get<Image>()?.grey = amount;
        else
            Log.Warning("GrayScaleUI object doesn't exist anymore. Skipping \"SetGrayScaleValue\"");
    }

    /// <summary>Greys every picture below that has no grey of its own.</summary>
    public static void AddToChildren(SceneObject parent, float amount)
    {
        foreach (var image in parent.GetAllInChildren<Image>(true).Where(image => image.Get<GrayScaleUI>() == null))
            image.sceneObject.Add<GrayScaleUI>().SetGrayScaleValue(amount);
    }
}

/// <summary>Takes the colour out of everything on an object.</summary>
public sealed class GrayScaleUtility : Component
{
    public void SetGrayscale() => SetGrey(1);
    public void UnsetGrayscale() => SetGrey(0);

    void SetGrey(float grey)
    {
        foreach (var image in sceneObject.GetAllInChildren<Image>(true))
            image.grey = grey;
    }
}

/// <summary>An effect that tells when it has played.</summary>
public sealed class Sparkle : Component
{
    Action? _onAnimationComplete;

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
