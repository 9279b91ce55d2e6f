/*
 * Draws one row from what FreeOfferService says about its kind, and hands a press back to that
 * service. The row keeps no payment state, so Refresh must run again after a credit arrives.
 */
namespace Gildenrow;

/// <summary>One page that pays; grey once it has.</summary>
public sealed class FreeOfferRow : Component
{
    FreeOfferService.InstantCreditLinkType _kind = FreeOfferService.InstantCreditLinkType.None;
    Button _button = null!;
    Text _buttonText = null!;
    GrayScaleUtility _grayScale = null!;

    public void Refresh()
    {
        // The newsletter sign-up needs the player's uid.
        sceneObject.SetActive(_kind != FreeOfferService.InstantCreditLinkType.email || !string.IsNullOrEmpty(GenericStore.instance.uid));
        // An amount of 5 reads "+5".
        _buttonText.text = $"+{FreeOfferService.AmountOf(_kind)}";
        _button.interactable = !FreeOfferService.IsReceived(_kind);
        if (!_button.interactable)
            _grayScale.SetGrayscale();
    }

    public void HandlePressed() => FreeOfferService.instance.Visit(_kind);
}
