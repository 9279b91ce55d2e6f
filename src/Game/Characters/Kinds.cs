/*
 * Names the kinds that upgrades and perks are sorted by; UpgradeableType starts at 1, so a default
 * value matches no member.
 */
namespace Gildenrow;

public enum ItemRarity { None = -1, Common, Rare, Epic, Legendary }

public enum UpgradeableType { Business = 1, Character, Costume, Repeater }

public enum BusinessInfluence { TapPower, One, All }

public enum UpgradePerkType { Payout, TimerReduction, Discount, TapPower, Reward }

/// <summary>The three heroes of the season finale.</summary>
public enum SpecialCharacter { None, Vossler, Pimbo, Dakko }
