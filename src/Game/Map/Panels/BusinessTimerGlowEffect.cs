namespace Gildenrow;

/// <summary>Lets the capsule of a business shine now and then when its cycles are too short to watch.</summary>
public sealed class BusinessTimerGlowEffect : Component
{
    float _glowEfxtimeSpan = 2;
    float _tempTime;
    List<Animator> _glowAnimators = [];

    protected override void OnCreated() => _glowAnimators = GetAllInChildren<Animator>(includeInactive: true);

    public void ShowGlow()
    {
        _tempTime += FrameTime.delta;
        if (_tempTime <= _glowEfxtimeSpan)
            return;
        _tempTime = 0;
        TriggerEffect();
    }

    public void TriggerEffect()
    {
        foreach (var glow in _glowAnimators)
            glow.SetTrigger("Glow");
    }

    protected override void OnDisabled()
    {
        foreach (var glow in _glowAnimators)
            glow.placement.rotation = 0;
    }
}
