/*
 * Shows a currency reward and brings it to the HUD. Setup in the base class stores the step,
 * starts the timer and then calls OnSetup here. When the timer fires, idle currency turns into a
 * LootExplosion that takes over the step, while other currency continues with the flight of the
 * base class.
 */
using System.Numerics;

namespace Gildenrow;

/// <summary>The badge of a currency reward. Cash bursts into notes; other currencies fly to their bar.</summary>
public sealed class BreakpointCurrencyReward : BreakpointRewardBase
{
    float _insetPixels = 20;
    Image _currencyImage = null!;
    bool _useAltCurrencyImage;
    UserData.Currency _currency;

    /// <summary>
    /// Setup builds the trigger before OnSetup runs, so this id must come from the step: _currency
    /// is not set yet.
    /// </summary>
    protected override string triggerId => $"BREAKPOINT {(_sequence!.rewardIsIdleCurrency ? "CASH" : "LIQUOR")} CONSTRUCT";

    CurrencyBar? purse => HudManager.instance.PurseOf(_currency);

    protected override void OnSetup(BreakpointSequenceData sequence)
    {
        _currency = sequence.crateReward!.GetCurrencyType();
        var amount = sequence.rewardAmount;
        // Other currencies are cut to whole units and not rounded: 12.9 shows 12.
        var number = sequence.rewardIsIdleCurrency
            ? FormattingUtilities.GetFormattedNumber(amount, includeSymbol: false, decimalPlaces: 3)
            : Math.Truncate(amount).ToString("F0", System.Globalization.CultureInfo.InvariantCulture);
        var symbol = FormattingUtilities.GetSymbol(amount, true);
        _amountText.text = symbol == "" ? number : $"{number} <size=60%>{symbol}</size>";
        var settings = DataManager.instance.coreConfigurationData;
        _currencyImage.sprite = _useAltCurrencyImage
            ? settings.GetAltCurrencySpriteFromCurrency(_currency) : settings.GetCurrencySpriteFromCurrency(_currency);
        _moveTowardsPosition = purse?.icon?.worldPosition ?? default;
        KeepInside();
    }

    /// <summary>
    /// Shifts the badge sideways into the range from -edge to edge. With edge 5, an area from 4 to
    /// 6 moves by -1 and one from -6 to -4 by +1.
    /// </summary>
    void KeepInside()
    {
        var area = placement.worldRect;
        var edge = Screen.ToWorld(Screen.size).X - _insetPixels / Screen.UnitsPerWorld;
        placement.worldPosition += new Vector2(Math.Max(0, -edge - area.xMin) - Math.Max(0, area.xMax - edge), 0);
    }

    protected override void OnTriggerComplete()
    {
        if (_sequence is not { rewardIsIdleCurrency: true } step)
        {
            base.OnTriggerComplete();
            return;
        }
        // No group id is passed, so single notes leave the offset alone; the last callback clears
        // it in one go.
        var from = placement.worldPosition;
        step.explosion = LootExplosion.Explode(LootType.cash, step.rewardAmount, new(from.X, from.Y, 0, "Products"), new(false, "", ""),
            new(true, CurrencyOffset.NO_GROUP_ID), null, step.GetExplosionCompleteListener(), step.GetAllLootCollectedAction());
        purse?.PlayGlow();
        // The explosion clears the currency offset from here on, so the badge must not.
        _sequence = null;
        sceneObject.Destroy();
    }

    protected override void OnNearlyThere() => purse?.PlayGlow();

    protected override void OnLanded() =>
        UISounds.Play(CurrencyKind.Of(_currency).landingSound);
}
