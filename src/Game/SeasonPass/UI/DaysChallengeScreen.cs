namespace Gildenrow;

/// <summary>The days challenge's screen. It only opens and closes: no server has settings to fill it with.</summary>
public sealed class DaysChallengeScreen : ScreenBase
{
    DaysChallengeManager _daysChallengeManager = null!;

    public override void Initialize() => StartRoutine(_daysChallengeManager.Initialize());

    public override void OnScreenEnter()
    {
        base.OnScreenEnter();
        HudManager.instance?.HideBottomHud();
    }

    public void HandleCloseButtonPressed()
    {
        ScreenManager.instance.ShowScreen(ScreenID.Map);
        UISounds.Play(sounds => sounds.closeMenu);
    }
}
