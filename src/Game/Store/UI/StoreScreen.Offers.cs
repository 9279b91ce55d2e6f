namespace Gildenrow;

// The way to the offerwall's banner.
public sealed partial class StoreScreen
{
    [Seam("the store has no banner")]
    public SceneObject? offerwallBannerObject => null;

    public void ScrollToOfferwallBanner(float delay, SceneObject? banner, Action? onComplete = null) =>
        Scroll(ScrollTo(() => banner, delay, onComplete));

    public void ScrollToOfferwallBannerAndClick(float delay) => ScrollToOfferwallBanner(delay, offerwallBannerObject, PressOfferwallBanner);

    void PressOfferwallBanner() => offerwallBannerObject?.GetInChildren<Button>()?.Click();
}
