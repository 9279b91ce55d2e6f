using System.IO;
using System.Text.RegularExpressions;
using System.Threading.Tasks;
using Worker = System.Threading.Tasks.Task;

namespace Quenmark.Core;

/// <summary>Keeps crash reports on the player's own machine: the last trail and what failed, as text files.</summary>
public sealed partial class LocalCrashReporter : ICrashReporter
{
    readonly Queue<string> _breadcrumbs = [];
    int _maxBreadcrumbs;
    int _maxReports;
    string _user = "";
    Worker _writing = Worker.CompletedTask;

    public event Action<CrashReport>? onError;

    /// <summary>Tells a report from the player's own texts.</summary>
    [GeneratedRegex(@"^\d{8}-\d{6}-\d{7}_*\.txt\z")]
    public static partial Regex FileName();

    public void Start(BugSnagSettings settings)
    {
        _maxBreadcrumbs = settings.MaximumBreadcrumbs;
        _maxReports = settings.MaxPersistedEvents;
    }

    public void MarkLaunchCompleted() => LeaveBreadcrumb("launch completed", null, "state");

    public void SetUser(string id, string email, string name) => _user = $"{id} {name}".Trim();

    public void LeaveBreadcrumb(string text, IReadOnlyDictionary<string, object>? metadata, string type)
    {
        lock (_breadcrumbs)
        {
            _breadcrumbs.Enqueue($"{TimeFormatter.GetUtcDateTimeString()} [{type}] {text}{Describe(metadata)}");
            while (_breadcrumbs.Count > _maxBreadcrumbs)
                _breadcrumbs.Dequeue();
        }
    }

    public void Notify(Exception exception)
    {
        var report = new CrashReport(exception);
        onError?.Invoke(report);
        List<string> lines =
            [exception.ToString(), "", "User: " + _user, .. report.metadata.Select(static it => it.Key + ":" + Describe(it.Value)), ""];
        var name = Clock.utcNow.ToString("yyyyMMdd-HHmmss-fffffff", System.Globalization.CultureInfo.InvariantCulture);
        lock (_breadcrumbs)
            lines.AddRange(_breadcrumbs);
        var folder = Path.Combine(Machine.dataFolder, "Reports");
        // The failing thread may be the one that draws: it doesn't wait for the disk.
        lock (_breadcrumbs)
            _writing = _writing.ContinueWith(_ => Keep(folder, name, lines), TaskScheduler.Default);
    }

    public void Finish() => _writing.Wait();

    void Keep(string path, string name, List<string> lines)
    {
        try
        {
            var folder = Directory.CreateDirectory(path);
            // Two errors in one frame have the same time stamp, and so the same file name.
            while (File.Exists(Path.Combine(path, name + ".txt")))
                name += "_";
            // First, as a full disk leaves an empty file of every report.
            foreach (var old in folder.GetFiles().Where(static file => FileName().IsMatch(file.Name))
                .OrderByDescending(file => file.Name, StringComparer.Ordinal).Skip(Math.Max(0, _maxReports - 1)))
                old.Delete();
            File.WriteAllLines(Path.Combine(path, name + ".txt"), lines);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Warning("An error can't be reported: " + failure.Message);
        }
    }

    static string Describe(IReadOnlyDictionary<string, object>? metadata) =>
        metadata == null ? "" : string.Concat(metadata.Select(entry => $" {entry.Key}={entry.Value}"));
}
