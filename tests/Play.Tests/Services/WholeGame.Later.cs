/*
 * Brings a game to a later season and back from a break, and handles the present and the free
 * trunk. PlayTo ends with the game closed, so ComeBack or another opening has to follow.
 */
namespace Gildenrow.Tests;

// A game that has come some way and is opened again.
public abstract partial class WholeGame
{
    protected static T? Dialog<T>() where T : DialogBase => ScreenManager.current?.GetDialog<T>();

    protected void PlayTo(int season, bool isNamed = true)
    {
        PlayFirstStart(isNamed);
        // The index counts from zero, so season 4 is stored as 3.
        player.permanentUserDataProgress!.seasonIndex = season - 1;
        // Who has come so far has had the lessons.
        player.hasSeenCostumeFTUE = player.hasSeenRepeatersFTUE = true;
        player.havePromptedForGameServiceLogin = true;
        Close();
    }

    protected void ComeBack(double hoursLater)
    {
        clock.Advance(hoursLater * 3600);
        OpenGame();
    }

    protected void OpenFreeTrunk()
    {
        // Puts the last trunk so far back that the free one is ready now.
        UserData.current!.lastCrateCollectTime = DateTime.MinValue;
        Play("tap store\nwait 0.3");
        ScreenManager.instance.storeScreen!.ScrollToTrunkList(0, CrateType.Timer);
        Play("wait 1\ntap season-timer/open\nwait-for crowbar\nwait 1\ndrag 900 1100 950 700\nwait 2");
        // The trunk shows its contents in several steps, so Escape is repeated until the dialog
        // has gone.
        while (Dialog<CrateDialog>() != null)
            Play("key Escape\nwait 0.2");
    }

    protected void TakePresent()
    {
        PlayUntil(() => Dialog<LoginRewardsDialog>() != null);
        Play(1);
        // The first claim leads to a card, and only a second claim after it closes the present.
        Tap("claim");
        PlayUntil(() => Dialog<CardRewardDialog>() != null);
        Dialog<CardRewardDialog>()!.HandleCloseButtonPress();
        Play(1);
        Tap("claim");
        PlayUntil(() => Dialog<LoginRewardsDialog>() == null);
    }
}
