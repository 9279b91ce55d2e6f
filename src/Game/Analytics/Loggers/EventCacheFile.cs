using System.IO;
using System.Text.Json;
using Worker = System.Threading.Tasks.Task;

namespace Gildenrow;

/// <summary>Keeps the waiting records over a restart, a line of JSON each. Reads and writes beside the game, one job at a time.</summary>
sealed class EventCacheFile
{
    const byte LineEnd = (byte)'\n';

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

    /// <summary>True while a load or save runs; only the worker may touch the two lists then.</summary>
    public bool isBusy => !_work.IsCompleted;

    /// <summary>Logs the last job's failure and moves loaded records into the cache. Call only while not busy.</summary>
    public void TakeResults(List<CachedEvent> cache)
    {
        if (_work.Exception is { } failure)
            Log.Exception(failure.GetBaseException());
        _work = Worker.CompletedTask;
        _eventsCurrentlySaving.Clear();
        if (_newlyLoadedEvents.Count == 0)
            return;
        cache.InsertRange(0, _newlyLoadedEvents);
        _newlyLoadedEvents = [];
    }

    /// <summary>Starts writing the cache. Call only while not busy.</summary>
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

    // The records point into one array: a hundred thousand texts would make the garbage collector halt the game for several frames.
    // A damaged line costs its own record only.
    void LoadProcess()
    {
        if (!File.Exists(_path))
            return;
        ReadOnlyMemory<byte> content = File.ReadAllBytes(_path);
        var damaged = 0;
        foreach (var range in content.Span.Split(LineEnd))
        {
            var line = content[range];
            if (IsRecord(line.Span))
                _newlyLoadedEvents.Add(new(line));
            else if (!line.IsEmpty)
                damaged++;
        }
        if (damaged > 0)
            throw new InvalidDataException($"{damaged} lines of {Path.GetFileName(_path)} are no records and are left out.");
    }

    void SaveProcess() => SafeFile.Write(_path, stream =>
    {
        foreach (var record in _eventsCurrentlySaving)
        {
            stream.Write(record.line.Span);
            stream.WriteByte(LineEnd);
        }
    });

    static bool IsRecord(ReadOnlySpan<byte> line)
    {
        if (line is not [(byte)'{', ..])
            return false;
        try
        {
            var reader = new Utf8JsonReader(line);
            return reader.Read() && reader.TrySkip() && !reader.Read();
        }
        catch (JsonException)
        {
            return false;
        }
    }
}
