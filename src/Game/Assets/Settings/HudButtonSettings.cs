namespace Gildenrow;

/// <summary>When the button of a screen opens. Seasons count from 0.</summary>
public class HudButtonSettings
{
    ScreenID _screenId = ScreenID.BusinessUpgrade;
    int _unlockSeason;
    int _completedGoalsRequired;

    public ScreenID screenId => _screenId;
    public int unlockSeason => _unlockSeason;
    public int completedGoalsRequired => _completedGoalsRequired;
}
