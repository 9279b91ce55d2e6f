namespace Gildenrow;

// One shared overlay dims what is below the top dialog.
public sealed partial class ScreenManager
{
    const float OverlayAlpha = 0.74f;
    internal static readonly Colour Night = Colour.Parse("#1F2A44");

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
        if (!overlay.sceneObject.activeSelf)
        {
            overlay.sceneObject.SetActive(true);
            // One that still fades is taken over as dark as it is: else the screen would light up between two dialogs.
            overlay.Get<Animator>()?.Play("Show",
                atOnce ? 1 : _fadingOverlay is { isAlive: true } fading ? _fadingFrom * fading.colour.a : 0);
            _fadingOverlay?.sceneObject.Destroy();
            _fadingOverlay = null;
        }
        overlay.colour = colour.WithAlpha(alpha);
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
        _fadingFrom = Math.Min(1, overlay!.Get<Animator>()?.stateTime ?? 1);
        // Behind a dialog that stays, since that was never dark.
        _fadingOverlay = Afterimage.Leave(overlay.sceneObject, topOverlayDialog?.sceneObject ?? effectsContainer, 1, ClosingSeconds);
        overlay.sceneObject.SetActive(false);
    }

    /// <summary>Ends keepOverlayActive, and hides the overlay unless an open dialog uses it.</summary>
    public void ReleaseOverlay()
    {
        keepOverlayActive = false;
        if (overlayDialogs.Count == 0)
            HideOverlay();
    }
}
