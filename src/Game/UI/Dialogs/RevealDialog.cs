namespace Gildenrow;

/// <summary>Presents something new. Only when its animation has played can the player go on.</summary>
public abstract class RevealDialog : DialogBase
{
    SceneObject _continueButton = null!;
    ShareButton? _shareButton;

    readonly SwitchStack _continueButtonSwitch = new();
    Action? _onAnimationComplete;
    bool _tapsAllowed;

    protected void Begin(Action? onAnimationComplete)
    {
        UISounds.Play(sounds => sounds.openMenu);
        AllowBackButtonDuringPlotPoints(DEFAULT_BACKBUTTON_DELAY);
        _onAnimationComplete = onAnimationComplete;
        _continueButtonSwitch.onSwitch += HandleContinueButtonSwitchSwitched;
        if (!_tapsAllowed)
            SetContinueButtonActive(false, this);
        if (_shareButton == null)
            return;
        AllowSharing();
        _shareButton?.OnBeforeScreenshot += HandleBeforeScreenshot;
        _shareButton?.OnAfterScreenshot += HandleAfterScreenshot;
    }

    /// <summary>The continue button is shown while no requester hides it.</summary>
    public void SetContinueButtonActive(bool state, object requester) => _continueButtonSwitch.Switch(!state, requester);

    void HandleContinueButtonSwitchSwitched(SwitchStack stack, bool isHidden) => _continueButton.SetActive(!isHidden);

    /// <summary>Called by the animation at its end.</summary>
    public void HandleAnimationComplete()
    {
        _tapsAllowed = true;
        SetContinueButtonActive(true, this);
        AllowSharing();
    }

    // Before the end of the entrance the picture would show half of it.
    void AllowSharing() => _shareButton?.Get<Button>()?.enabled = _tapsAllowed;

    public void HandleTap()
    {
        if (_tapsAllowed)
            CloseWith(_onAnimationComplete);
    }

    public override void HandleBackButtonPressed() => HandleTap();

    void HandleBeforeScreenshot()
    {
        _shareButton!.sceneObject.SetActive(false);
        SetContinueButtonActive(false, _shareButton);
    }

    void HandleAfterScreenshot()
    {
        SetContinueButtonActive(true, _shareButton!);
        _shareButton!.sceneObject.SetActive(true);
    }

    protected override void OnDestroyed()
    {
        _shareButton?.OnBeforeScreenshot -= HandleBeforeScreenshot;
        _shareButton?.OnAfterScreenshot -= HandleAfterScreenshot;
    }
}
