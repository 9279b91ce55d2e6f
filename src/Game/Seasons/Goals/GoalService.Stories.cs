namespace Gildenrow;

// A goal's story is noted as owed until it was told, so one that was cut short plays again.
public sealed partial class GoalService
{
    static UserProgressData street => UserData.current!.permanentUserDataProgress!;

    public static bool isStoryOwed => street.goalOfOwedStory > 0;

    static void OweStory() => street.goalOfOwedStory = street.goal;

    /// <summary>Tells the story that the last sitting left unfinished, unless its season is over.</summary>
    public static void TellOwedStory(Action? onComplete)
    {
        var goal = street.goalOfOwedStory;
        var story = goal <= street.goal ? SeasonService.instance.currentSeasonData?.GetGoalPlotPointSequenceData(goal) : null;
        ShowOwedStory(story, null, onComplete);
    }

    static void ShowOwedStory(PlotPointSequenceData? story, Action? onLoaded, Action? onComplete)
    {
        var goal = street.goalOfOwedStory;
        PlotPointDialog.ShowOverlaySequence(story, onLoaded, onComplete, onTold: () =>
        {
            // A goal claimed during this story may have noted its own story as owed; that note must stay.
            if (street.goalOfOwedStory == goal)
                street.goalOfOwedStory = 0;
        });
    }
}
