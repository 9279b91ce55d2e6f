/*
 * Lists three kinds of reward; an unset value means Free.
 */
namespace Gildenrow;

public enum RewardSettingType { Free, Paid, Bonus }
