/*
 * Small components for interface objects that neither share state nor call one another. They size
 * a bar, pass on visibility and the end of an animation, grey out images, or take requests for
 * effects and web pictures.
 */
namespace Gildenrow;

/// <summary>A bar whose length is its progress.</summary>
public class ProgressBar : Component
{
    Placement? progressBar;
    float _minProgressValue, _shrinkFactor;
    bool _verticalShrink;
    /// <summary>
    /// Null until the first set, so that a first value of 0 still sizes the bar instead of counting
    /// as unchanged.
    /// </summary>
    float? _progress;
    System.Numerics.Vector2 _fullSize;

    protected override void OnCreated()
    {
        // The size at creation is the measure for every later progress, so progress has to be set
        // after this.
        if (progressBar != null)
            _fullSize = progressBar.size;
    }

    public virtual float progress
    {
        get => _progress ?? 0;
        set
        {
            if (_progress == value)
                return;
            _progress = Math.Clamp(value, 0, 1);
            // Low progress can flatten the bar too: with a minimum of 0.1 and a shrink factor of
            // 0.05, progress 0.08 gives 0.13 of the full height.
            var isShrunk = _verticalShrink && progress <= _minProgressValue;
            progressBar?.SetSize(_fullSize.X * progress, _fullSize.Y * (isShrunk ? progress + _shrinkFactor : 1));
        }
    }
}

public sealed class VisibilityNotifier : Component
{
    public event Action<bool>? OnVisibilityUpdate;

    protected override void OnBecameVisible() => OnVisibilityUpdate?.Invoke(true);
    protected override void OnBecameInvisible() => OnVisibilityUpdate?.Invoke(false);
}

public sealed class GrayScaleUtility : Component
{
    public void SetGrayscale() => SetGrey(1);
    public void UnsetGrayscale() => SetGrey(0);

    void SetGrey(float grey)
    {
        // Images are looked up at each call, so one added later keeps its own grey until the next
        // call.
        foreach (var image in sceneObject.GetAllInChildren<Image>(true))
            image.grey = grey;
    }
}

/// <summary>An effect that tells when it has played.</summary>
public sealed class Sparkle : Component
{
    /// <summary>
    /// Stays set after it has run, so it runs at each completion until CleanUp; a second Setup
    /// replaces it.
    /// </summary>
    Action? _onAnimationComplete;

    public void Setup(Action onAnimationComplete) => _onAnimationComplete = onAnimationComplete;
    public void CleanUp() => _onAnimationComplete = null;
    public void HandleAnimationComplete() => _onAnimationComplete?.Invoke();
}

public sealed class PulseUI : Component
{
    [Seam("never pulses")]
    public bool isPlaying => false;

    [Seam("doesn't pulse")]
    public void Play() { }

    [Seam("doesn't pulse")]
    public void Stop() { }
}

public sealed class ScaleTransitionUI : Component
{
    [Seam("keeps its size")]
    public void Grow() { }

    [Seam("keeps its size")]
    public void Shrink() { }
}

/// <summary>A picture from the web, with an effect while it loads.</summary>
public sealed class LoadableImageWidget : Component
{
    /// <summary>
    /// Runs onError before returning and never onImageLoaded, so the caller's error path must be
    /// ready beforehand.
    /// </summary>
    [Seam("keeps its own picture")]
    public void Initialize(string url, Action<Image, Sprite, string>? onImageLoaded = null, Action? onError = null, bool hideOnLoad = false) => onError?.Invoke();
}
