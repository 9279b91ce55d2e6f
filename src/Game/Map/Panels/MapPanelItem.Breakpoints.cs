/*
 * Plays the show for a reached milestone. OnBreakPointReached grants the crate and draws its
 * rewards at once, then starts the loot service and a routine that times sparkle and sounds. Until
 * the sparkle is done, a step that arrives through PlayLootSequence waits in _heldStep. Once the
 * customers have reached their maximum, a further sequence follows, once for this panel.
 */
namespace Gildenrow;

// A milestone: its trunk is drawn and granted in the same moment, only the show takes its time.
public sealed partial class MapPanelItem : ILootSequenceOwner
{
    BreakpointSequenceData? _heldStep;
    bool _holdsSteps, _shouldDisplayMaxCustomerText;

    public bool startedMaxCustomerSequence { get; private set; }
    public bool shouldDisplayMaxCustomerText => _shouldDisplayMaxCustomerText;

    void OnBreakPointReached(BusinessData.Breakpoint breakpoint)
    {
        SetCustomersVisible(_business!.level, true);
        // Without a season entry or a crate for it, the milestone only shows its new customers.
        if (seasonEntry?.breakpointCrateData is not { } crate)
            return;
        // Must be set before the service receives this panel as owner, so that a step it sends
        // early is held and not played ahead of the sparkle.
        _holdsSteps = true;
        UserDataService.instance.AddCrate(crate.crateType, 1);
        var rewards = CrateOpener.Draw(crate);
        LootService.instance.PlayBreakpointSequence(this, rewards, breakpoint.level, _business.breakpointModifier, false);
        StartRoutine(BreakpointSequence(breakpoint, crate, rewards));
    }

    IEnumerator BreakpointSequence(BusinessData.Breakpoint breakpoint, CrateData crate, List<CrateItemDataBase> rewards)
    {
        try
        {
            while (ScreenManager.current is { inBusinessSparkleSequence: true })
                yield return null;
            _progressBarSparkleAnimator?.SetTrigger("Sparkle");
            _progressBarAnimator?.SetTrigger("Glow");
            Play(sounds => sounds.sparkleEffect);
            yield return new WaitSeconds(0.5f);
            ShowHeldStep();
            yield return new WaitSeconds(0.6f);
            Play(sounds => sounds.breakpointMultiplier);
            yield return new WaitSeconds(0.8f);
            Play(sounds => sounds.breakpointReward);
            // The sounds take 0.5 + 0.6 + 0.8 = 1.9 seconds; from there the loot service sets the
            // pace until no breakpoint sequence is left.
            while (LootService.instance.GetBreakpointSequenceCount() > 0)
                yield return null;
            yield return new WaitSeconds(0.5f);
        }
        finally
        {
            // Usually the step has been shown by now and this does nothing. If the routine fails
            // earlier, it ends the holding, so that later steps aren't kept back.
            ShowHeldStep();
            UserDataService.instance.CloseCrate(crate.crateType);
            Vantry.Instance.SendEvent(new TrunkOpenedEvent(skin.displayName,
                $"Breakpoint: {breakpoint.level}", crate.crateType.ToString(), crate.name, 0, rewards));
        }
        if (_business is { hasReachedMaxCustomers: true } && !startedMaxCustomerSequence)
            yield return MaxCustomerBreakpointSequence(breakpoint);
    }

    void ShowHeldStep()
    {
        // Has to be cleared first: PlayLootSequence would otherwise put the step back into
        // _heldStep, where the last line of this method would drop it.
        _holdsSteps = false;
        if (_heldStep is { } step)
            PlayLootSequence(step);
        _heldStep = null;
    }

    IEnumerator MaxCustomerBreakpointSequence(BusinessData.Breakpoint breakpoint)
    {
        startedMaxCustomerSequence = _shouldDisplayMaxCustomerText = true;
        UpdateDisplay();
        LootService.instance.PlayBreakpointMaxCustomerSequence(this, breakpoint.level, _business!.breakpointModifier, true);
        yield return new WaitSeconds(0.6f);
        Play(sounds => sounds.breakpointMultiplier);
    }

    public string GetSourceForVantryEvent() => "Breakpoint";
    public string GetSubSourceForVantryEvent() => businessData!.name;
    public string GetItemTypeForVantryEvent() => "business";
    public string GetItemNameForVantryCurrencyEvent() => businessData!.displayName;
    public string GetItemNameForVantryCardEvent() => businessData!.name;
    public SceneObject? GetLootRewardParent() => _breakpointRewardParent;

    public void PlayLootSequence(BreakpointSequenceData step)
    {
        // Only one step is kept, so a later one replaces the one that waits.
        if (_holdsSteps)
            _heldStep = step;
        else
            _timer.PlayLootSequence(step, _shouldDisplayMaxCustomerText, businessOrientation);
    }

    public void InterruptBreakpointSequence()
    {
        // Drops the waiting step too, or ShowHeldStep would still play it after the interruption.
        _heldStep = null;
        _timer.InterruptBreakpointSequence();
    }
}
