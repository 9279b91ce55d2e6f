using System.IO;
using Gildenrow;

namespace Quenmark.Core;

/// <summary>Keeps crash reports on the player's own machine: the last trail and what failed, as text files.</summary>
public sealed class LocalCrashReporter : ICrashReporter
{
    readonly Queue<string> _breadcrumbs = [];
    int _maxBreadcrumbs;
    int _maxReports;
    string _user = "";

    public event Action<CrashReport>? onError;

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
        var folder = Directory.CreateDirectory(Path.Combine(Machine.dataFolder, "Reports"));
        var report = new CrashReport(exception);
        onError?.Invoke(report);
        List<string> lines =
            [exception.ToString(), "", "User: " + _user, .. report.metadata.Select(static it => it.Key + ":" + Describe(it.Value)), ""];
        var name = Clock.utcNow.ToString("yyyyMMdd-HHmmss-fffffff", System.Globalization.CultureInfo.InvariantCulture);
        lock (_breadcrumbs)
            lines.AddRange(_breadcrumbs);
        // Two errors in one frame have the same time stamp, and so the same file name.
        while (File.Exists(Path.Combine(folder.FullName, name + ".txt")))
            name += "_";
        File.WriteAllLines(Path.Combine(folder.FullName, name + ".txt"), lines);
        foreach (var old in folder.GetFiles("*.txt")
            .OrderByDescending(file => file.Name, StringComparer.Ordinal).Skip(Math.Max(1, _maxReports)))
            old.Delete();
    }

    static string Describe(IReadOnlyDictionary<string, object>? metadata) =>
        metadata == null ? "" : string.Concat(metadata.Select(entry => $" {entry.Key}={entry.Value}"));
}
