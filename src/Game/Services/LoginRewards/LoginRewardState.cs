/*
 * Steers when LoginRewardService polls, opens the calendar or drops answers.
 */
namespace Gildenrow;

public enum LoginRewardState { NoRewardAvailable, CurrentRewardAvailable, NextRewardAvailable, Resetting }
