/*
 * Builds a large save in memory and times the stages of writing it. Play fills the progress once,
 * takes its picture, and prints that to get the text for the comparison. The benchmarks for
 * printing and signing work on this stored picture, so they don't include the cost of taking it.
 */
using System.Text.Json;
using BenchmarkDotNet.Attributes;
using Quenmark.Core;

namespace Gildenrow.Bench;

/// <summary>
/// Saving a late game: a hundred owned things, cards of each, twenty seasons of goals, a long list of finished trades.
/// The picture is taken on the main thread, which has 3 ms for it; printing and signing happen beside.
/// </summary>
[MemoryDiagnoser]
[InProcess]
public class SaveBenchmark
{
    readonly GSObject _progress = new();
    JsonData _picture = null!;
    JsonElement _sameText;

    [GlobalSetup]
    public void Play()
    {
        // These lists hold 400 objects together; the 500 finished trades below are plain strings.
        foreach (var (list, count) in
            new[] { ("businesses", 40), ("characters", 30), ("repeaters", 5), ("costumes", 25), ("cards", 100), ("goals", 200) })
        {
            for (var i = 0; i < count; i++)
                _progress.AddItemToListProperty(Owned(list, i), list);
        }
        _progress.SetListProperty(Enumerable.Range(0, 500).Select(i => (object?)$"trade-{i}").ToList(), "completedTrades");
        _picture = TakePicture();
        // Print reads _picture, so the picture must be taken first. The document is not disposed
        // of, because the element kept here still reads from it.
        _sameText = JsonDocument.Parse(Print()).RootElement;
    }

    static GSObject Owned(string kind, int number)
    {
        var owned = new GSObject();
        owned.SetProperty($"{kind}-{number}", "dataName");
        owned.SetProperty(number * 7, "level");
        owned.SetProperty(true, "purchased");
        owned.SetProperty(true, "isBuilt");
        owned.SetProperty(true, "hasAutoCollect");
        // Amounts grow into large fractional numbers: the first is 0, number 39 has about 4.8e16.
        owned.SetProperty(number * 1234.5678e12, "amount");
        owned.SetProperty(new DateTime(2026, 3, 2).AddSeconds(number), "productionStartingTime");
        owned.SetListProperty(new List<object?> { $"{number}-10", $"{number}-25", $"{number}-50" }, "unlockedBreakpointIDs");
        return owned;
    }

    [Benchmark(Description = "Main thread: the picture")]
    public JsonData TakePicture()
    {
        // Each object prepares itself before the progress is serialized, and that work counts as
        // main-thread time too.
        _progress.GetAllGSObjects().ForEach(item => item.BeforeSave());
        return new JSONParser().RootSerialize(_progress);
    }

    [Benchmark(Description = "Worker: printing")]
    public string Print() => SaveText.Print(_picture);

    [Benchmark(Description = "Worker: what gets signed")]
    public string Sign() => SaveSigner.CanonicalText(_picture);

    [Benchmark(Baseline = true, Description = "System.Text.Json writing the same text")]
    public string SystemTextJson() => JsonSerializer.Serialize(_sameText);
}
