namespace Gildenrow.Tests.Services;

// The way to the fair, for every test that plays there.
public abstract partial class LaterGame
{
    /// <summary>The first opening after a test's start: "winter-fair-20260304". It closes five days later.</summary>
    protected static readonly DateTime FairOpens = new(2026, 3, 4, 12, 0, 0, DateTimeKind.Utc);
    protected static readonly DateTime FairCloses = FairOpens.AddDays(5);

    protected static bool IsAtFair() => UserDataService.instance.contentMode == UserData.Content.TimeLimitedEvent;

    /// <summary>A new player comes to that season and stands on the hill an hour after the opening, story and lesson behind them.</summary>
    protected void PlayToFair(int season = 4)
    {
        PlayTo(season);
        OpenAt(FairOpens.AddHours(1));
        EnterFair();
    }

    /// <summary>Opens the closed game at that time and puts away what greets the player.</summary>
    protected void OpenAt(DateTime utc)
    {
        ComeBack((utc - Clock.utcNow).TotalHours);
        Settle();
    }

    /// <summary>The machine sleeps until then with the game open.</summary>
    protected void SleepUntil(DateTime utc)
    {
        Stage.Pause(true);
        clock.Advance((utc - Clock.utcNow).TotalSeconds);
        Stage.Pause(false);
        Play(1);
    }

    protected void EnterFair()
    {
        Run("wait-for fair-enter\ntap fair-enter\nwait 0.4\ntap start");
        Assert.True(IsAtFair());
        Settle();
    }

    protected void LeaveFair()
    {
        Run("tap fair-leave\nwait 0.4\ntap to-town");
        Assert.False(IsAtFair());
        Settle();
    }

    /// <summary>Reads stories, takes the daily present and answers dialogs until the street has been left alone for a second.</summary>
    protected void Settle()
    {
        var quietSteps = 0;
        Learn(() =>
        {
            AnswerTopDialog();
            var isQuiet = IsOnTheStreet() && ScreenManager.instance.IsSafeForInterruption() && !SequenceService.instance.isSequenceActive;
            quietSteps = isQuiet ? quietSteps + 1 : 0;
            return quietSteps > 3;
        });
    }

    protected void AnswerTopDialog()
    {
        switch (ScreenManager.instance?.GetDialogs().LastOrDefault())
        {
            case LoginRewardsDialog:
                Seen("claim")?.Get<Button>()?.Click();
                break;
            case CrateDialog parcel when parcel.name.StartsWith("StarterPack"):
                parcel.Close();
                break;
            // The story of season 2 ends with the question about notices, whose sheet lies above this dialog.
            case PlayerProfileFTUEDialog when Sheet.shown != null:
                break;
            case PlayerProfileFTUEDialog:
                Run("wait 0.4\ntap change-name\nwait-for name-field\nwait 0.4\ntap name-field\ntype Pepperpot7\nkey Enter");
                Run("wait-for accepted\ntap rename\nwait-gone name-field\nwait 0.3\ntap thats-me");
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
