/*
 * Animates placement.offsetMax between the place saved by SetDefaults and one lowered by the
 * banner's height. Show and hide both go through MoveTo, which stops the running move and sets out
 * from where the edge stands now.
 */
using System.Numerics;

namespace Gildenrow;

/// <summary>Slides its upper edge down by the banner's height.</summary>
public sealed class BannerAdUIShifter : BannerAdUI
{
    float _transitionTime;
    Curve _animationCurve = new();
    Vector2 _defaultPosition;
    Task? _moveTask;

    protected override void SetDefaults() => _defaultPosition = placement.offsetMax;

    /// <summary>
    /// Measured from the default and not from the current place, so repeated requests don't add up:
    /// with a default Y of -20, a banner 100 high gives -120 each time.
    /// </summary>
    protected override void HandleBannerAdShow(Vector2 bannerDimensions) => MoveTo(new(0, _defaultPosition.Y - bannerDimensions.Y));

    protected override void HandleBannerAdHide() => MoveTo(_defaultPosition);

    protected override void OnDestroyed()
    {
        _moveTask?.Stop();
        base.OnDestroyed();
    }

    void MoveTo(Vector2 destination)
    {
        _moveTask?.Stop();
        _moveTask = new Task(Move(placement.offsetMax, destination));
    }

    IEnumerator Move(Vector2 start, Vector2 destination)
    {
        for (float elapsed = 0, ratio = 0; ratio < 1;)
        {
            elapsed += FrameTime.delta;
            // Without a transition time the ratio is 1 on the first step, which avoids a division
            // by zero and ends the move in one frame.
            ratio = _transitionTime > 0 ? Math.Min(1, elapsed / _transitionTime) : 1;
            placement.offsetMax = start + (destination - start) * _animationCurve.Evaluate(ratio);
            yield return null;
        }
    }
}
