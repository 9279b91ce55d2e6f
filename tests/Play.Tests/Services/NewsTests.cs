/*
 * Starts season 4 afresh, checks that the news opens by itself after the present and holds back
 * the end of the start-up, then comes back an hour later to find that it stays shut.
 */
namespace Gildenrow.Tests.Services;

public sealed class NewsTests : WholeGame
{
    [Fact]
    public void What_everybody_should_know_opens_once_by_itself()
    {
        PlayTo(season: 4);
        ComeBack(1);
        TakePresent();
        PlayUntil(() => Dialog<NewsDialog>() != null);
        Assert.True(UserData.current!.HasSeenNews(4));
        Assert.False(BaseGameController.instance.isStartUpSeqenceComplete);
        Dialog<NewsDialog>()!.Close();
        PlayUntil(IsOnTheStreet);
        Close();

        ComeBack(1);
        PlayUntil(IsOnTheStreet);
        Assert.Null(Dialog<NewsDialog>());
        Assert.DoesNotContain(NewsService.instance.news, news => news.fromSeason > 4);
    }
}
