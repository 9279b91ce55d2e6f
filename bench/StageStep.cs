using System.Numerics;
using BenchmarkDotNet.Attributes;

namespace Gildenrow.Bench;

/// <summary>
/// A frame of 2,000 objects without drawing. It has to stay below 0.2 ms, and one in which nothing changes must leave no garbage.
/// </summary>
[MemoryDiagnoser]
public class StageStep
{
    const int Objects = 2000, Moving = 100;

    sealed class Resident : Component
    {
        public float age;
        protected override void OnFrame() => age += FrameTime.delta;
    }

    readonly Placement[] _movers = new Placement[Moving];
    float _x;

    [GlobalSetup]
    public void Build()
    {
        Stage.Clear();
        MainThread.Claim();
        var root = Screen.CreateRoot("street");
        for (var i = 0; i < Objects; i++)
        {
            // Ten to a house, as deep as in the game.
            var made = new SceneObject("resident", i % 10 == 0 ? root : root.children[^1]);
            made.Add<Box>();
            made.Add<Resident>();
            if (i % (Objects / Moving) == 0)
                _movers[i / (Objects / Moving)] = made.placement;
        }
        Stage.Step(0);
    }

    [GlobalCleanup]
    public void Clear() => Stage.Clear();

    [Benchmark(Baseline = true)]
    public void AtRest() => Stage.Step(1f / 60);

    [Benchmark]
    public void HundredMoving()
    {
        _x += 1;
        foreach (var place in _movers)
            place.position = new Vector2(_x, 0);
        Stage.Step(1f / 60);
    }
}
