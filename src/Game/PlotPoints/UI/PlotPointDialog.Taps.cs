/*
 * Turns taps and the back key into steps of the story. WaitForInput raises _waitingForInput and
 * yields until HandlePlayerTap lowers it, which happens only while inputIsDelayed is false.
 * DelayInput holds that flag up for a moment. Requests to show or hide the share button go through
 * one switch stack, each under its own requester.
 */
namespace Gildenrow;

// A tap anywhere, or the back key, goes on in the story.
public sealed partial class PlotPointDialog
{
    public bool ignoreTaps
    {
        get => dialogGroup is { interactable: false, takesTaps: false };
        set
        {
            dialogGroup.interactable = dialogGroup.takesTaps = !value;
            SetShareButtonActive(!value, dialogGroup);
        }
    }

    public bool handlePlayerTap { get => tapArea.takesTaps; set => tapArea.takesTaps = value; }

    public void HandlePlayerTap()
    {
        UISounds.Play(sounds => sounds.closeMenu);
        // A tap during the delay is dropped, not kept: the wait goes on until a later tap.
        if (!inputIsDelayed)
            _waitingForInput = false;
    }

    public IEnumerator WaitForInput()
    {
        _waitingForInput = true;
        while (_waitingForInput)
            yield return new WaitForEndOfFrame();
    }

    public IEnumerator WaitForInput(Action onComplete)
    {
        yield return StartRoutine(WaitForInput());
        onComplete();
    }

    /// <summary>Ignores taps for a moment, so that a scene isn't tapped away before it was seen.</summary>
    IEnumerator DelayInput(float delay)
    {
        inputIsDelayed = true;
        template?.SetContinueButtonActive(false, this);
        if (delay > 0)
            yield return new WaitSeconds(delay);
        template?.SetContinueButtonActive(true, this);
        inputIsDelayed = false;
    }

    public override void HandleBackButtonPressed()
    {
        // While sharing, the key neither ends the wait nor renews the back button's delay.
        if (_isSharing)
            return;
        HandlePlayerTap();
        AllowBackButtonDuringPlotPoints(DEFAULT_BACKBUTTON_DELAY);
    }

    public bool shareAllowed
    {
        get => _shareAllowed;
        set
        {
            _shareAllowed = value;
            SetShareButtonActive(value, this);
        }
    }

    /// <summary>
    /// The stack holds whether the button is hidden, so state goes in inverted: true arrives as
    /// false.
    /// </summary>
    public void SetShareButtonActive(bool state, object requester) => _shareButtonSwitch.Switch(!state, requester);

    void HandleShareButtonSwitchSwitched(SwitchStack stack, bool isHidden) => shareButton?.sceneObject.SetActive(!isHidden);

    void HandleBeforeScreenshot() => ShareScene(true);
    void HandleAfterScreenshot() => ShareScene(false);

    void ShareScene(bool isSharing)
    {
        if (shareButton == null)
            return;
        _isSharing = isSharing;
        template?.SetContinueButtonActive(!isSharing, shareButton);
        // Requested under the button itself, apart from the requests of shareAllowed and
        // ignoreTaps.
        SetShareButtonActive(!isSharing, shareButton);
    }
}
