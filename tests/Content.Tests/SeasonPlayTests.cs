namespace Gildenrow.Tests;

/// <summary>The first season as shipped, played by a simple rule on a fast clock.</summary>
public sealed class SeasonPlayTests : ShippedContentTest
{
    [Fact]
    public void The_first_season_is_won_within_the_hour()
    {
        var game = new BareGame(clock);
        var news = new List<string>();
        var player = new GreedyPlayer(news.Add);
        var user = UserData.current!;
        var minutes = 0.0;
        for (; !player.hasWonSeason && minutes < 60; minutes += 2 / 60.0)
        {
            game.Play(2);
            player.Tap();
            Assert.True(double.IsFinite(user.idleCurrency) && user.idleCurrency >= 0);
        }

        Assert.InRange(minutes, 20, 59);
        Assert.Empty(errors);
        Assert.Equal(7, news.Distinct().Count());
        Assert.All(user.businesses!.Where(business => business.isBuilt), business => Assert.True(business.hasAutoCollect));
        Assert.InRange(user.lifeTimeCashEarned, 1e6, 1e10);

        var cash = user.idleCurrency;
        game.Leave(8 * 3600);
        Assert.Equal(cash + user.cashPerSecond * 8 * 3600, user.idleCurrency, user.cashPerSecond * 60);

        player.StartNextSeason();
        Assert.Equal((1, 10.0, 0.0), (user.seasonIndex, user.idleCurrency, user.cashPerSecond));
    }

    public override void Dispose()
    {
        ResetQueue.RunResetSteps();
        base.Dispose();
    }
}
