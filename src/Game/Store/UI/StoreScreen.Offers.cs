/*
 * Gives access to the banner that the daze coin list holds, and scrolls to it, pressing it
 * afterwards if wished.
 */
namespace Gildenrow;

// The way to the offerwall's banner.
public sealed partial class StoreScreen
{
    public OfferwallBanner? offerwallTapjoyBanner => _storeDazeVodazList.offerwallBanner;
    public SceneObject? offerwallBannerObject => offerwallTapjoyBanner?.sceneObject;

    public void ScrollToOfferwallBanner(float delay, SceneObject? banner, Action? onComplete = null) =>
        Scroll(ScrollTo(() => banner, delay, onComplete));

    /// <summary>
    /// The press follows even if there was nothing to scroll to; without a banner it does nothing.
    /// </summary>
    public void ScrollToOfferwallBannerAndClick(float delay) => ScrollToOfferwallBanner(delay, offerwallBannerObject, PressOfferwallBanner);

    void PressOfferwallBanner() => offerwallTapjoyBanner?.OnCardPressed();
}
