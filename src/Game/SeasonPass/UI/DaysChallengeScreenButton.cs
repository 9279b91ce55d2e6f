namespace Gildenrow;

/// <summary>Leads to the days challenge. No scene of the game holds one.</summary>
public sealed class DaysChallengeScreenButton : Component
{
    public void HandleButtonPressed()
    {
        ScreenManager.instance.ShowScreen(ScreenID.DaysChallenge);
        UISounds.Play(sounds => sounds.openMenu);
    }
}
