namespace Gildenrow;

/// <summary>The map's way to the web shop's gift, until that is taken.</summary>
public sealed class ExternalClaimButton : Component
{
    SceneObject _claimButton = null!;
    Image _image = null!;
    string openDialogVantryEventName = "";

    public static void OpenShop(string openDialogAction)
    {
        UISounds.Play(sounds => sounds.closeMenu);
        XsollaService.Report(XsollaService.hasClaimed ? "settingsMyAccountClicked" : openDialogAction);
        if (XsollaService.hasClaimed)
            XsollaService.instance.OpenXsollaSite();
        else
            ScreenManager.instance.ShowDialogAsync<ExternalClaimDialog>("ExternalClaimDialog", true, false,
                static dialog => dialog.Setup());
    }

    public void HandleClaimPressed() => OpenShop(openDialogVantryEventName);

    protected override void OnCreated() => _claimButton.SetActive(false);

    // The season, the server's flag, the gift and the screen all have a say, and each changes by itself.
    protected override void OnFrame()
    {
        var isShown = PromoService.IsGameFullyLoaded() && PromoTiming.isOnMap && !XsollaService.hasClaimed
            && UserDataService.instance.contentMode == UserData.Content.Permanent && XsollaService.isOpen;
        if (isShown == _claimButton.activeSelf)
            return;
        _claimButton.SetActive(isShown);
        _image.sprite = DataManager.instance.coreConfigurationData.artConfigurationData.xsollaFreeRewardSprite;
    }
}
