namespace Gildenrow;

/// <summary>A scene of the story, or a lesson: actions that happen one after the other.</summary>
public sealed class PlotPointSequenceData : DataAsset
{
    LocalizableString _title = new(), _description = new();
    bool _useForegroundObjects = true, _isLesson = false;
    List<PlotPointAction> _actions = [];

    public string title => _title.GetLocalized();
    public string description => _description.GetLocalized();
    public bool useForegroundObjects => _useForegroundObjects;
    public IReadOnlyList<PlotPointAction> actions => _actions;

    /// <summary>Plays over the live game, where the player goes on meanwhile. The others are scenes.</summary>
    public bool isLesson => _isLesson;

    /// <summary>The lesson gives something away, so it isn't over before that was taken.</summary>
    public bool hasGift => _actions.Exists(static action => action is IGift);

    IEnumerable<Dialogue> lines => _actions.OfType<DialogueSet>().SelectMany(set => set.lines);

    /// <summary>Which line of the scene it is, counted from 1; -1 for one outside its sets.</summary>
    public int GetDialogActionIndex(Dialogue dialogAction)
    {
        var index = lines.ToList().IndexOf(dialogAction);
        return index < 0 ? -1 : index + 1;
    }

    public int GetTotalDialogActions() => lines.Count();

    protected override void OnLoaded()
    {
        foreach (var action in _actions.GetFlatActionList())
            action?.owningData = this;
    }
}
