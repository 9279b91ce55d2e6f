namespace Gildenrow;

/// <summary>
/// The capsule over a producing item: a ring that fills, the payout, the item's icon. It also shows what an upgrade changed
/// and the rewards of a milestone.
/// </summary>
public abstract class MapItemTimer : Component
{
    const string NormalRing = "ring-timer", FullRing = "ring-full";
    // The ring fills in so many steps: finer ones would be redrawn without being seen.
    const int RingSteps = 90;

    protected SceneObject? _payoutCapsule, _pointerSprite, _pointerSpriteLg;
    protected Text? _payoutText, _breakpointMultiplierText, _permanentMultiplierText, _oldPermanentMultiplierText;
    protected Box _progressRing = null!;
    protected Image? _mapItemIcon, _idleCurrencyIcon;
    protected Animator? _animator;

    BreakpointSequenceData? _currentSequence;
    BusinessTimerGlowEffect? _fastBizGlowEffect;

    public event Action? onTimerComplete;

    public Image? mapItemIcon => _mapItemIcon;
    public Image? idleCurrencyIcon => _idleCurrencyIcon;
    public Animator? animator => _animator;

    /// <summary>False while an upgrade is shown.</summary>
    public bool permanentDisplayDone { get; set; } = true;

    /// <summary>Shown in place of the real payout until the upgrade that raised it has been presented.</summary>
    public double payoutDisplayOverride { get; set; }

    protected virtual bool hasPayout => true;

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

    public void Setup()
    {
        onTimerComplete -= ShowCompletion;
        onTimerComplete += ShowCompletion;
        permanentDisplayDone = true;
        _mapItemIcon?.sprite = GetMapItemIcon();
        _fastBizGlowEffect = GetInChildren<BusinessTimerGlowEffect>(includeInactive: true);
        RefreshEachFrame();
    }

    public virtual void Cleanup()
    {
        onTimerComplete -= ShowCompletion;
        // LootService waits for the running step, which would otherwise never end.
        FinishCurrentSequence();
    }

    protected override void OnDestroyed() => Cleanup();

    // A hidden animator never reports its end, so what was playing is finished here.
    protected override void OnDisabled()
    {
        if (!permanentDisplayDone)
            FinishPermanentDisplay();
        FinishCurrentSequence();
    }

    // The ring

    protected override void OnFrame() => RefreshEachFrame();

    protected virtual void RefreshEachFrame()
    {
        if (!IsMapItemBuilt())
        {
            ShowRing(NormalRing, 0);
            return;
        }
        if (!HasValidStaticData())
            return;
        if (MapItemCanAutoComplete(GetTimerDuration()))
        {
            ShowRing(FullRing, 1);
            _fastBizGlowEffect?.ShowGlow();
        }
        else if (IsTimerInProgress())
            ShowRing(NormalRing, GetTimerCompletePercent());
        else if (IsTimerComplete())
            ShowRing(FullRing, 1);
    }

    void ShowRing(string style, float fill)
    {
        _progressRing.style = style;
        _progressRing.fill = MathF.Floor(fill * RingSteps) / RingSteps;
    }

    public void InvokeOnTimerComplete() => onTimerComplete?.Invoke();

    void ShowCompletion()
    {
        // A pulse would cut off a breakpoint step's animation before it reports its end.
        if (permanentDisplayDone && _currentSequence == null && _animator is { isActiveAndEnabled: true })
            _animator.SetTrigger("Pulse");
        ShowRing(FullRing, 1);
    }

    // The payout

    public void UpdateDisplay() => _payoutText?.text =
        FormattingUtilities.GetFormattedNumber(payoutDisplayOverride > 0 ? payoutDisplayOverride : GetMapItemPayout());

    public void ShowPayoutCapsule(bool show)
    {
        show &= hasPayout;
        _payoutCapsule?.SetActive(show);
        _pointerSprite?.SetActive(show);
        _pointerSpriteLg?.SetActive(!show);
    }

    // What an upgrade changed

    public void PlayPermanentBonus(
        UpgradePerkType upgradePerkType, double multiplier, double oldMultiplier, bool showDecimals, float animatorSpeed = 1)
    {
        ShowPayoutCapsule(false);
        sceneObject.siblingIndex = int.MaxValue;
        permanentDisplayDone = false;
        _permanentMultiplierText?.text = "x" + FormattingUtilities.GetFormattedMultiplier(multiplier, !showDecimals);
        _oldPermanentMultiplierText?.text = "x" + FormattingUtilities.GetFormattedMultiplier(oldMultiplier, !showDecimals);
        _idleCurrencyIcon?.sprite = PerkIcon.Of(upgradePerkType);
        if (_animator is not { isActiveAndEnabled: true })
        {
            FinishPermanentDisplay();
            return;
        }
        _animator.speed = animatorSpeed;
        _animator.SetTrigger("UpgradeStart");
    }

    /// <summary>Shows what the character's latest level added to this item.</summary>
    public virtual void PlayPermanentBonus(AbstractCharacter character, UpgradePerkType upgradePerkType, float animationSpeed = 1) { }

    public void FinishPermanentDisplay()
    {
        payoutDisplayOverride = 0;
        _animator?.speed = 1;
        UpdateDisplay();
        if (IsMapItemBuilt())
            ShowPayoutCapsule(true);
        permanentDisplayDone = true;
    }

    // Rewards of a milestone, one step each

    public void PlayLootSequence(BreakpointSequenceData step, bool shouldDisplayMaxCustomerText, BusinessOrientation orientation)
    {
        _currentSequence = step;
        _breakpointMultiplierText?.text = shouldDisplayMaxCustomerText
            ? DataManager.instance.uiLocalizationSettings.maxCustomerText.GetLocalized()
            : "x" + FormattingUtilities.GetFormattedNumber(Math.Round(step.modifier, MidpointRounding.ToEven), decimalPlaces: 0);
        _idleCurrencyIcon?.sprite = GetLootRewardIcon();
        _animator?.ResetTrigger("Pulse");
        var trigger = StepTrigger(step.rewardQueuePosition, orientation);
        if (_animator is not { isActiveAndEnabled: true })
            FinishCurrentSequence();
        // The animator drops a trigger for the state that it is in, and this step would never end.
        else if (_animator.currentState == trigger)
            _animator.Play(trigger);
        else
            _animator.SetTrigger(trigger);
    }

    // A business on the left shows its rewards to the right, and the other way round.
    static string StepTrigger(BreakpointSequenceData.RewardQueueType position, BusinessOrientation orientation) =>
        (orientation == BusinessOrientation.Right ? "BreakpointLeft" : "BreakpointRight") + position switch
        {
            BreakpointSequenceData.RewardQueueType.Start => "Start",
            BreakpointSequenceData.RewardQueueType.Middle => "Hold",
            BreakpointSequenceData.RewardQueueType.End => "Finish",
            _ => "",
        };

    /// <summary>Called by the animation when the badge should appear.</summary>
    public void CreateBreakpointReward()
    {
        if (_currentSequence is { } step)
            ScreenManager.instance?.mapScreen?.CreateBreakpointReward(step);
    }

    /// <summary>Called by the animation at its end.</summary>
    public void FinishCurrentSequence()
    {
        if (_currentSequence is not { } step)
            return;
        _currentSequence = null;
        step.InvokeOnFinished();
    }

    public void InterruptBreakpointSequence()
    {
        _currentSequence = null;
        _animator?.SetTrigger("Idle");
    }
}

/// <summary>The picture of what an upgrade changes.</summary>
static class PerkIcon
{
    public static Sprite? Of(UpgradePerkType type)
    {
        var settings = DataManager.instance.coreConfigurationData;
        return type switch
        {
            UpgradePerkType.Payout => settings.GetCurrencySpriteFromCurrency(UserData.Currency.Cash),
            UpgradePerkType.TimerReduction => settings.timerReductionPerkIcon.asset,
            UpgradePerkType.Discount => settings.discountPerkIcon.asset,
            UpgradePerkType.TapPower => settings.tapPowerPerkIcon.asset,
            _ => null,
        };
    }
}
