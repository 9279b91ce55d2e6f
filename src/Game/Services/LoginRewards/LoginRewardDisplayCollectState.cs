/*
 * Names a calendar day's states; the last two are drawn as taken.
 */
namespace Gildenrow;

public enum LoginRewardDisplayCollectState { FutureReward, CurrentRewardAvailable, CurrentRewardCollected, PastReward }
