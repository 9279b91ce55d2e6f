/*
 * Checks the movement routines of Auto, the easing curves and the authored EngineTween by sampling
 * values as stage time is stepped. Play runs a routine on a separate object and records the X
 * position of _thing once per frame, so the expected lists show both the path and the number of
 * frames. Two easing sets appear: Ease.FromType with EaseType, and the Quenmark.Core.Ease enum
 * used by TweenEquations and EngineTween, which is written in full to keep them apart.
 */
using System.Numerics;

namespace Gildenrow.Tests.Core;

public sealed class TweenTests : GameTest
{
    readonly SceneObject _thing;

    public TweenTests() => _thing = new SceneObject("Thing");

    List<float> Play(IEnumerator routine)
    {
        var seen = new List<float>();
        // A routine runs up to its first yield as soon as it is started and counts the current
        // frame. This step makes that frame a quarter second long, so the first sample already
        // shows movement.
        Stage.Step(0.25f);
        var handle = new SceneObject("Player").Add<KeepAcrossScenes>().StartRoutine(routine);
        seen.Add(_thing.placement.localPosition.X);
        while (handle.isRunning)
        {
            Stage.Step(0.25f);
            seen.Add(_thing.placement.localPosition.X);
        }
        return seen;
    }

    [Fact]
    public void The_last_step_sets_the_target_itself()
    {
        // Quarter seconds of a one second move give 25, 50, 75 and 100; the fifth sample comes
        // from the frame in which the routine ends. With no duration it ends within the start
        // itself, leaving one sample.
        Assert.Equal([25, 50, 75, 100, 100], Play(Auto.MoveTo(_thing.placement, new Vector2(100, 0), 1)));
        Assert.Equal([7], Play(Auto.MoveTo(_thing.placement, new Vector2(7, 0), 0)));
    }

    [Fact]
    public void Shaking_counts_the_frame_in_which_it_begins()
    {
        Assert.Equal([0, 0, 0, 0, 0], Play(Auto.Shake(_thing.placement, 0, 1)));
        // This frame is longer than the whole shake. The first MoveNext counts it in full, so the
        // second ends the routine and must leave the object back at zero.
        Stage.Step(2);
        var shake = Auto.Shake(_thing.placement, 5, 1);
        Assert.True(shake.MoveNext());
        Assert.False(shake.MoveNext());
        Assert.Equal(Vector2.Zero, _thing.placement.localPosition);
    }

    [Fact]
    public void Positions_overshoot_and_rotations_do_not()
    {
        // BackIn dips below zero at first. A position follows it, here to the left of the start,
        // while a rotation stays at 0 until the curve turns positive.
        Assert.True(Play(Auto.MoveTo(_thing.placement, new Vector2(100, 0), 1, EaseType.BackIn))[0] < 0);
        var turn = Auto.RotateTo(_thing.placement, 90, 1, EaseType.BackIn);
        turn.MoveNext();
        Assert.Equal(0, _thing.placement.rotation);
    }

    [Fact]
    public void Moving_from_somewhere_jumps_there_at_the_call()
    {
        // An ordinary iterator would do nothing until first advanced. Here the jump to 40 happens
        // in the call, and the returned routine only moves back to 0.
        var routine = Auto.MoveFrom(_thing.placement, new Vector2(40, 0), 0.5f);
        Assert.Equal(40, _thing.placement.localPosition.X);
        Assert.Equal(0, Play(routine)[^1]);
    }

    /// <summary>
    /// Some values by hand: QuadOut at 0.5 is 1 - 0.25 = 0.75, and CubeInOut at 0.25 is 4 × 0.25³ =
    /// 0.0625. ExpoIn starts at 2 to the power of -10, not at zero, while ExpoOut starts at exactly
    /// zero. Numbers outside the enum fall back to linear.
    /// </summary>
    [Theory]
    [InlineData(EaseType.Linear, 0.25f, 0.25f)]
    [InlineData(EaseType.QuadOut, 0.5f, 0.75f)]
    [InlineData(EaseType.CubeInOut, 0.25f, 0.0625f)]
    [InlineData(EaseType.ExpoIn, 0, 0.0009765625f)]
    [InlineData(EaseType.ExpoOut, 0, 0)]
    [InlineData(EaseType.ExpoInOut, 0.5f, 0.5f)]
    [InlineData(EaseType.SineInOut, 0.5f, 0.5f)]
    [InlineData(EaseType.ElasticOut, 0.075f, 1)]
    [InlineData((EaseType)19, 0.3f, 0.3f)]
    [InlineData((EaseType)(-1), 0.3f, 0.3f)]
    public void Curves(EaseType type, float t, float expected) => Assert.Equal(expected, Ease.FromType(type).Evaluate(t), 5);

    [Fact]
    public void Loops_and_waves_follow_the_games_time()
    {
        // The last argument shifts the start by a share of the period: 0.5 of a loop from 0 to 10
        // gives 5. A wave begins in the middle and peaks after a quarter period, here one second.
        Assert.Equal((0, 5), (Auto.Loop(2, 0, 10), Auto.Loop(2, 0, 10, 0.5f)));
        Assert.Equal(5, Auto.Wave(4, 0, 10), 4);
        Stage.Step(1);
        Assert.Equal((5, 10), (Auto.Loop(2, 0, 10), Auto.Wave(4, 0, 10)));
        // Angles take the short way across the full circle, so 350 to 10 runs on to 370, with 360
        // as its middle.
        Assert.Equal((360, 370), (Auto.LoopRotation(2, 350, 10), Auto.WaveRotation(4, 350, 10)));
    }

    [Fact]
    public void Every_equation_leads_from_its_begin_to_its_end()
    {
        for (var i = 0; i < TweenEquations.methods.Length; i++)
        {
            // The third argument is the change, not the end value: 3 + 10 = 13 once the time
            // reaches the duration of 2. The tolerance is needed because some curves only come
            // close to their ends.
            Assert.Equal(3, TweenEquations.ChangeFloat(0, 3, 10, 2, (Quenmark.Core.Ease)i), 0.011f);
            Assert.Equal(13, TweenEquations.ChangeFloat(2, 3, 10, 2, (Quenmark.Core.Ease)i), 0.011f);
        }
        Assert.Equal(41, TweenEquations.methods.Length);
    }

    [Fact]
    public void An_authored_movement_ends_exactly_and_may_start_again()
    {
        _thing.Add<EngineTween>(tween =>
        {
            tween.loopArray = true;
            tween.positions = [new TweenPositionObject
            {
                totalTime = 1,
                ease = Quenmark.Core.Ease.EaseInCirc,
                tweenValue = new Vector2(8, 0)
            }];
            tween.alphas = [new TweenAlphaObject { totalTime = 2, tweenValue = 0 }];
        });
        var positions = new List<float>();
        for (var i = 0; i < 5; i++)
        {
            // Frames of 0.7 seconds step past the one second length. A circular ease takes the
            // root of 1 - t², which is NaN once t exceeds 1, so the time has to be held at the
            // end.
            Stage.Step(0.7f);
            positions.Add(_thing.placement.worldPosition.X);
        }
        Assert.Equal(8, positions[2]);
        Assert.DoesNotContain(positions, float.IsNaN);
    }
}
