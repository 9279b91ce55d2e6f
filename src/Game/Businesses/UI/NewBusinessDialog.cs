namespace Gildenrow;

/// <summary>Presents a business that the player has just bought.</summary>
public sealed class NewBusinessDialog : DialogBase
{
    SceneObject _businessHouse = null!, _continueButton = null!;
    Image _businessIcon = null!;
    Text _businessName = null!;
    ShareButton? _shareButton;

    readonly SwitchStack _continueButtonSwitch = new();
    Action? _onAnimationComplete;
    bool _tapsAllowed;

    public void Setup(Business business, Action? onAnimationComplete)
    {
        UISounds.Play(sounds => sounds.openMenu);
        ScreenManager.instance.keepOverlayActive = true;
        AllowBackButtonDuringPlotPoints(DEFAULT_BACKBUTTON_DELAY);
        _onAnimationComplete = onAnimationComplete;

        var data = business.businessData!;
        var skin = DataManager.instance.GetSkin(data) ?? data;
        _businessIcon.sprite = skin.iconSprite;
        _businessName.text = skin.displayName;
        CostumeDisplay.AddAndScaleTemplateToTransform(data.GetFlatBusinessVisual(business.GetUpgradeLevel()), _businessHouse);

        _continueButtonSwitch.onSwitch += HandleContinueButtonSwitchSwitched;
        if (!_tapsAllowed)
            SetContinueButtonActive(false, this);
        if (_shareButton == null)
            return;
        ShareButton.OnBeforeScreenshot += HandleBeforeScreenshot;
        ShareButton.OnAfterScreenshot += HandleAfterScreenshot;
    }

    /// <summary>The button is there while nobody hides it.</summary>
    public void SetContinueButtonActive(bool state, object requester)
    {
        if (state)
            _continueButtonSwitch.SwitchOff(requester);
        else
            _continueButtonSwitch.SwitchOn(requester);
    }

    void HandleContinueButtonSwitchSwitched(SwitchStack stack, bool isHidden) => _continueButton.SetActive(!isHidden);

    /// <summary>Called by the animation at its end.</summary>
    public void HandleAnimationComplete()
    {
        _tapsAllowed = true;
        SetContinueButtonActive(true, this);
    }

    public void HandleTap()
    {
        if (!_tapsAllowed)
            return;
        _onAnimationComplete?.Invoke();
        Close();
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
        ShareButton.OnBeforeScreenshot -= HandleBeforeScreenshot;
        ShareButton.OnAfterScreenshot -= HandleAfterScreenshot;
    }
}
