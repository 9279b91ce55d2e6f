namespace Gildenrow.Tests.Stories;

/// <summary>Plays actions over the live game, and knows how far they have come.</summary>
public sealed class TestLesson
{
    public TestLesson(params PlotPointAction[] actions)
    {
        List<PlotPointAction> steps = [.. actions, Do(() => isWhole = true)];
        PlotPointDialog.ShowOverlaySequence(Authored.Make<PlotPointSequenceData>("test", ("_actions", steps)), null, () => isOver = true);
    }

    public bool isOver { get; private set; }

    /// <summary>Its last action has been played.</summary>
    public bool isWhole { get; private set; }

    public static SceneObject? pointedAt => PlotPointDialog.floatingFinger?.Get<FloatingFinger>()?.parentContainer;

    /// <summary>The step that taps it. What is lifted no longer lies in its panel or dialog, so no path leads there.</summary>
    public static string TapOn(SceneObject thing)
    {
        var point = Helper.FreePoint(thing) ?? throw new InvalidOperationException($"No finger reaches {thing.name}.");
        return FormattableString.Invariant($"tap {point.X} {point.Y}");
    }

    public static PlotPointAction Do(Action deed) => new Deed(deed);

    /// <summary>An action with its fields. Assets stand for references to them.</summary>
    public static T Make<T>(params (string field, object? value)[] fields) where T : PlotPointAction, new()
    {
        var action = new T();
        foreach (var (name, value) in fields)
        {
            var field = AuthoredTypes.Field(typeof(T), name) ?? throw new MissingFieldException(typeof(T).Name, name);
            if (value is DataAsset)
                field.FieldType.GetProperty("asset")!.SetValue(field.GetValue(action), value);
            else
                field.SetValue(action, value);
        }
        return action;
    }

    public static T On<T>(string target, params (string field, object? value)[] fields) where T : LessonAction, new() =>
        Make<T>([("_target", target), .. fields]);

    public static IEnumerable<T> Shipped<T>() where T : DataAsset => Bundle.open.ToArray()
        .SelectMany(bundle => bundle.assetNames.Where(name => name.EndsWith(".asset")).Select(bundle.Load<T>)).OfType<T>();

    public static T Shipped<T>(string name) where T : DataAsset => Shipped<T>().First(asset => asset.name == name);

    sealed class Deed(Action deed) : PlotPointAction
    {
        public override void PreviewPerform(IPlotPointDelegate plotPoint) => deed();
    }
}
