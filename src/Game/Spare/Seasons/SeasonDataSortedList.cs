/*
 * Hands out its own list of seasons, not a copy.
 */
namespace Gildenrow;

public class SeasonDataSortedList : DataAsset
{
    List<SeasonData> _seasonData = [];

    public List<SeasonData> SeasonData => _seasonData;
}
