/*
 * Tells which kind of ad an AdSdkEvent is about.
 */
namespace Gildenrow;

public enum AdFormat { Rewarded, Interstitial, Banner }
