/*
 * Plays the end of a season through the object driver, in three stages that a script runs in turn:
 * entering the boss fight, tapping until it is won, and taking the rewards. The second stage stops
 * at the win dialog, and the third begins with the claim button inside that same dialog. Each wait
 * leaves what it found in AwaitedObj, which the next step reads.
 */
using static Gildenrow.Engine.ObjDriver;

namespace Gildenrow;

// A season's end.
public static partial class PlayerActions
{
    /// <summary>The first season's way to the boss: his story, and the lesson before the fight.</summary>
    public static IEnumerator FtueEnterBossBattle()
    {
        yield return WaitFor<SeasonProgressDisplay>(30);
        Tap(FindObject(By.NAME, Ours("Fight Button")));
        yield return WaitFor<EndSeasonDialog>(30);
        yield return WaitAndTap(Ours("Ok Button"), 30);
        yield return Pause(2);
        yield return PlayPlotPoint();
        yield return HandlePlotPointWithFTUEDialog();
        yield return null;
    }

    public static IEnumerator FightBoss()
    {
        yield return WaitForObject(By.NAME, Ours("ScreenTap"), 40);
        // Kept in a local because AwaitedObj belongs to the latest wait.
        var area = AwaitedObj;
        // Only the win dialog ends the tapping, at about twenty taps a second.
        while (!Helper.ObjInScene(By.NAME, Ours("FinaleBossWinDialog(Clone)")))
        {
            Tap(area);
            yield return Pause(0.05f);
        }
        yield return Pause(4);
        yield return null;
    }

    public static IEnumerator GetBossBattleRewardsAndEndSeason()
    {
        yield return WaitAndTap(Ours("Yes Button"), 30);
        yield return WaitFor<FinaleCrateDialog>(50);
        yield return Pause(5);
        CallComponentMethod(Find<FinaleCrateDialog>(), nameof(FinaleCrateDialog), nameof(FinaleCrateDialog.PopTrunk));
        yield return WaitForObject(By.NAME, Ours("Tap Area"), 50);
        var area = AwaitedObj;
        // The tap area belongs to the crate dialog, so the taps stop once that dialog has gone.
        while (IsThere<FinaleCrateDialog>())
        {
            // A costume from the trunk is admired above it.
            if (IsThere<NewCostumeDialog>())
                CallComponentMethod(Find<NewCostumeDialog>(), nameof(DialogBase), nameof(DialogBase.Close));
            Tap(area);
            yield return Pause(1);
        }
        yield return Pause(10);
        yield return null;
    }
}
