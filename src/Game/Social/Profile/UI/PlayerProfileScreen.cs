namespace Gildenrow;

public sealed class PlayerProfileScreen : ScreenBase
{
    PlayerProfilePanel _playerProfilePanel = null!;

    public override void Initialize() { }

    public override void OnScreenEnter()
    {
        base.OnScreenEnter();
        HudManager.instance.HideBottomHud();
        StartRoutine(ShowPanel());
    }

    // The sheet in one frame and its panel in the next: both in one frame make the slide stutter the first time.
    IEnumerator ShowPanel()
    {
        yield return new WaitForEndOfFrame();
        yield return null;
        _playerProfilePanel.sceneObject.SetActive(true);
        _playerProfilePanel.Setup(AvatarService.instance.GetEquippedAvatarData(), AvatarService.instance.GetAllAvatarDatas());
    }

    public override void OnScreenExit()
    {
        base.OnScreenExit();
        _playerProfilePanel.Conclude();
        HudManager.instance.ShowBottomHud();
    }

    public void HandleCloseButtonPressed()
    {
        ScreenManager.instance.ShowScreen(ScreenID.Map);
        UISounds.Play(sounds => sounds.closeMenu);
    }
}
