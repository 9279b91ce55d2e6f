/*
 * Checks the boss fight's countdown, the rising price of extra time and the reading of a saved
 * BossState.
 */
namespace Gildenrow.Tests;

public class FinaleBossStateTests : StreetTest
{
    FinaleBossState fight => progress.finaleBossState;

    [Fact]
    public void AFightPausesAndEndsOnTime()
    {
        Authored.With(season, ("_finaleBossDataAssetReference",
            new AssetReferenceFinaleBossData { asset = Authored.Make<FinaleBossData>("boss", ("_duration", 10f)) }));
        var ended = 0;
        fight.InitializeBossFight();
        fight.StartBossTimer(() => ended++);
        Step(1, frames: 4);
        fight.PauseBossTimer();
        Step(1, frames: 20);
        // Four of the ten seconds have run and the twenty paused ones do not count, which leaves
        // 6.
        Assert.Equal((0, 6f), (ended, MathF.Round(fight.secondsRemaining)));
        fight.ResumeBossTimer(() => ended++);
        Step(1, frames: 5);
        Assert.Equal(0, ended);
        // One second is left here, so three frames overshoot; the remainder stops at 0 and one
        // callback runs, although the start and the resume were each given one.
        Step(1, frames: 3);
        Assert.Equal((1, 0f), (ended, fight.secondsRemaining));
    }

    [Fact]
    public void MoreTimeCostsMoreEachTimeAndEndsWithTheLastPrice()
    {
        DataManager.instance.bossConfigurationData = Authored.Make<BossConfigurationData>("",
            ("_increaseBossFightTimeCosts", new List<double> { 5, 10 }), ("_increaseBossFightSeconds", 15f));
        UserData.current!.AddHardCurrency(30);
        for (var i = 0; i < 3; i++)
            fight.AddTime();
        // The prices 5 and 10 leave 15 of 30 and buy 2 × 15 seconds; the third call finds no price
        // and changes nothing.
        Assert.Equal((15.0, 30f, 2), (UserData.current.dazeVodaz, fight.secondsRemaining, fight.addTimeCount));
    }

    [Fact]
    public void OldSavesMayHoldABossOfOlderSeasons()
    {
        var old = new GSObject();
        old.data["bossState"] = new BossState { currentBossName = "mayor", cashBlocked = 12 };
        var read = (BossState)SavedAgain(old).data["bossState"]!;
        Assert.Equal(("mayor", 12.0, false), (read.currentBossName, read.cashBlocked, read.isBossActive));
    }
}
