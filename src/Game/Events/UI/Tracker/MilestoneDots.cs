/*
 * Builds a row of dots and paints each as complete or incomplete. Create has to run before Show
 * has any dots to paint. Show starts TweenIndicator for dots whose picture changes, if a glow is
 * wanted, and they use the one shared glow image.
 */
namespace Gildenrow;

/// <summary>A dot for each milestone of the tracker. One that is reached before the player's eyes swells and glows.</summary>
public sealed class MilestoneDots : Component
{
    const float HalfGlowSeconds = 0.175f, DotSize = 46;

    Sprite _milestoneComplete = null!, _milestoneIncomplete = null!;
    SceneObject _milestoneDotContainer = null!;
    Image _progressDotGlow = null!;
    readonly List<Image> _dots = [];

    public void Create(int count)
    {
        // Running glows write to their dot in each frame, so they are stopped before the dots are
        // destroyed.
        StopAllRoutines();
        MapScreen.DestroyChildren(_milestoneDotContainer);
        _dots.Clear();
        for (var i = 1; i <= count; i++)
        {
            var dot = new SceneObject($"Dot {i}", _milestoneDotContainer);
            dot.placement.SetSize(DotSize, DotSize);
            _dots.Add(dot.Add<Image>(image => image.takesTaps = false));
        }
    }

    public void Show(int reached, bool withGlow)
    {
        foreach (var (index, dot) in _dots.Index())
        {
            var picture = index < reached ? _milestoneComplete : _milestoneIncomplete;
            // Has to come before the assignment below, because the old sprite is what tells
            // whether the dot changes.
            if (withGlow && dot.sprite != picture && isActiveAndEnabled)
                StartRoutine(TweenIndicator(dot));
            dot.sprite = picture;
        }
    }

    IEnumerator TweenIndicator(Image dot)
    {
        _progressDotGlow.sceneObject.SetActive(true);
        _progressDotGlow.placement.worldPosition = dot.placement.worldPosition;
        try
        {
            for (var time = 0f; time < 2 * HalfGlowSeconds; time += FrameTime.delta)
            {
                // Rises from 0 to 1 at 0.175 seconds and falls back to 0 at 0.35. At 0.0875
                // seconds swell is 0.5, which scales the dot to 1.5 and the glow to 3.
                var swell = 1 - Math.Abs(time / HalfGlowSeconds - 1);
                _progressDotGlow.colour = Colour.White.WithAlpha(swell);
                (dot.placement.scale, _progressDotGlow.placement.scale) = (new(1 + swell), new(2 + 2 * swell));
                yield return null;
            }
        }
        finally
        {
            dot.placement.scale = new(1);
            _progressDotGlow.sceneObject.SetActive(false);
        }
    }
}
