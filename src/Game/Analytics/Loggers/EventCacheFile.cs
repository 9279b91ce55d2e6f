using System.IO;
using System.Text.Json;
using Worker = System.Threading.Tasks.Task;

namespace Gildenrow;

/// <summary>Keeps the waiting records over a restart, a line of JSON each. Reads and writes beside the game, one job at a time.</summary>
sealed class EventCacheFile
{
    readonly string _path;
    readonly List<CachedEvent> _eventsCurrentlySaving = [];
    List<CachedEvent> _newlyLoadedEvents = [];
    Worker _work;

    public EventCacheFile(string path)
    {
        _path = path;
        var held = Stage.HoldClock();
        _work = Worker.Run(() =>
        {
            using (held)
                LoadProcess();
        });
    }

    /// <summary>While it is true, both lists belong to the worker.</summary>
    public bool isBusy => !_work.IsCompleted;

    /// <summary>For a file that isn't busy: logs what went wrong, and hands over once what was loaded.</summary>
    public void TakeResults(List<CachedEvent> cache)
    {
        if (_work.Exception is { } failure)
            Debug.LogException(failure.GetBaseException());
        _work = Worker.CompletedTask;
        _eventsCurrentlySaving.Clear();
        if (_newlyLoadedEvents.Count == 0)
            return;
        cache.InsertRange(0, _newlyLoadedEvents);
        _newlyLoadedEvents = [];
    }

    /// <summary>For a file that isn't busy.</summary>
    public void Save(List<CachedEvent> cache)
    {
        _eventsCurrentlySaving.AddRange(cache);
        _work = Worker.Run(SaveProcess);
    }

    public void Wait() => Worker.WaitAny(_work);

    public void Delete()
    {
        Wait();
        _work = Worker.Run(() => File.Delete(_path));
        Wait();
        TakeResults([]);
    }

    // A damaged line costs its own record only.
    void LoadProcess()
    {
        if (!File.Exists(_path))
            return;
        var lines = File.ReadLines(_path).ToLookup(IsRecord);
        _newlyLoadedEvents = [.. lines[true].Select(static line => new CachedEvent(line))];
        if (lines.Contains(false))
            throw new InvalidDataException($"{lines[false].Count()} lines of {Path.GetFileName(_path)} are no records and are left out.");
    }

    void SaveProcess() => SafeFile.Write(_path, stream =>
    {
        using var writer = new StreamWriter(stream, bufferSize: 16 * 1024, leaveOpen: true);
        foreach (var record in _eventsCurrentlySaving)
            writer.WriteLine(record.line);
    });

    static bool IsRecord(string line)
    {
        try
        {
            using var json = JsonDocument.Parse(line);
            return json.RootElement.ValueKind == JsonValueKind.Object;
        }
        catch (JsonException)
        {
            return false;
        }
    }
}
