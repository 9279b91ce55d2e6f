/*
 * Holds story milestones in a list that callers can change.
 */
namespace Gildenrow;

public sealed class PlotPointSortedList : DataAsset
{
    public List<PlotPointInfo> plotPointList = [];
}
