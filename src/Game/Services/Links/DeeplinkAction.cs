namespace Gildenrow;

/// <summary>The operations of the controller that an authored key may call.</summary>
public enum DeeplinkAction { DirectPlayerToWindow, DirectToAction, WatchAds }
