/*
 * Passes the banner controller's events on to subclasses, which decide how their part of the
 * screen reacts. OnStarted subscribes and OnDestroyed unsubscribes. The first request calls
 * SetDefaults before HandleBannerAdShow, and a dismissal before any request is ignored, so neither
 * handler runs without saved defaults.
 */
using System.Numerics;

namespace Gildenrow;

/// <summary>A part of the interface that makes room for the banner.</summary>
public abstract class BannerAdUI : Component
{
    BannerAdController? _bannerAdController;
    bool _isInitialized;

    protected override void OnStarted()
    {
        _bannerAdController = BannerAdController.instance;
        _bannerAdController.onBannerAdRequested += HandleBannerAdRequested;
        _bannerAdController.onBannerAdDismissed += HandleBannerAdDismissed;
    }

    protected override void OnDestroyed()
    {
        // The controller is still null when the component is destroyed before it has started.
        _bannerAdController?.onBannerAdRequested -= HandleBannerAdRequested;
        _bannerAdController?.onBannerAdDismissed -= HandleBannerAdDismissed;
    }

    protected abstract void HandleBannerAdShow(Vector2 bannerDimensions);

    protected abstract void HandleBannerAdHide();

    /// <summary>Before the first banner: remembers how things stand without one.</summary>
    protected abstract void SetDefaults();

    void HandleBannerAdRequested(Vector2 bannerDimensions)
    {
        // Only on the first request: later the layout may already be shifted, and saving that
        // would make it the default.
        if (!_isInitialized)
            SetDefaults();
        _isInitialized = true;
        HandleBannerAdShow(bannerDimensions);
    }

    void HandleBannerAdDismissed()
    {
        if (_isInitialized)
            HandleBannerAdHide();
    }
}
