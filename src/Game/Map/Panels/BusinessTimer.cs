/*
 * Connects one Business to the ring, payout and upgrade display of MapItemTimer. The base class
 * redraws the ring each frame by asking the overrides here, which read _business and fall back to
 * neutral values while it is null. Setup(Business) subscribes to the business's production event
 * and passes it on as the timer's own completion event; Cleanup ends that subscription. The
 * PlayPermanentBonus overloads work out the new and old multipliers and leave the animation to the
 * base class.
 */
namespace Gildenrow;

/// <summary>The capsule of a business.</summary>
public sealed class BusinessTimer : MapItemTimer
{
    Business? _business;

    public void Setup(Business business)
    {
        // Drops the previous business first, so that a reused timer doesn't react to two of them.
        Forget();
        _business = business;
        business.onProductionCompleted += HandleProductionCompleted;
        // Comes last because the base Setup reads the icon and refreshes the ring at once, for
        // which _business must be set.
        Setup();
    }

    public override void Cleanup()
    {
        Forget();
        base.Cleanup();
    }

    void Forget()
    {
        if (_business != null)
            _business.onProductionCompleted -= HandleProductionCompleted;
        _business = null;
    }

    void HandleProductionCompleted(Business business) => InvokeOnTimerComplete();

    protected override void RefreshEachFrame()
    {
        // Without a business the ring stays as it is; the base method would take the item for
        // unbuilt and empty the ring.
        if (_business != null)
            base.RefreshEachFrame();
    }

    /// <summary>
    /// Keeps ShowPayoutCapsule from showing a payout for a business that isn't built yet.
    /// </summary>
    protected override bool hasPayout => IsMapItemBuilt();

    protected override Sprite? GetMapItemIcon() =>
        _business?.businessData is { } data ? (DataManager.instance.GetSkin(data) ?? data).smallIconSprite : null;
    protected override double GetMapItemPayout() => _business?.GetCurrentPayout() ?? 0;
    protected override int GetMapItemLevel() => _business?.level ?? 0;
    protected override double GetTimerReductionMultiplier() => _business?.timerReductionMultiplier ?? 1;
    protected override double GetTimerDuration() => _business?.GetTimerDuration() ?? 0;
    /// <summary>
    /// A waiting payout counts as complete whatever the production reports; otherwise the result is
    /// the fraction that fills the ring.
    /// </summary>
    protected override float GetTimerCompletePercent() => IsTimerComplete() ? 1 : _business?.ProductionCompletionPercent() ?? 0;
    protected override bool IsMapItemBuilt() => _business is { isBuilt: true };
    protected override bool IsTimerComplete() => _business?.IsIdleCurrencyWaiting() == true;
    protected override bool IsTimerInProgress() => _business?.IsProducing() == true;
    /// <summary>
    /// When this holds, the ring stays full and glows from time to time instead of filling over and
    /// over.
    /// </summary>
    protected override bool MapItemCanAutoComplete(double timerDuration) =>
        _business is { hasAutoCollect: true } && timerDuration <= Business.MIN_COLLECTION_TIME;
    protected override bool HasValidStaticData() => _business?.businessData != null;
    protected override Sprite? GetLootRewardIcon() => PerkIcon.Of(UpgradePerkType.Payout);

    /// <summary>Shows the multiplier that the business's latest upgrade level added.</summary>
    public void PlayPermanentBonus(Business business, UpgradePerkType upgradePerkType)
    {
        // Compares the current level with the one before: at level 3 the new text is the
        // multiplier of 3 and the old text that of 2. Other perk types start no animation, so
        // permanentDisplayDone keeps its value.
        var level = business.GetUpgradeLevel();
        Func<int, double>? multiplier = upgradePerkType switch
        {
            UpgradePerkType.Payout => business.GetBusinessPayoutMultiplier,
            UpgradePerkType.TimerReduction => business.GetBusinessTimerReductionMultiplier,
            _ => null,
        };
        if (multiplier != null)
            PlayPermanentBonus(upgradePerkType, multiplier(level), multiplier(level - 1), true);
    }

    public override void PlayPermanentBonus(AbstractCharacter character, UpgradePerkType upgradePerkType, float animationSpeed = 1)
    {
        if (character is not Character person)
            return;
        // The same comparison with the character's own level and multipliers, which also cover tap
        // power.
        Func<int, double>? multiplier = upgradePerkType switch
        {
            UpgradePerkType.Payout => person.GetPayoutMultiplier,
            UpgradePerkType.TimerReduction => person.GetTimerReductionMultiplier,
            UpgradePerkType.TapPower => person.GetTapPowerMultiplier,
            _ => null,
        };
        if (multiplier != null)
            PlayPermanentBonus(upgradePerkType, multiplier(person.level), multiplier(person.level - 1), true, animationSpeed);
    }
}
