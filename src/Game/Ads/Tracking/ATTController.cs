namespace Gildenrow;

/// <summary>Asks for the tracking permission around ads. Only iOS has one; everywhere else the flow completes at once.</summary>
public sealed class ATTController(IATTProvider attProvider)
{
    public enum ATTPlacement { LoadingScreen, PreAd, PostAd }

    readonly ATTSettings _settings = RemoteConfigService.current?.FindSettings<ATTSettings>() ?? new();
    Action? _onFlowCompleted;

    /// <summary>A flow that still waits for the player hands its completion over to this one.</summary>
    public void ShowATTIfValid(ATTPlacement placement, Action? onFlowCompleted)
    {
        _onFlowCompleted = onFlowCompleted;
        if (!ShouldShow() || !IsAskedAt(placement))
            Complete();
        else if (_settings.softPromptEnabled)
            SequenceService.instance.QueueSequence(ShowSoftPrompt);
        else
            RequestPermission();
    }

    public bool ShouldShow() =>
        PlatformUtility.isiOS && (_settings.debugOverrideOnlyShowOnce || _settings.isEnabled && !attProvider.PermissionDetermined());

    // The remote settings rely on this: the first flag asks when it is set, the other two when they are cleared.
    bool IsAskedAt(ATTPlacement placement) => placement switch
    {
        ATTPlacement.LoadingScreen => _settings.showPromptAtFirstInstanceOf.loading,
        ATTPlacement.PreAd => !_settings.showPromptAtFirstInstanceOf.preAd,
        _ => !_settings.showPromptAtFirstInstanceOf.postAd,
    };

    void ShowSoftPrompt(Action endSequence)
    {
        HudManager.current?.HideHud();
        UISounds.Play(sounds => sounds.openMenu);
        ScreenManager.instance.ShowDialogThen<ATTSoftPromptDialog>("ATTSoftPromptDialog",
            dialog => dialog.Setup(_settings.softPromptSettings, obscureBackground: true), () =>
            {
                HudManager.current?.ShowHud();
                endSequence();
                RequestPermission();
            }, showOverlay: false, atOnce: true);
    }

    void RequestPermission()
    {
        Vantry.Instance.SendEvent(new ActionEvent("ATTview", "", ""));
        attProvider.RequestTrackingPermission(isAuthorized =>
        {
            Vantry.Instance.SendEvent(new ActionEvent("ATTbutton", isAuthorized ? "accept" : "deny", ""));
            Complete();
        });
    }

    void Complete()
    {
        var once = _onFlowCompleted;
        _onFlowCompleted = null;
        once?.Invoke();
    }
}
