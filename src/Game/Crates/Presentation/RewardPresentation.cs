namespace Gildenrow;

/// <summary>Shows a reward that was granted already.</summary>
public interface IRewardPresentation
{
    void Play(Action? onComplete);
    bool IsSafeToPlayAnywhere();
}

[Seam("is over at once")]
public class NoRewardPresentation : IRewardPresentation
{
    public void Play(Action? onComplete) => onComplete?.Invoke();
    public bool IsSafeToPlayAnywhere() => true;
}
