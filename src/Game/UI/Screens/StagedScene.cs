namespace Gildenrow;

/// <summary>Hides the HUD and disables the exit dialog while a sequence plays on the street. Instances may nest.</summary>
public sealed class StagedScene : IDisposable
{
    readonly ScreenManager _screens;

    public StagedScene(ScreenManager screens, bool hideHud)
    {
        _screens = screens;
        screens.stagedScenes.SwitchOn(this);
        screens.hideHudOnMap = true;
        screens.DisableEscapeDialogs();
        if (hideHud)
            HudManager.instance?.HideHud();
    }

    public void Dispose()
    {
        _screens.stagedScenes.SwitchOff(this);
        if (_screens.stagedScenes.On)
            return;
        _screens.hideHudOnMap = false;
        _screens.EnableEscapeDialogs();
        HudManager.instance?.ShowHud();
    }
}
