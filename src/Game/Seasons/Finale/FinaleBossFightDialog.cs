/*
 * Answers as if the fight were already over: both flags are true, and setting up, pausing or
 * resuming has no effect.
 */
namespace Gildenrow;

public class FinaleBossFightDialog : DialogBase
{
    [Seam("shows nothing")]
    public void Setup(FinaleBossData finaleBossData) { }

    /// <summary>
    /// Code that waits for the countdown can go on at once.
    /// </summary>
    [Seam("there is no fight")]
    public bool countdownComplete => true;

    [Seam("there is no fight")]
    public bool bossFightComplete => true;

    [Seam("there is no fight")]
    public void PauseCountdownTimer() { }

    [Seam("there is no fight")]
    public void ResumeCountdownTimer() { }

    [Seam("there is no fight")]
    public void PauseBossTimer() { }

    [Seam("there is no fight")]
    public void ResumeBossTimer() { }
}
