namespace Gildenrow;

/// <summary>Named figures of every run: how long its seasons took, and when what happened. Times are seconds.</summary>
public sealed class Pacing
{
    const double Minute = 60, Hour = 3600, Day = 86400;

    readonly List<Dictionary<string, double>> _runs = [];

    // In the order in which they first came, each with whether it is a time.
    readonly OrderedDictionary<string, bool> _figures = [];

    /// <summary>A value a run; endless for a run that never got there.</summary>
    public IEnumerable<double> this[string figure] => _runs.Select(run => run.GetValueOrDefault(figure, double.PositiveInfinity));

    public double Median(string figure) => ReportBuilder.Median(this[figure]);

    public void BeginRun() => _runs.Add([]);

    /// <summary>Gives a figure its line in the table, also if no run gets there.</summary>
    public void ExpectTime(string figure) => _figures.TryAdd(figure, true);

    /// <summary>The first time noted in a run stays.</summary>
    public void NoteTime(string figure, TimeSpan time)
    {
        ExpectTime(figure);
        _runs[^1].TryAdd(figure, time.TotalSeconds);
    }

    public void NoteLongest(string figure, TimeSpan time)
    {
        ExpectTime(figure);
        _runs[^1][figure] = Math.Max(_runs[^1].GetValueOrDefault(figure), time.TotalSeconds);
    }

    public void Add(string figure, double amount)
    {
        _figures.TryAdd(figure, false);
        _runs[^1][figure] = _runs[^1].GetValueOrDefault(figure) + amount;
    }

    /// <summary>A table for people, a line a figure.</summary>
    public override string ToString() => string.Join(Environment.NewLine, _figures
        .Select(figure => Line(figure.Key, [.. new[] { Median(figure.Key), this[figure.Key].Min(), this[figure.Key].Max() }
            .Select(value => Written(value, isTime: figure.Value))]))
        .Prepend(Line("", ["median", "shortest", "longest"])));

    static string Line(string name, string[] cells) => name.PadRight(36) + string.Concat(cells.Select(static cell => cell.PadLeft(11)));

    static string Written(double value, bool isTime) => FormattableString.Invariant(value switch
    {
        double.PositiveInfinity => (FormattableString)$"never",
        _ when !isTime => $"{value:G3}",
        < 2 * Minute => $"{value:0} s",
        < 2 * Hour => $"{value / Minute:0.0} min",
        _ => $"{value / Day:0.00} d",
    });
}
