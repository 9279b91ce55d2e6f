namespace Gildenrow;

/// <summary>Makes a bonus glow when it has grown.</summary>
public class CostumeBonusEffect : Component
{
    // The glow covers a share of the remaining way each frame, and counts as arrived from here on.
    const float NearlyThere = 0.95f;

    float _maxGlow = 12;
    float _showTime = 0.2f;
    float _pauseTime = 0.6f;
    float _fadeTime = 0.4f;

    public void StartEffect()
    {
        StopAllRoutines();
        if (Get<Text>() is { } text)
            StartRoutine(Glow(text));
    }

    IEnumerator Glow(Text text)
    {
        yield return Approach(text, _maxGlow, _showTime);
        yield return new WaitSeconds(_pauseTime);
        yield return Approach(text, 0, _fadeTime);
        text.glow = 0;
    }

    static IEnumerator Approach(Text text, float target, float duration)
    {
        for (var t = 0f; t < NearlyThere;)
        {
            t += FrameTime.delta / duration;
            text.glow += (target - text.glow) * Math.Min(t, 1);
            yield return null;
        }
    }
}
