namespace Gildenrow;

// Nothing is saved while a story runs. One that the end of the game cuts short comes again, and with it what it gives.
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
        PlotPointDialog.ShowOverlaySequence(story, onLoaded, () =>
        {
            // A goal claimed during this story may owe the next one.
            if (street.goalOfOwedStory == goal)
                street.goalOfOwedStory = 0;
            onComplete?.Invoke();
        });
    }
}
