/*
 * Stands between the game and a Mixer as the sound device: it notes the name of each clip that
 * starts and passes the calls on. Tests count the names or read the mixed samples. The device is
 * set before the street opens, so that sounds of the opening are noted too, and is taken away
 * again on disposal.
 */
using Gildenrow.Desktop;

namespace Gildenrow.Tests.Tools;

/// <summary>What a player hears while the game is played.</summary>
public sealed class HeardTests : WholeGame, ISoundDevice
{
    readonly Mixer _mixer = new();
    readonly List<string> _started = [];

    public HeardTests()
    {
        Sounds.device = this;
        OpenNewStreet();
    }

    public override void Dispose()
    {
        Sounds.device = null;
        base.Dispose();
    }

    void ISoundDevice.Start(Voice voice)
    {
        _started.Add(voice.clip!.name);
        _mixer.Start(voice);
    }

    void ISoundDevice.Stop(Voice voice) => _mixer.Stop(voice);

    void ISoundDevice.Pause(bool paused) => _mixer.Pause(paused);

    int Heard(string clip) => _started.Count(name => name == clip);

    [Fact]
    public void A_reached_goal_rings_once()
    {
        player.idleCurrency = 1e6;
        Play(1);
        Assert.Equal(0, Heard("goalCompleteStinger"));

        Owned("flower-stall").Purchase();
        Play(5);
        Assert.Equal(1, Heard("goalCompleteStinger"));

        // Opening the game with the goal still reached mustn't ring again, so the count stays at
        // 1.
        Close();
        OpenGame();
        PlayUntil(() => IsOnTheStreet() && Helper.OnScreen("settings").Any(Helper.CanBeTouched));
        Play(2);
        Assert.Equal(1, Heard("goalCompleteStinger"));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_film_is_heard_from_its_beginning_to_its_end(bool areEffectsOn)
    {
        player.sfxOn = areEffectsOn;
        WaitForFilm();
        // Forgets what the street played, so that the counts below belong to the film.
        _started.Clear();
        Play("tap video-ad\nwait-for VideoAdConfirmDialog\nwait 0.3\ntap watch\nwait-for FilmScreen");
        // Room for a tenth of a second, as much as each round of the loop plays.
        var (film, samples) = (Stage.FindFirst<FilmScreen>()!, new float[Mixer.Rate / 10 * Mixer.Channels]);
        var silence = 0;
        for (var tenth = 0; film.isAlive; tenth++)
        {
            Play(0.1f);
            _mixer.Sum(samples);
            // Counts quiet tenths in a row and starts again at a sound; the fifth, half a second
            // of silence, fails.
            silence = samples.Max(Math.Abs) < 0.001f ? silence + 1 : 0;
            Assert.True(silence < 5, $"After {tenth / 10f} seconds nothing is heard.");
        }
        Assert.Equal(1, Heard("introMusic"));
        Assert.True(Heard("voice2") + Heard("voice3") + Heard("voice4") + Heard("voice5") + Heard("voice6") + Heard("voice7") == 3);
    }
}
