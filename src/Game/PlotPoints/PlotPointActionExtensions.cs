namespace Gildenrow;

public static class PlotPointActionExtensions
{
    /// <summary>Every action, a group before what it holds.</summary>
    public static IEnumerable<PlotPointAction> GetFlatActionList(this IEnumerable<PlotPointAction> actions) =>
        actions.SelectMany(action => action is PlotPointGroupAction group ? group.subActions.GetFlatActionList().Prepend(group) : [action]);
}
