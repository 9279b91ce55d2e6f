namespace Gildenrow.Tests;

// The way through stories, lessons and greetings that a test doesn't care about.
public abstract partial class WholeGame
{
    /// <summary>The taps that a scene of so many lines needs.</summary>
    protected static string Read(int lines) =>
        "wait-for go-on 20\nwait 2.5\n" + string.Concat(Enumerable.Repeat("tap go-on\nwait 0.8\n", lines));

    /// <summary>Reads the stories and presses what a lesson's finger points at, until the condition holds.</summary>
    protected void ReadOn(Func<bool> isOver)
    {
        for (var left = 60f; left > 0 && !isOver(); left -= 0.3f)
        {
            AnswerWhatStoriesAsk();
            ClickIfWilling(WillingPlayer.PointedAt()
                ?? Helper.Named("FTUEDialog(Clone)")?.Get<FTUEDialog>()?.okButton?.sceneObject ?? Helper.Named("go-on"));
            Play(0.3f);
        }
        Assert.True(isOver(), string.Join("\n", errors) + "\n" + Shown());
    }

    // No notices and no rating.
    static void AnswerWhatStoriesAsk()
    {
        ClickIfWilling(Helper.Named("ring-away"));
        Preloader.current?.openMessage?.HandleBackButtonPressed();
        Helper.Named("LikeGameDialog(Clone)")?.Get<YesNoDialog>()!.HandleNoButtonPress();
        if (Sheet.shown?.title == (string)Sheet.Words("sheet-notices")["permission"]["title"])
            ClickIfWilling(Helper.Named("sheet-no"));
    }

    /// <summary>For what a test only has to get past: a button that is there and switched on, whatever covers it.</summary>
    protected static void ClickIfWilling(SceneObject? button)
    {
        if (button?.Get<Button>() is { canBePressed: true })
            ObjDriver.Tap(button);
    }

    /// <summary>Reads stories, takes the daily present and answers dialogs until the street has been left alone for a second.</summary>
    protected void Settle()
    {
        var quietSteps = 0;
        ReadOn(() =>
        {
            AnswerTopDialog();
            var isQuiet = IsOnTheStreet() && ScreenManager.instance.IsSafeForInterruption() && !SequenceService.instance.isSequenceActive;
            quietSteps = isQuiet ? quietSteps + 1 : 0;
            return quietSteps > 3;
        });
    }

    protected void AnswerTopDialog()
    {
        switch (ScreenManager.current?.GetDialogs().LastOrDefault())
        {
            case LoginRewardsDialog:
                ClickIfWilling(Helper.Named("claim"));
                break;
            case CrateDialog parcel when parcel.name.StartsWith("StarterPack"):
                parcel.Close();
                break;
            // The story of season 2 ends with the question about notices, whose sheet lies above this dialog.
            case PlayerProfileFTUEDialog when Sheet.shown != null:
                break;
            case PlayerProfileFTUEDialog:
                Play("wait 0.4\ntap change-name\nwait-for name-field\nwait 0.4\ntap name-field\ntype Pepperpot7\nkey Enter");
                Play("wait-for accepted\ntap rename\nwait-gone name-field\nwait 0.3\ntap thats-me");
                break;
            case EventResultsLeaderboardDialog results:
                results.HandleContinuePressed();
                break;
            case PlotPointDialog:
                DimScreen.GetDimScreen()?.HandlePlayerTap();
                break;
            case { } dialog:
                dialog.HandleBackButtonPressed();
                break;
        }
    }
}
