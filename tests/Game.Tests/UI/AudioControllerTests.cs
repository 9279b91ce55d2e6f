/*
 * Follows the volume of the background music through the player's switch, pauses, stingers and a
 * stop. The constructor starts a loop at 0.8, and the tests compare the volume with that level
 * after each change.
 */
namespace Gildenrow.Tests;

public class AudioControllerTests : StreetTest
{
    /// <summary>
    /// Field initialisers run before the base constructor, so Setup waits for the constructor's
    /// body.
    /// </summary>
    readonly AudioController _audio = AudioController.instance;
    readonly AudioClip _loop = new(60, default), _tune = new(2, default);

    public AudioControllerTests()
    {
        _audio.Setup();
        _audio.PlayBackgroundMusic(_loop, 0.8f);
    }

    float Volume => MathF.Round(Sounds.music!.volume, 3);

    [Fact]
    public void MusicPlaysOnUnheard()
    {
        account.userData.musicOn = false;
        Assert.Equal((0, true), (Volume, Sounds.music!.isPlaying));
        _audio.PauseAudio();
        // The switch is back on here, but the pause still keeps the music silent until it is
        // lifted.
        account.userData.musicOn = true;
        Assert.Equal(0, Volume);
        _audio.UnPauseAudio();
        Assert.Equal(0.8f, Volume);
    }

    [Fact]
    public void MusicStepsBackForATuneAndStaysOffWhenSwitchedOff()
    {
        _audio.PlayStinger(_tune, 1, 0, 0, 0.5f);
        Assert.Equal(0, Volume);
        // 1.75 lies halfway through the last 0.5 of the tune's 2 seconds, so the music is back at
        // half of 0.8.
        Step(1.75f);
        Assert.Equal(0.4f, Volume);
        account.userData.musicOn = false;
        Step(1, 2);
        Assert.Equal(0, Volume);
        account.userData.musicOn = true;
        Assert.Equal(0.8f, Volume);
    }

    [Fact]
    public void StoppedMusicStartsAgain()
    {
        _audio.StopBackgroundMusic();
        _audio.PlayBackgroundMusic(_loop, 1);
        Assert.Equal((1, true), (Volume, Sounds.music!.isPlaying));
    }
}
