namespace Gildenrow;

/// <summary>The camera crew's film camera, waiting at a business to offer an ad.</summary>
public sealed class SoftCurrencyAdCameraCrew : Component
{
    const float TapLockSeconds = 1;

    Image? _currencyIcon;
    SoftCurrencyAdController? _controller;
    float _disabledUntil;

    public void Initialize(SoftCurrencyAdController controller)
    {
        _controller = controller;
        _currencyIcon?.sprite = DataManager.instance.coreConfigurationData.GetCurrencySpriteFromCurrency(UserData.Currency.Liquor);
    }

    protected override void OnDestroyed() => _controller?.HandleCrewDestroyed(this);

    public void OnCameraCrewPressed()
    {
        if (FrameTime.now < _disabledUntil)
            return;
        TempDisableButton();
        UISounds.Play(sounds => sounds.tvCrew);
        _controller?.OnCameraCrewPressed(forced: false);
    }

    /// <summary>A double tap must not open two dialogs.</summary>
    public void TempDisableButton() => _disabledUntil = FrameTime.now + TapLockSeconds;
}
