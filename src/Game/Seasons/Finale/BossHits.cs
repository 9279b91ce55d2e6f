using System.Numerics;

namespace Gildenrow;

/// <summary>Flashes under the finger. Several take turns, as one is still fading when the next tap lands.</summary>
public sealed class BossHits : Component
{
    Animator[] _flashes = [];
    int _next;

    public void Show(Vector2 point)
    {
        var flash = _flashes[_next++ % _flashes.Length];
        flash.placement.worldPosition = Screen.ToWorld(point);
        // Each flash gets another rotation, so that hits don't look alike.
        flash.placement.rotation = _next * 67 % 360;
        flash.Play("Flash");
    }
}

/// <summary>The "tap" hint of the boss fight. It slides away after the first tap.</summary>
public sealed class BossFightTapTip : Component
{
    float _disappearDelay = 3, _moveDuration = 1;
    Easing _easeType = Easing.BackIn;
    Vector2 _finalPosition;

    public bool isMoving { get; private set; }

    public void Move()
    {
        if (isMoving)
            return;
        isMoving = true;
        Tween.Move(placement, _finalPosition, _moveDuration).Ease(_easeType).After(Math.Max(0, _disappearDelay));
    }
}
