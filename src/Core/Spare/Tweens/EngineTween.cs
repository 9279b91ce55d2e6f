/*
 * Drives tweens on the component's own placement and graphic. Add stamps a tween with time and id
 * and lists it; OnFrame then begins those whose delay is over, moves the running ones and, with
 * loopArray, restarts the list once all have ended. Progress lives in the tween objects: canStart
 * means begun, ended means done. Ended tweens stay listed, which is what allows a restart.
 */
namespace Quenmark.Core;

/// <summary>Plays its authored movements on its own object, once or for ever.</summary>
public sealed class EngineTween : Component
{
    public TweenPositionObject[] positions = [];
    public TweenRotationObject[] rotations = [];
    public TweenAlphaObject[] alphas = [];
    public bool loopArray;

    readonly List<BaseTweenObject> _tweens = [];

    public IReadOnlyList<BaseTweenObject> tweens => _tweens;

    protected override void OnCreated() => AddTweens();

    public void AddTweens()
    {
        foreach (var tween in positions.Concat<BaseTweenObject>(rotations).Concat(alphas))
            Add(tween);
    }

    public void TweenPosition(TweenPositionObject tween) => Add(tween);

    public void TweenRotation(TweenRotationObject tween) => Add(tween);

    public void TweenAlpha(TweenAlphaObject tween) => Add(tween);

    public void ClearTweensSameType(BaseTweenObject obj)
    {
        // Spares tweens with the same id, that is, those added at the same time reading, so
        // authored tweens listed together can share a type.
        foreach (var tween in _tweens.Where(tween => tween.tweenType == obj.tweenType && tween.id != obj.id))
            EndTween(tween);
    }

    public void EndTween(BaseTweenObject tween) => tween.ended = true;

    public void MakeLoop()
    {
        foreach (var tween in _tweens)
        {
            // Clearing canStart makes the delay run again and the start value be read anew.
            tween.ended = tween.canStart = false;
            tween.startTime = FrameTime.now;
        }
    }

    protected override void OnFrame()
    {
        // Begin goes first, so that a tween already moves in the frame it starts.
        foreach (var tween in _tweens.Where(tween => !tween.canStart && FrameTime.now > tween.startTime + tween.delay))
            Begin(tween);
        foreach (var tween in _tweens.Where(tween => tween is { canStart: true, ended: false }))
            Move(tween);
        if (loopArray && _tweens.TrueForAll(tween => tween.ended))
            MakeLoop();
    }

    void Add(BaseTweenObject tween)
    {
        tween.startTime = FrameTime.now;
        tween.Init();
        _tweens.Add(tween);
    }

    void Begin(BaseTweenObject tween)
    {
        // The start value is read now and not in Add, so a delayed tween sets off from wherever
        // the object is by then.
        switch (tween)
        {
            case TweenPositionObject position: position.startValue = placement.worldPosition; break;
            case TweenRotationObject rotation: rotation.startValue = placement.rotation; break;
            case TweenAlphaObject alpha: alpha.startValue = Get<Graphic>()?.colour.a ?? 1; break;
        }
        ClearTweensSameType(tween);
        tween.canStart = true;
    }

    void Move(BaseTweenObject tween)
    {
        var elapsed = FrameTime.now - (tween.startTime + tween.delay);
        // With startTime 10, delay 1 and totalTime 2, time 12 gives elapsed 1; time 13.5 gives
        // 2.5, which ends the tween and is then cut to 2, so the curve isn't read past its end.
        tween.ended = tween.totalTime == 0 || elapsed > tween.totalTime;
        elapsed = Math.Min(elapsed, tween.totalTime);
        switch (tween)
        {
            case TweenPositionObject position:
                // A zero time jumps to the target, as the equations divide by the duration.
                placement.worldPosition = tween.totalTime == 0 ? position.tweenValue
                    : TweenEquations.ChangeVector(elapsed, position.startValue,
                        position.tweenValue - position.startValue, tween.totalTime, tween.ease);
                break;
            case TweenRotationObject rotation:
                placement.rotation = Change(rotation, elapsed);
                break;
            // With no Graphic nothing is changed, but ended was set above, so the tween still
            // finishes.
            case TweenAlphaObject alpha when Get<Graphic>() is { } graphic:
                graphic.colour = graphic.colour.WithAlpha(Change(alpha, elapsed));
                break;
        }
    }

    static float Change(BaseTweenObject<float> tween, float elapsed) => tween.totalTime == 0 ? tween.tweenValue
        : TweenEquations.ChangeFloat(elapsed, tween.startValue, tween.tweenValue - tween.startValue, tween.totalTime, tween.ease);
}
