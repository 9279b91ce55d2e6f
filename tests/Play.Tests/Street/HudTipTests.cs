/*
 * Checks the tips that the profile and leaderboard tiles show when tapped, in a normal game and
 * without a server.
 */
namespace Gildenrow.Tests.Street;

public sealed class HudTipTests : WholeGame
{
    [Fact]
    public void The_second_of_two_dark_tiles_explains_itself_as_long_as_the_first()
    {
        PlayToFirstLesson();
        Play("tap profile\nwait 2\ntap leaderboard\nwait 2\nexpect tip-text You get a name in season 2\nwait 1\nwait-gone tip-text 0.1");
    }

    [Fact]
    public void Without_a_server_nobody_is_sent_to_choose_a_name()
    {
        PlayFirstStart(isNamed: false);
        UseNetwork(new NobodyThere());
        // The tester has to notice the lost connection before the tap, or another answer could
        // appear.
        PlayUntil(() => !ConnectionTester.isConnected, 90);
        UserDataService.instance.ResetOnAscension(1);
        Play("wait 1\ntap profile\nwait 0.5\nexpect tip-text To choose a name, you need a connection");
    }
}
