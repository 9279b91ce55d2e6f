namespace Gildenrow;

/// <summary>The game's one front to the audio player: background music, stingers that duck it, sound effects.</summary>
public sealed class AudioController : Singleton<AudioController>
{
    const float StingerFadeSeconds = 0.2f;

    TaskManager.TaskState? _backgroundFadeTask;
    Voice? _stinger;
    UserData? _player;
    float _unMutedBackgroundSoundVolume = 1;
    // The factor on the music's volume while a stinger plays.
    float _duck = 1;

    public event Action<bool>? onPauseChanged;
    public bool isAudioPaused { get; private set; }

    static bool isMusicOn => UserData.current?.musicOn ?? true;
    static bool areEffectsOn => UserData.current?.sfxOn ?? true;

    float musicVolume => isMusicOn && !isAudioPaused ? _unMutedBackgroundSoundVolume * _duck : 0;

    // This controller outlives a reset and the UserData doesn't, so it subscribes again each time.
    public void Setup()
    {
        isAudioPaused = false;
        if (_backgroundFadeTask is { Running: false })
            _backgroundFadeTask = null;
        if (_player != null)
            _player.onMusicChanged -= HandleMusicChanged;
        _player = UserData.current;
        if (_player != null)
            _player.onMusicChanged += HandleMusicChanged;
    }

    public void PlayBackgroundMusic(AudioClip? clip, float volumeScale)
    {
        if (clip == null || Sounds.music is { isPlaying: true } music && music.clip == clip)
            return;
        _unMutedBackgroundSoundVolume = volumeScale;
        Sounds.PlayMusic(clip, true, musicVolume);
    }

    public void StopBackgroundMusic() => Sounds.music?.Stop();

    /// <summary>Plays a short tune while the music steps back. It is heard only when both music and effects are on.</summary>
    public void PlayStinger(
        AudioClip? clip, float volumeScale, float backgroundMusicVolumeScale, float inFadeSeconds = 0.25f, float outFadeSeconds = 0.25f)
    {
        // With the effects off the tune is silent, and the music would leave a hole.
        if (isMusicOn && areEffectsOn && clip != null)
        {
            _backgroundFadeTask?.Stop();
            _backgroundFadeTask = TaskManager.CreateTask(
                FadeBackgroundMusic(inFadeSeconds, outFadeSeconds, backgroundMusicVolumeScale, clip.length));
            _backgroundFadeTask.Start();
        }
        _stinger?.FadeOut(StingerFadeSeconds);
        _stinger = PlaySound(clip, isMusicOn ? volumeScale : 0);
    }

    IEnumerator FadeBackgroundMusic(float inFadeSeconds, float outFadeSeconds, float backgroundVolumeScale, float totalSeconds)
    {
        var ducked = _unMutedBackgroundSoundVolume > 0 ? Math.Min(1, backgroundVolumeScale / _unMutedBackgroundSoundVolume) : 1;
        try
        {
            for (var time = 0f; time < totalSeconds; time += FrameTime.delta)
            {
                var into = inFadeSeconds > 0 ? Math.Min(1, time / inFadeSeconds) : 1;
                var outOf = outFadeSeconds > 0 ? Math.Clamp((time - (totalSeconds - outFadeSeconds)) / outFadeSeconds, 0, 1) : 0;
                Duck(1 + (ducked - 1) * Math.Min(into, 1 - outOf));
                yield return null;
            }
        }
        finally
        {
            Duck(1);
        }
    }

    void Duck(float factor)
    {
        _duck = factor;
        ShowVolume();
    }

    void ShowVolume() => Sounds.music?.volume = musicVolume;

    public void PlayOneShot(AudioClip? clip, float volumeScale) => PlaySound(clip, volumeScale);

    /// <summary>The tune of a film, which plays while the game's own music is paused. It goes by the music's switch alone.</summary>
    public Voice? PlayFilmMusic(AudioClip? clip) => clip == null ? null : Sounds.PlayEffect(clip, isMusicOn ? 1 : 0);

    /// <summary>The sound of a notice.</summary>
    public void PlayCall(AudioClip? clip) => Sounds.PlayCall(clip, areEffectsOn ? 1 : 0);

    /// <summary>For sounds that are looped, levelled or stopped later.</summary>
    /// <param name="position">Where in the clip it begins, in seconds.</param>
    public Voice? PlaySound(AudioClip? clip, float volumeScale, bool loop = false, float position = 0) =>
        clip == null ? null : Sounds.PlayEffect(clip, areEffectsOn ? volumeScale : 0, loop, position);

    public void PauseAudio() => SetPaused(true);
    public void UnPauseAudio() => SetPaused(false);

    void SetPaused(bool isPaused)
    {
        isAudioPaused = isPaused;
        ShowVolume();
        onPauseChanged?.Invoke(isPaused);
    }

    /// <summary>Switched off, the music plays on unheard.</summary>
    public void HandleMusicChanged(bool isOn) => ShowVolume();
}

/// <summary>The short sounds of buttons and dialogs; silence until the design data is there.</summary>
public static class UISounds
{
    public static void Play(Func<AudioConfigurationData, AudioClip?> choose)
    {
        if (DataManager.instance is { isInitialized: true, audioConfigurationData: { } sounds })
            AudioController.instance.PlayOneShot(choose(sounds), 1);
    }
}
