using System.IO;

namespace Gildenrow;

// The summary: a row for the end of each run, then the mean and the median of every column.
public sealed partial class ReportBuilder
{
    // How season, goal, cash, liquor and daze coins are written; the holdings after them are whole numbers.
    static readonly string[] MeanFormats = ["F1", "F1", "E3", "F0", "F0"], MedianFormats = ["F0", "F0", "E3", "F0", "F0"];

    readonly List<double[]> _publishedRuns = [];
    StreamWriter? _compiledDataFile;

    public void InitializeDataHeader() =>
        _compiledDataFile = Open("HighLevelReport.csv", "Run#,Season,Goal ID,Cash,Liquor,Daze Coins,Cash Crate Price");

    public void ApplyRunToDataFile()
    {
        _row.Clear().Append(Invariant, $"Run{_currRun},{user.seasonIndex + 1},{user.goal + 1},");
        AppendState();
        _publishedRuns.Add([user.seasonIndex + 1, user.goal + 1, user.idleCurrency, user.softCurrency, user.dazeVodaz, .. _holdings]);
        _compiledDataFile?.WriteLine(_row);
        if (_logToConsole)
            Log.Info(_row.ToString());
    }

    public void EndReport()
    {
        if (_compiledDataFile is not { } summary)
            return;
        if (_publishedRuns.Count > 0)
        {
            summary.WriteLine();
            summary.WriteLine(StatisticRow("Mean", MeanFormats, Enumerable.Average));
            summary.Write(StatisticRow("Median", MedianFormats, Median));
        }
        summary.Dispose();
        _compiledDataFile = null;
    }

    /// <summary>Of an even count, the upper of the two in the middle.</summary>
    public static double Median(IEnumerable<double> values)
    {
        var sorted = values.Order().ToArray();
        return sorted[sorted.Length / 2];
    }

    string StatisticRow(string label, string[] formats, Func<IEnumerable<double>, double> statistic)
    {
        var fields = Enumerable.Range(0, _publishedRuns[0].Length).Select(column =>
            statistic(_publishedRuns.Select(run => run[column])).ToString(formats.ElementAtOrDefault(column) ?? "F0", Invariant)).ToList();
        fields.Insert(formats.Length, "?");
        return label + "," + string.Join(',', fields);
    }
}
