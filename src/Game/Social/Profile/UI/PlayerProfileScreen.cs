namespace Gildenrow;

public sealed class PlayerProfileScreen : ScreenBase
{
    PlayerProfilePanel _playerProfilePanel = null!;

    public override void Initialize() { }

    public override void OnScreenEnter()
    {
        base.OnScreenEnter();
        HudManager.instance.HideBottomHud();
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
