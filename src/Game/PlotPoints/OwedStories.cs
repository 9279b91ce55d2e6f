namespace Gildenrow;

/// <summary>
/// Stories and lessons that are due. They are saved with what led to them, and each comes as soon as the street is free, until it
/// was told. One that is closed from outside comes again, and so does a lesson that the player has turned away from.
/// </summary>
public static class OwedStories
{
    static UserProgressData progress => UserData.current!.currentUserDataProgress!;

    /// <summary>The street is free, and no link is about to lead away from it.</summary>
    public static bool isRightMoment => BaseGameController.current is { isStartUpSeqenceComplete: true }
        && ScreenManager.current?.IsSafeForInterruption() == true && DeeplinkService.current is not { isDeeplinkProcessing: true };

    public static void Owe(PlotPointSequenceData? story)
    {
        if (story == null || IsFairLesson(story, progress) && UserData.current!.hasSeenEventFTUE)
            return;
        progress.Owe(story.name);
        TellWhenFree(story.name);
    }

    // The hill forgets every week what it has taught. The player doesn't.
    static bool IsFairLesson(PlotPointSequenceData story, UserProgressData street) =>
        story.isLesson && street == UserData.current?.eventUserDataProgress;

    /// <summary>Takes up what was left when this street was last played.</summary>
    public static void TellAll()
    {
        var (goal, isIntroduction) = progress.TakeOlderNotes();
        if (isIntroduction)
            Owe(SeasonService.instance.introduction);
        if (goal > 0)
            Owe(SeasonService.instance.currentSeasonData?.GetGoalPlotPointSequenceData(goal));
        foreach (var name in progress.owedStories.ToList())
            TellWhenFree(name);
    }

    /// <summary>Tells it now, as a part of the presentation that plays.</summary>
    public static void Tell(PlotPointSequenceData? story, Action? onComplete)
    {
        var street = progress;
        PlotPointDialog.ShowOverlaySequence(story, onComplete: onComplete, onTold: () =>
        {
            street.MarkTold(story?.name ?? "");
            if (story != null && IsFairLesson(story, street))
                UserData.current!.hasSeenEventFTUE = true;
        }, onPutOff: pause =>
        {
            if (street == UserData.current?.currentUserDataProgress && street.IsOwed(story!.name))
                TellWhenFree(story.name, pause, isNext: true);
        });
    }

    /// <summary>The player gets such a gift now, in or out of its lesson. It is given once.</summary>
    public static void EndThoseThatGive<T>() where T : IGift
    {
        foreach (var name in progress.owedStories.Where(static name => Gives(Find(name))).ToList())
            progress.MarkTold(name);
        foreach (var lesson in PlotPointDialog.lessons.Where(static lesson => Gives(lesson.plotPointSequenceData)))
        {
            lesson.MarkTold();
            lesson.Abandon();
        }

        static bool Gives(PlotPointSequenceData? story) => story?.actions.OfType<T>().Any() == true;
    }

    static PlotPointSequenceData? Find(string name)
    {
        var reference = new AssetReferencePlotPointSequenceData();
        reference.SetText(name);
        return reference.assetWithoutCaching;
    }

    static void TellWhenFree(string name, float pause = 0, bool isNext = false)
    {
        var (street, earliest) = (progress, FrameTime.now + pause);
        SequenceService.current?.QueueSequence(end => Present(street, name, end),
            () => FrameTime.now >= earliest && street == UserData.current?.currentUserDataProgress && isRightMoment
                && !ScreenManager.instance.isPayoutLanding,
            "story " + name, isNext);
    }

    static void Present(UserProgressData street, string name, Action end)
    {
        // It may have been told meanwhile as a part of something else, or its season is over.
        if (!street.IsOwed(name) || Find(name) is not { } story)
        {
            street.MarkTold(name);
            end();
        }
        else if (UserDataService.instance.contentMode == UserData.Content.Permanent && SeasonService.instance.introduction?.name == name)
            SeasonService.instance.PresentSeason(end);
        else
            Tell(story, end);
    }
}
