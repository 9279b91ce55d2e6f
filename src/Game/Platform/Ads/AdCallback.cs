/*
 * Names the moments of an ad that an AdSdkEvent can report.
 */
namespace Gildenrow;

public enum AdCallback { Loaded, LoadFailed, Displayed, DisplayFailed, Clicked, RevenuePaid, RewardReceived, Hidden, Expanded, Collapsed }
