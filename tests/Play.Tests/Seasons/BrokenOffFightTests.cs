/*
 * Leaves a running game during the boss fight, or after the boss's trunk is paid out, and checks
 * what the next game finds. A break during the fight must bring back the season as it stood before
 * EndSeason, while a break after the payout must lead on to the next season with cards and purse
 * kept. Leave ends the game in one of three ways, and the steps after it are the same for each.
 */
using Gildenrow.Tests.Monkeys;

namespace Gildenrow.Tests.Seasons;

public sealed class BrokenOffFightTests : WholeGame
{
    /// <summary>
    /// Null while no fight is open, so the patterns that test it simply stay false until the dialog
    /// is there.
    /// </summary>
    static FinaleBossFightDialog? fight => ScreenManager.instance.GetOverlayDialog<FinaleBossFightDialog>();

    [Fact]
    public void Who_leaves_the_fight_finds_the_season_as_it_was()
    {
        PlayFirstStart();
        for (var goal = 0; goal < 14; goal++)
            progress.easyGoalState.CompleteGoalIndex(goal);
        (progress.liquors, progress.cash) = (70, 5000);
        SeasonService.instance.EndSeason();
        ReadOn(() => fight is { countdownComplete: true });
        progress.finaleBossState.damageInflicted = 1e9;
        // Changed after the fight has begun, so it must be gone after reopening: 70 is expected
        // below, not 900.
        progress.liquors = 900;
        Play(2);
        Assert.Equal(1, progress.finaleBossState.barIndex);
        Close();

        OpenGame();
        PlayUntil(IsOnTheStreet);
        Play(2);
        Assert.Equal((0, 14, 70.0, 0f),
            (UserData.current!.seasonIndex, UserData.current.goal, progress.liquors, progress.finaleBossState.secondsRemaining));
        Assert.True(progress.cash >= 5000 && !BaseGameController.instance.settings.blockSaving);
        // The season can still be brought to its end: a second EndSeason has to open the fight
        // again.
        SeasonService.instance.EndSeason();
        ReadOn(() => fight != null);
    }

    // With the offer to sign in, which comes between this season and the next, and brings the first achievement.
    [Theory]
    [InlineData("closed")]
    [InlineData("killed")]
    [InlineData("reset")]
    public void Who_leaves_once_the_trunk_is_paid_out_keeps_it_and_comes_back_to_the_next_season(string way)
    {
        PlayTo(season: 4);
        OpenAt(Clock.utcNow);
        player.havePromptedForGameServiceLogin = false;
        CallTheBoss();
        var before = CountCards();
        SeasonService.instance.EndSeason();
        var hand = new Hand(Play);
        Assert.True(hand.GoHome(static () => fight is { countdownComplete: true }));
        progress.finaleBossState.barIndex = 3;
        // The killed game hasn't shown a single card yet.
        Assert.True(hand.GoHome(() => Dialog<FinaleCrateDialog>() is { } trunk
            && (way == "killed" || trunk.finaleSequence == FinaleCrateDialog.FinaleSequence.SeasonComplete)));
        // Taken after the payout and before leaving, as the measure for both looks at the new
        // season.
        var (cards, purse) = (CountCards(), (player.dazeVodaz, progress.liquors));
        Assert.True(cards > before);

        Leave(way);
        Assert.True(hand.GoHome(static () => Dialog<BasicDialog>() != null));
        Tap("BasicDialog/ok", "sheet-first");
        Assert.True(hand.GoHome(static () => Dialog<NewSeasonDialog>() != null));
        AssertNewSeason();
        PlayUntil(static () => AchievementService.instance.IsAchievementUnlocked("season-5"));

        Assert.True(hand.GoHome());
        Leave("closed");
        // The welcome may come a second time or not, so either sight will do.
        Assert.True(hand.GoHome(static () => Dialog<NewSeasonDialog>() != null || IsOnTheStreet()));
        AssertNewSeason();
        Assert.Empty(errors);

        void AssertNewSeason() => Assert.Equal((4, 0, 10.0, false, cards, purse), (player.seasonIndex, player.goal, progress.cash,
            BaseGameController.instance.settings.blockSaving, CountCards(), (player.dazeVodaz, progress.liquors)));
    }

    void Leave(string way)
    {
        if (way == "reset")
        {
            // Held before the reset, because instance may name another controller afterwards, and
            // the wait is for this one to die. No OpenGame follows, unlike after Kill or Close.
            var left = BaseGameController.instance;
            left.ResetGame();
            PlayUntil(() => !left.isAlive);
            return;
        }
        if (way == "killed")
            Kill();
        else
            Close();
        OpenGame();
    }

    static int CountCards()
    {
        var data = DataManager.instance;
        IEnumerable<IProgressData> kinds =
            [.. data.allPermanentBusinessesData, .. data.allPermanentCharactersData, .. data.allPermanentCostumesData];
        // Reads the progress of the moment, so the same call before and after a restart shows
        // whether the cards were kept.
        return kinds.Sum(static kind => progress.cards.GetCardAmount(kind.GetLegacyCardType()));
    }
}
