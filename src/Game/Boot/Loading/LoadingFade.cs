namespace Gildenrow;

/// <summary>While the game loads, a single frame may last longer than a whole fade. It is seen all the same.</summary>
static class LoadingFade
{
    const float LargestStep = 0.25f;

    /// <summary>How much of a fade the current frame brings.</summary>
    public static float Step(float seconds) => seconds > 0 ? Math.Min(FrameTime.delta / seconds, LargestStep) : 1;
}
