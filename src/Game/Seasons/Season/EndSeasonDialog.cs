namespace Gildenrow;

public class EndSeasonDialog : DialogBase
{
    [Seam("shows nothing")]
    public void Setup() { }
}

/// <summary>The ticks of the season's goals and the way to its boss.</summary>
public class SeasonProgressDisplay : Component
{
    public Button? bossFightButton { get; private set; }

    [Seam("shows nothing")]
    public void UpdateHud() { }

    [Seam("shows nothing")]
    public void HandleNewSeason() { }

    [Seam("the season goes on")]
    public void HandleEndSeasonPressed() { }
}
