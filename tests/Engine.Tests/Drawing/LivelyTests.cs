/*
 * Checks what happens to objects by themselves as the stage is stepped: messages about coming into
 * view and leaving it, wheels that turn, and particle bursts that end. No painter is involved, so
 * a step alone has to find out what is seen. Objects are put beyond the screen's width of 1080 to
 * be out of sight.
 */
using System.Collections.Generic;
using Gildenrow.Engine;
using SkiaSharp;
using Xunit;

namespace Gildenrow.Tests;

public sealed class LivelyTests : DrawingTest
{
    sealed class Watcher : Component
    {
        public readonly List<bool> seen = [];
        protected override void OnBecameVisible() => seen.Add(true);
        protected override void OnBecameInvisible() => seen.Add(false);
    }

    [Fact]
    public void ObjectsHearWhenTheyComeAndGo()
    {
        var thing = Put(Screen.CreateRoot("screen"), "thing", 2000, 0, 100, 100);
        var watcher = thing.Add<Watcher>();
        Stage.Step(0);
        // An object that starts out of sight hears nothing, not even that it is invisible.
        Assert.Empty(watcher.seen);
        thing.placement.position = new(500, -500);
        Stage.Step(0);
        thing.SetActive(false);
        Stage.Step(0);
        thing.SetActive(true);
        Stage.Step(0);
        // Moving in, being switched off and being switched on again give one message each.
        Assert.Equal([true, false, true], watcher.seen);
    }

    [Fact]
    public void WheelsTurnOnlyWhereTheyAreSeen()
    {
        var root = Screen.CreateRoot("screen");
        // The layer has no pieces to draw; the test needs just its rotation.
        var layers = new[] { new PictureLayer("wheel-left", -1, SKMatrix.CreateTranslation(5, 5)) };
        Image Cart(float x)
        {
            var cart = Put(root, "cart", x, 0, 100, 100);
            var image = cart.Add<Image>(i => i.sprite = new Sprite(new LayeredPicture(10, 10, layers, [])));
            cart.Add<Lively>();
            return image;
        }
        var (seen, hidden) = (Cart(0), Cart(3000));
        // Two seconds in all, time enough for the visible wheel to turn.
        for (var i = 0; i < 60; i++)
            Stage.Step(1f / 30);
        Assert.NotEqual(0, seen.Layer("wheel-left")!.rotation);
        Assert.Equal(0, hidden.Layer("wheel-left")!.rotation);
    }

    [Fact]
    public void BurstEndsByItselfAndLeavesTheGamesChanceAlone()
    {
        Chance.Seed(5);
        var first = Chance.Below(1_000_000);
        // Seeding again brings back the same row of numbers. If the burst drew from Chance for its
        // particles, the number taken after it would no longer be the first one.
        Chance.Seed(5);
        var burst = Put(Screen.CreateRoot("screen"), "burst", 500, 500, 10, 10).Add<ParticleBurst>(b => b.sprite = TwoSquares());
        burst.Play();
        Stage.Step(0.1f);
        Assert.True(burst.isPlaying);
        Assert.True(Stage.StepUntil(() => !burst.isPlaying, 2));
        Assert.Equal(first, Chance.Below(1_000_000));
    }
}
