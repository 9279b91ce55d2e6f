namespace Gildenrow.Tests.Street;

public sealed class HudTipTests : WholeGame
{
    [Fact]
    public void The_second_of_two_dark_tiles_explains_itself_as_long_as_the_first()
    {
        PlayToFirstLesson();
        Play("tap profile\nwait 2\ntap leaderboard\nwait 2\nexpect tip-text You get a name in season 2\nwait 1\nwait-gone tip-text 0.1");
    }
}
