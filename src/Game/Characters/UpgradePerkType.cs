/*
 * Numbers the perks from 0; inserting one shifts those after it.
 */
namespace Gildenrow;

public enum UpgradePerkType { Payout, TimerReduction, Discount, TapPower, Reward }
