namespace Gildenrow;

/// <summary>The game's one front to the audio player: background music, stingers that duck it, sound effects.</summary>
public sealed class AudioController : Singleton<AudioController>
{
    float _unMutedBackgroundSoundVolume = 1;

    public event Action<bool>? onPauseChanged;
    public bool isAudioPaused { get; private set; }

    static bool isMusicOn => UserData.current?.musicOn ?? true;
    static bool areEffectsOn => UserData.current?.sfxOn ?? true;

    [Seam("music and pause switches aren't followed yet")]
    public void Setup() => isAudioPaused = false;

    public void PlayBackgroundMusic(AudioClip? clip, float volumeScale)
    {
        if (clip == null || Sounds.music?.clip == clip)
            return;
        _unMutedBackgroundSoundVolume = volumeScale;
        Sounds.PlayMusic(clip, true, isMusicOn && !isAudioPaused ? volumeScale : 0);
    }

    public void StopBackgroundMusic() => Sounds.music?.Stop();

    [Seam("the music plays on at its volume")]
    public void PlayStinger(AudioClip? clip, float volumeScale, float backgroundMusicVolumeScale, float inFadeSeconds = 0.25f, float outFadeSeconds = 0.25f) =>
        PlayOneShot(clip, isMusicOn ? volumeScale : 0);

    public void PlayOneShot(AudioClip? clip, float volumeScale) => PlaySound(clip, volumeScale);

    public Voice? PlaySound(AudioClip? clip, float volumeScale) =>
        clip == null ? null : Sounds.PlayEffect(clip, areEffectsOn ? volumeScale : 0);

    public void PauseAudio() => SetPaused(true);
    public void UnPauseAudio() => SetPaused(false);

    void SetPaused(bool isPaused)
    {
        isAudioPaused = isPaused;
        HandleMusicChanged(isMusicOn);
        onPauseChanged?.Invoke(isPaused);
    }

    public void HandleMusicChanged(bool isOn) => Sounds.music?.volume = isOn && !isAudioPaused ? _unMutedBackgroundSoundVolume : 0;
}
