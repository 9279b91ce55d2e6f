/*
 * Sorts rewarded ads by the kind of reward their asker reports.
 */
namespace Gildenrow;

public enum AdRewardType { SoftCurrency, Multiplier, FloatingAd }
