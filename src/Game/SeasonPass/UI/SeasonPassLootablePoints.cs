/*
 * Animates the points that a claimed task brings. PlayCollectAnimation starts Fly, which scrolls
 * to the active tier, enlarges the tickets and throws them one after another at that tier's
 * counter. Land then updates the progress bar, so the track moves once the tickets have arrived.
 * Land is also the shortcut when there is nothing to animate on screen.
 */
namespace Gildenrow;

/// <summary>The tickets that fly from the claim window to the tier that is being filled.</summary>
public sealed class SeasonPassLootablePoints : Component
{
    const float LeadIn = 0.4f, Pause = 0.25f, Stagger = 0.16f, Flight = 0.3f, Growth = 1.5f, LargestTilt = 25;

    Placement _transitionPivot = null!;
    SeasonPassDialog _seasonPassDialog = null!;
    Image[] _pointDisplays = [];
    RoutineHandle? _flight;

    public static SeasonPassLootablePoints? LootablePoints { get; private set; }

    protected override void OnCreated()
    {
        LootablePoints = this;
        foreach (var display in _pointDisplays)
        {
            display.sprite = DataManager.instance.coreConfigurationData?.artConfigurationData.seasonPassPointsIcon ?? display.sprite;
            // At rest the last ticket alone is visible; Throw turns the others on as they leave.
            display.sceneObject.SetActive(display == _pointDisplays[^1]);
        }
        _seasonPassDialog.ScrollToActiveMilestone(SeasonPassDialog.SecondsToActiveTier);
    }

    protected override void OnDestroyed()
    {
        // A newer instance may have taken the place already and must not be cleared by an older
        // one.
        if (LootablePoints == this)
            LootablePoints = null;
    }

    /// <summary>Calls during a running flight join it, so tasks that are claimed together share one animation.</summary>
    public void PlayCollectAnimation()
    {
        // Nothing could be seen while the object is inactive, so the points are booked at once.
        if (!sceneObject.activeInHierarchy)
            Land();
        else if (_flight is not { isRunning: true })
            _flight = StartRoutine(Fly());
    }

    public void HideUnlessFlying() => sceneObject.SetActive(_flight is { isRunning: true });

    IEnumerator Fly()
    {
        try
        {
            _seasonPassDialog.ScrollToActiveMilestone(LeadIn);
            MoveTo(placement, _transitionPivot, LeadIn);
            foreach (var display in _pointDisplays)
                Tween.Scale(display.placement, display.placement.scale.X + Growth, LeadIn);
            yield return new WaitSeconds(LeadIn + Pause);
            foreach (var display in _pointDisplays)
            {
                Throw(display);
                // The wait after the last ticket is the flight time, so that Land comes after its
                // arrival. Three tickets leave at about 0.65, 0.81 and 0.97 seconds, and Land
                // follows at 1.27.
                yield return new WaitSeconds(display == _pointDisplays[^1] ? Flight : Stagger);
            }
        }
        finally
        {
            Land();
        }
    }

    void Throw(Image display)
    {
        // Without an active tier there is no target; the ticket isn't thrown, but the routine
        // still runs on to Land.
        if (_seasonPassDialog.GetActiveMilestoneDisplay() is not { } row)
            return;
        var ticket = display.placement;
        display.sceneObject.SetActive(true);
        ticket.rotation = display == _pointDisplays[^1] ? 0 : Chance.Range(-LargestTilt, LargestTilt);
        Tween.Rotate(ticket, 0, Flight);
        Tween.Scale(ticket, 1, Flight);
        MoveTo(ticket, row.CounterDisplay.placement, Flight).Ease(Easing.SineIn).OnDone(() =>
        {
            display.sceneObject.SetActive(false);
            row.PlayCollectFlash();
        });
    }

    // Also called when a presentation hides the dialog in mid-flight, so that the track still gets its points.
    void Land()
    {
        foreach (var display in _pointDisplays)
            display.enabled = false;
        if (_seasonPassDialog.isAlive && UserData.current != null)
        {
            _seasonPassDialog.UpdateProgressBar();
            _seasonPassDialog.ScrollToActiveMilestone(SeasonPassDialog.SecondsToActiveTier);
        }
    }

    /// <summary>
    /// Takes the target into the parent's space and adds the distance from localPosition to
    /// position, since the two may differ. With position 50, localPosition 10 and a target at 30,
    /// the move ends at 70. The moved object needs a parent.
    /// </summary>
    static TweenHandle MoveTo(Placement moved, Placement target, float seconds) =>
        Tween.Move(moved, moved.position + moved.parent!.ToLocal(target.worldPosition) - moved.localPosition, seconds);
}
