/*
 * Separates a timer capsule from the thing it counts for: subclasses answer the abstract questions
 * about icon, payout, duration and progress, and callers use the common public methods. Each frame
 * passes from OnFrame to RefreshEachFrame, which a subclass can override. Listeners learn of
 * completion through onTimerComplete, raised by InvokeOnTimerComplete.
 */
namespace Gildenrow;

/// <summary>The capsule over a producing item: a ring that fills, the payout, the item's icon.</summary>
public abstract class MapItemTimer : Component
{
    public event Action? onTimerComplete;

    /// <summary>
    /// Starts as true, so that a routine waiting for a bonus to finish, as the repeater's upgrade
    /// does, isn't held up when none is playing.
    /// </summary>
    public bool permanentDisplayDone { get; set; } = true;
    /// <summary>
    /// MapScreen writes 0 here to clear an override, so 0 can't serve as a payout to show.
    /// </summary>
    public double payoutDisplayOverride { get; set; }
    public Animator? animator => Get<Animator>();

    protected abstract Sprite? GetMapItemIcon();
    protected abstract double GetMapItemPayout();
    protected abstract int GetMapItemLevel();
    protected abstract double GetTimerReductionMultiplier();
    protected abstract double GetTimerDuration();
    protected abstract float GetTimerCompletePercent();
    protected abstract bool IsMapItemBuilt();
    protected abstract bool IsTimerComplete();
    protected abstract bool IsTimerInProgress();
    protected abstract bool MapItemCanAutoComplete(double timerDuration);
    protected abstract bool HasValidStaticData();
    protected abstract Sprite? GetLootRewardIcon();

    [Seam("draws no ring")]
    public void Setup() { }

    [Seam("draws no ring")]
    public virtual void Cleanup() { }

    [Seam("draws no ring")]
    protected virtual void RefreshEachFrame() { }

    protected override void OnFrame() => RefreshEachFrame();

    /// <summary>
    /// C# lets only the declaring class raise an event, so subclasses and outside code have to come
    /// through here.
    /// </summary>
    public void InvokeOnTimerComplete() => onTimerComplete?.Invoke();

    [Seam("writes no payout")]
    public void UpdateDisplay() { }

    [Seam("shows no bonus")]
    public void PlayPermanentBonus(Sprite? icon, double newValue, double oldValue, bool showDecimals, float animatorSpeed = 1) { }

    [Seam("shows no bonus")]
    public void PlayPermanentBonus(Sprite? icon, string newText, string oldText, float animatorSpeed = 1) { }

    [Seam("shows no step")]
    public void PlayLootSequence(BreakpointSequenceData sequence, bool shouldDisplayMaxCustomerText, BusinessOrientation orientation) { }

    [Seam("shows no step")]
    public void InterruptBreakpointSequence() { }
}
