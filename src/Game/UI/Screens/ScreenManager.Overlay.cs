namespace Gildenrow;

// Dialogs and scenes darken the street with this one overlay, a lesson with a DimScreen of its own.
// Who leaves while something is to follow keeps it up: keepOverlayActive outlives what opens without a dim, and the last dialog's close.
// What goes leaves an afterimage that fades, and what darkens the street next begins as dark as that still is. So nothing flashes up between.
// The light comes back when the last dialog with a dim closes, or when the flow that had kept the dark calls ReleaseOverlay.
public sealed partial class ScreenManager
{
    const float OverlayAlpha = 0.74f;
    // So long a dialog or a lesson that follows takes to come. The street doesn't light up before it.
    internal const float SecondsForNext = 0.07f;
    internal static readonly Colour Night = Colour.Parse("#1F2A44"), Dark = Night.WithAlpha(OverlayAlpha);

    Graphic? overlay;
    Afterimage? _fadingOverlay;
    float _fadingFrom;
    Template? spinner;
    SceneObject? instantiatedSpinner;

    /// <summary>True while a dialog loads that wants the overlay.</summary>
    internal bool pendingOverlay { get; private set; }

    /// <summary>While true, the next close that would hide the overlay leaves it up.</summary>
    public bool keepOverlayActive { get; set; }

    public bool isDimmed => overlay is { sceneObject.activeSelf: true };
    internal bool isDimSeen => isDimmed || _fadingOverlay is { isAlive: true };

    void DimFor(bool showOverlay)
    {
        if (showOverlay)
            ShowOverlay(Night, OverlayAlpha);
        else if (!keepOverlayActive)
            HideOverlay();
    }

    /// <param name="atOnce">Don't fade in: what closes in this frame must not bare the street.</param>
    public void ShowOverlay(Colour colour, float alpha, bool atOnce = false)
    {
        if (overlay == null)
            return;
        var dark = isDimmed ? DarknessOf(overlay) * overlay.colour.a : TakeFadingDark() * OverlayAlpha;
        if (!isDimmed || alpha > overlay.colour.a)
        {
            overlay.sceneObject.SetActive(true);
            overlay.Get<Animator>()?.Play("Show", atOnce ? 1 : Math.Min(1, dark / alpha));
        }
        overlay.colour = colour.WithAlpha(alpha);
    }

    /// <summary>
    /// Whatever darkens the screen next begins as dark as what still fades, from 0 to 1: else it would light up between the two.
    /// </summary>
    internal float TakeFadingDark()
    {
        var dark = _fadingOverlay is { isAlive: true } fading ? _fadingFrom * fading.colour.a : 0;
        _fadingOverlay?.sceneObject.Destroy();
        _fadingOverlay = null;
        return dark;
    }

    internal static float DarknessOf(Graphic dim) => Math.Min(1, dim.Get<Animator>()?.stateTime ?? 1);

    /// <param name="from">How dark it was, from 0 to 1.</param>
    internal void LetFade(Afterimage? dim, float from)
    {
        (_fadingOverlay, _fadingFrom) = (dim, from);
        if (isDimmed && DarknessOf(overlay!) is < 1 and var dark)
            overlay!.Get<Animator>()?.Play("Show", Math.Max(dark, TakeFadingDark()));
    }

    public void ShowOverlayWithSpinner(Colour colour, float alpha)
    {
        ShowOverlay(colour, alpha);
        if (spinner != null && !instantiatedSpinner.Exists())
            instantiatedSpinner = Stage.Create(spinner, overlay?.sceneObject);
    }

    public void HideOverlay()
    {
        if (pendingOverlay)
            return;
        instantiatedSpinner?.Destroy();
        instantiatedSpinner = null;
        if (!isDimmed)
            return;
        // Behind a dialog that stays, since that was never dark.
        var picture = Afterimage.Leave(overlay!.sceneObject, topOverlayDialog?.sceneObject ?? effectsContainer, 1, ClosingSeconds,
            SecondsForNext);
        var dark = DarknessOf(overlay);
        overlay.sceneObject.SetActive(false);
        LetFade(picture, dark);
    }

    /// <summary>Black for the dialog or story that follows, also beyond the close of the one that is open.</summary>
    public void StayBlack()
    {
        ShowOverlay(Colour.Black, 1);
        keepOverlayActive = true;
    }

    /// <summary>Ends keepOverlayActive, and hides the overlay unless an open dialog uses it.</summary>
    public void ReleaseOverlay()
    {
        keepOverlayActive = false;
        if (overlayDialogs.Count == 0)
            HideOverlay();
    }
}
