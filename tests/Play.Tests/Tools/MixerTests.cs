/*
 * Feeds clips through Sounds into a Mixer and examines the samples that come out. Two clocks run
 * apart here: Stage.Step moves the game's time and Hear draws sound from the mixer, and neither
 * moves the other. Tests use that to imitate long frames, a missing device and sounds that start
 * together. The mixer is the device from construction until Dispose.
 */
using System.IO;
using Gildenrow.Desktop;

namespace Gildenrow.Tests.Tools;

/// <summary>What reaches the loudspeakers, in buffers as a sound system asks for them.</summary>
public sealed class MixerTests : GameTest
{
    const int Buffer = 1024 * Mixer.Channels;

    readonly Mixer _mixer = new();

    public MixerTests() => Sounds.device = _mixer;

    public override void Dispose()
    {
        Sounds.device = null;
        base.Dispose();
    }

    static AudioClip Clip(string name, float seconds) =>
        new(seconds, File.ReadAllBytes(Path.Combine(Content.Folders.FindRoot(), "content/sounds", name + ".ogg"))) { name = name };

    /// <summary>
    /// The length is rounded down to whole buffers, so slightly less than the asked time may be
    /// heard.
    /// </summary>
    float[] Hear(float seconds)
    {
        var heard = new float[(int)(seconds * Mixer.Rate) * Mixer.Channels / Buffer * Buffer];
        for (var at = 0; at < heard.Length; at += Buffer)
            _mixer.Fill(heard.AsSpan(at, Buffer));
        return heard;
    }

    static float Peak(float[] samples) => samples.Max(Math.Abs);

    /// <summary>
    /// Compares each sample with the one a frame later in the same channel; a click shows as a
    /// large step.
    /// </summary>
    static float LargestStep(float[] samples) =>
        samples.Skip(Mixer.Channels).Zip(samples, static (next, sample) => Math.Abs(next - sample)).Max();

    [Fact]
    public void A_sound_is_heard_to_its_end_after_a_long_frame()
    {
        var laugh = Clip("mossbyTauntLaugh", 0.73f);
        Sounds.PlayEffect(laugh);
        var whole = Hear(1);
        // After a second the clip counts as new again and plays at full loudness, which the exact
        // comparison below needs.
        Stage.Step(1);
        var voice = Sounds.PlayEffect(laugh);
        var beginning = Hear(0.3f);

        // The game's time passes the end of the clip while only 0.3 seconds were heard. The voice
        // has ended for the game, but the mixer must still deliver the rest.
        Stage.Step(1);

        Assert.False(voice.isPlaying);
        var again = beginning.Concat(Hear(1)).Take(whole.Length);
        Assert.Equal(whole.AsEnumerable(), again);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_looks_elsewhere_hears_nothing_but_a_notice(bool isMinimised)
    {
        Sounds.PlayMusic(Clip("bossMusic", 46.8f));
        Hear(1);
        Machine.hasFocus = false;
        _mixer.Pause(isMinimised);
        // This second lets the music die away; only the next one has to be silent.
        Hear(1);
        Assert.Equal((false, 0), (_mixer.isHeard, Peak(Hear(1))));

        Sounds.PlayCall(Clip("mossbyTauntLaugh", 0.73f), 1);
        Assert.True(_mixer.isHeard);
        Assert.NotEqual(0, Peak(Hear(1)));
        Assert.False(_mixer.isHeard);

        Machine.hasFocus = true;
        _mixer.Pause(false);
        Assert.True(_mixer.isHeard);
        Hear(1);
        Assert.NotEqual(0, Peak(Hear(1)));

        Sounds.music!.volume = 0;
        Assert.False(_mixer.isHeard);
    }

    [Fact]
    public void Whatever_starts_or_stops_in_its_middle_makes_no_click()
    {
        // Starting at 3.3 seconds enters the music in its middle, where a start without a fade
        // could be heard as a click.
        var harbour = Sounds.PlayEffect(Clip("bossMusic", 46.8f), loop: true, position: 3.3f);
        var beginning = Hear(3);
        var playing = Hear(1);

        harbour.Stop();
        var ending = Hear(1);

        Assert.True(Peak(ending) > 0.1f);
        // The fade after Stop must fit into the first buffer; from the second on there is silence.
        Assert.Equal(0, Peak(ending[Buffer..]));
        // The parts are joined before measuring, so that the seam between them is measured too.
        Assert.True(LargestStep([.. beginning, .. playing]) < 1.5f * LargestStep(playing));
        Assert.True(LargestStep([.. playing, .. ending]) < 1.5f * LargestStep(playing));
    }

    [Fact]
    public void What_ended_while_there_was_no_device_is_not_heard_afterwards()
    {
        Sounds.PlayEffect(Clip("mossbyTauntLaugh", 0.73f));
        Stage.Step(1);
        // The clip is over before a single buffer was asked for. Without this call its sound would
        // still be waiting, as after a long frame.
        _mixer.DropEnded();
        Assert.Equal(0, Peak(Hear(1)));
    }

    [Fact]
    public void Any_number_of_sounds_fits()
    {
        foreach (var hit in new[] { "bossFightHit1", "bossFightHit2", "bossFightHit3", "bossFightHit4", "bossFightHit5" })
            Sounds.PlayEffect(Clip(hit, 0.3f));
        var samples = Hear(0.3f);
        // Five hits at once must stay loud and yet below 1, where samples would be cut off.
        Assert.InRange(Peak(samples), 0.8f, 0.9999f);
    }

    [Fact]
    public void Two_that_ask_for_the_same_sound_get_it_once_and_a_quick_row_gets_softer()
    {
        var clip = Clip("closeMenu", 0.49f);
        Sounds.PlayEffect(clip);
        var once = Hear(0.5f);
        Stage.Step(1);

        // The second request comes 0.05 seconds later and adds nothing. The one 0.2 seconds after
        // that does play, at 1 / √2 or about 0.71 of the first peak.
        Sounds.PlayEffect(clip);
        Stage.Step(0.05f);
        Sounds.PlayEffect(clip);
        Assert.Equal(once, Hear(0.5f));

        Stage.Step(0.2f);
        Sounds.PlayEffect(clip);
        Assert.Equal(Peak(once) / MathF.Sqrt(2), Peak(Hear(0.5f)), 0.001f);
    }
}
