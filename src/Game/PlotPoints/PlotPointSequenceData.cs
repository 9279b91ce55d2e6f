namespace Gildenrow;

/// <summary>A scene of the story, or a lesson: actions that happen one after the other.</summary>
public sealed class PlotPointSequenceData : DataAsset
{
    LocalizableString _title = new(), _description = new();
    bool _useForegroundObjects = true;
    List<PlotPointAction> _actions = [];

    public string title => _title.GetLocalized();
    public string description => _description.GetLocalized();
    public bool useForegroundObjects => _useForegroundObjects;
    public IReadOnlyList<PlotPointAction> actions => _actions;

    IEnumerable<Dialogue> lines => _actions.OfType<DialogueSet>().SelectMany(set => set.lines);

    /// <summary>Which line of the scene it is, counted from 1; -1 for one outside its sets.</summary>
    public int GetDialogActionIndex(Dialogue dialogAction)
    {
        var index = lines.ToList().IndexOf(dialogAction);
        return index < 0 ? -1 : index + 1;
    }

    public int GetTotalDialogActions() => lines.Count();
}

public sealed class PlotPointAssetReferenceDataList : AssetReferenceDataList<AssetReferencePlotPointSequenceData, PlotPointSequenceData>;

/// <summary>One step of a sequence. It is played again and again: what a run needs to remember lives in its routine.</summary>
public abstract class PlotPointAction : DataAsset
{
    public virtual IEnumerator Perform(IPlotPointDelegate plotPoint)
    {
        PreviewPerform(plotPoint);
        CompletePreviewPerform(plotPoint);
        yield break;
    }

    /// <summary>What happens at once.</summary>
    public virtual void PreviewPerform(IPlotPointDelegate plotPoint) { }

    /// <summary>Clears what that leaves on the stage.</summary>
    public virtual void CompletePreviewPerform(IPlotPointDelegate plotPoint) { }
}

/// <summary>Steps that belong together. No frame passes between two of them unless one waits.</summary>
public abstract class PlotPointGroupAction : PlotPointAction
{
    public abstract IEnumerable<PlotPointAction> subActions { get; }

    public override IEnumerator Perform(IPlotPointDelegate plotPoint)
    {
        foreach (var action in subActions)
            yield return action.Perform(plotPoint);
    }
}

public static class PlotPointActionExtensions
{
    /// <summary>Every action, a group before what it holds.</summary>
    public static IEnumerable<PlotPointAction> GetFlatActionList(this IEnumerable<PlotPointAction> actions) =>
        actions.SelectMany(action => action is PlotPointGroupAction group ? group.subActions.GetFlatActionList().Prepend(group) : [action]);
}
