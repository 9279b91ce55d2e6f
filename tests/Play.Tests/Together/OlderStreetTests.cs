/*
 * Starts from a saved folder instead of a new game, comes back after 33 days and answers the
 * greetings one by one, then plays on into the fair.
 */
using System.IO;

namespace Gildenrow.Tests.Together;

/// <summary>A street that was saved before there were fairs, names, offers or films meets them all.</summary>
public sealed class OlderStreetTests() : WholeGame(Path.Combine(Content.Folders.FindRoot(), "tests/Play.Tests/OlderFolders/2026-12"))
{
    [Fact]
    public void It_is_greeted_in_turn_and_plays_on_to_its_first_fair()
    {
        var watch = new DialogWatch(Play);
        Order("offers", "on");
        ComeBack(33 * 24);
        // Ends with the last greeting expected, or after a hundred turns, when the comparison
        // below shows what was missing.
        for (var turn = 0; turn < 100 && !watch.opened.Contains("PlayerProfileFTUEDialog"); turn++)
        {
            AnswerTopDialog();
            watch.Play(0.5f);
        }
        Settle();
        Assert.Empty(watch.intrusions);
        // Here the order of opening counts too.
        Assert.Equal(["WelcomeBackDialogWithAd", "DailyLoginRewardDialog", "WeekendPromoDialog", "PlayerProfileFTUEDialog"], watch.opened);

        CallTheBoss();
        Tap("boss", "yes");
        Assert.True(new Monkeys.Hand(Play).GoHome());
        Settle();
        EnterFair();
        Close();
        // The values below must outlast a restart that was made at the fair.
        OpenAt(Clock.utcNow.AddHours(1));
        Assert.Equal((3, "Pepperpot7", true), (player.seasonIndex, player.playerProfileName, player.eventSummaryState.isUnpaid));
        Assert.Empty(errors);
    }
}
