/*
 * Answers as if no payout bonus were running: it is inactive, has no time left and a base value of
 * 1, and starting, stopping or advancing it changes nothing. The variable and the modifier begin
 * as null, so readers must allow for that.
 */
namespace Gildenrow;

/// <summary>The bonus on all payouts that a film brings for a while.</summary>
public sealed class AdBonusData : DataAsset
{
    const string NoBonus = "there is no bonus";

    EconomyVariable? _adBonus = null;
    EconomyModifier? _adBonusModifier = null;
    LocalizableString _adBonusDisplay = new();

    public UserData.Content contentMode { get; set; }
    public EconomyVariable? adBonus => _adBonus;
    public EconomyModifier? adBonusModifier => _adBonusModifier;
    public LocalizableString adBonusDisplay => _adBonusDisplay;

    [Seam(NoBonus)]
    public bool IsBonusActive() => false;

    [Seam(NoBonus)]
    public TimeSpan GetRemainingTime() => TimeSpan.Zero;

    [Seam(NoBonus)]
    public double GetBaseBonusValue() => 1;

    /// <summary>
    /// Derived from the time left, not from a full length, so it is 0 as long as GetRemainingTime
    /// gives zero.
    /// </summary>
    public double GetBonusDuration() => GetRemainingTime().TotalSeconds;

    [Seam(NoBonus)]
    public void ActivateAdBonus() { }

    [Seam(NoBonus)]
    public void DeactivateAdBonus() { }

    [Seam(NoBonus)]
    public void AdBonusSimulateTime(int seconds) { }
}
