/*
 * Checks how SeasonService works out the active season, and whether it is the last, from the
 * season index and the list of permanent seasons.
 */
namespace Gildenrow.Tests;

public class SeasonTests : StreetTest
{
    /// <summary>
    /// A lone season at index 0 does not count as the last; index 1 does with two seasons and does
    /// not with three.
    /// </summary>
    [Theory]
    [InlineData(1, 0, false)]
    [InlineData(2, 1, true)]
    [InlineData(3, 1, false)]
    public void TheLastSeasonIsWhereThePlayerWaits(int seasons, int index, bool isLast)
    {
        DataManager.instance.allPermanentSeasonsData = [.. Enumerable.Repeat(season, seasons)];
        progress.seasonIndex = index;
        SeasonService.instance.UpdateActiveSeasonData();
        Assert.Equal(isLast, progress.isLastSeason);
    }

    [Fact]
    public void NewSeasonsLiftWhoeverWaitedToTheirStartingCash()
    {
        (progress.isLastSeason, Cash) = (true, 3);
        season.introPlotPointSequenceDataAssetReference.asset = DataAsset.Create<PlotPointSequenceData>("season-1-intro");
        // The list now goes on past the player, so the waiting ends: cash rises from 3 to 1000 and
        // the intro is owed.
        DataManager.instance.allPermanentSeasonsData = [season, season, season];
        SeasonService.instance.UpdateActiveSeasonData();
        Assert.Equal((1000.0, false, "season-1-intro"), (Cash, progress.isLastSeason, Assert.Single(progress.owedStories)));
    }

    [Fact]
    public void PastTheLastSeasonThereIsNone()
    {
        progress.seasonIndex = 1;
        SeasonService.instance.UpdateSeason();
        Assert.Null(SeasonService.instance.currentSeasonData);
    }
}
