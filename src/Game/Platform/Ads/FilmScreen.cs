/*
 * Plays a commercial as an animator clip and reports once whether it was watched to the end. Play
 * fills in the film's contents, OnLateFrame derives the countdown from the animator's position,
 * and the Handle methods start the sounds or lead to End. End removes the screen and then calls
 * back.
 */
using System.Globalization;

namespace Gildenrow;

/// <summary>Shows one film above the whole game. The film is its animator's clip, which also times the sounds and the end.</summary>
public sealed class FilmScreen : Component
{
    const string Clip = "Film";
    const float MusicFadeSeconds = 0.4f;

    Animator _animator = null!;
    Image _backdrop = null!, _smallHouse = null!, _grandHouse = null!, _keeper = null!;
    Text _asks = null!, _headline = null!, _name = null!, _smallPrint = null!, _seconds = null!, _promise = null!;
    SceneObject _promisePill = null!, _skipRewarded = null!, _skipPlain = null!;
    Box _ring = null!;
    AssetReferenceAudioClip _music = new();
    Action<bool>? _onEnded;
    Voice? _tune;
    int _secondsShown;

    public string shop { get; private set; } = "";

    public void Play(Film film, string promise, bool isRewarded, Action<bool> onEnded)
    {
        (shop, _onEnded) = (film.shop, onEnded);
        (_backdrop.sprite, _keeper.sprite) = (film.backdrop.asset, film.keeper.asset);
        (_smallHouse.sprite, _grandHouse.sprite) = (film.smallHouse.asset, film.grandHouse.asset);
        (_asks.text, _headline.text, _name.text, _smallPrint.text) = (film.asks, film.headline, film.name, film.smallPrint);
        _promise.text = promise;
        _promisePill.SetActive(promise != "");
        _skipRewarded.SetActive(isRewarded);
        _skipPlain.SetActive(!isRewarded);
        Tween.FadeIn(sceneObject, ScreenManager.ClosingSeconds).Unscaled();
    }

    protected override void OnEnabled() => Input.backOwner += HandleBackPressed;

    protected override void OnDisabled() => Input.backOwner -= HandleBackPressed;

    /// <summary>
    /// Placed here and not in End, so the music also fades when the screen is destroyed some other
    /// way. There is no tune before HandleOpening.
    /// </summary>
    protected override void OnDestroyed() => _tune?.FadeOut(MusicFadeSeconds);

    /// <summary>
    /// Stopping the animator also stops the countdown, which is read from it.
    /// </summary>
    protected override void OnPause(bool paused) => _animator.speed = paused ? 0 : 1;

    protected override void OnLateFrame()
    {
        // The share of the clip still to come, kept from falling below 0 after its end. In a clip
        // of 10 seconds, a stateTime of 0.25 leaves 0.75: the ring is three quarters full and 7.5
        // seconds are shown as 8.
        var left = Math.Max(0, 1 - _animator.stateTime);
        _ring.fill = left;
        var seconds = (int)MathF.Ceiling(left * _animator.ClipLength(Clip));
        // The text is made only when the whole second changes, not on each frame.
        if (seconds != _secondsShown)
            _seconds.text = (_secondsShown = seconds).ToString(CultureInfo.InvariantCulture);
    }

    public void HandleOpening()
    {
        UISounds.Play(sounds => sounds.introPromoScreen);
        _tune = AudioController.instance.PlayFilmMusic(_music.asset);
    }

    // A shop speaks with the same voice in all its films.
    public void HandleLineSpoken() => UISounds.Play(sounds => sounds.voices[shop.Length % sounds.voices.Length]);

    public void HandleHousePopped() => UISounds.Play(sounds => sounds.sparkleEffect);

    public void HandleFilmOver() => End(isWatched: true);

    public void HandleSkipPressed() => End(isWatched: false);

    // While a sheet is open above the ad, the back key is the sheet's.
    void HandleBackPressed()
    {
        if (Sheet.shown == null)
            End(isWatched: false);
    }

    void End(bool isWatched)
    {
        // There is no callback when the template is opened by itself.
        if (_onEnded is not { } onEnded)
            return;
        // Cleared first, so that a skip and the film's end can't both report; whichever comes
        // second returns above.
        _onEnded = null;
        // Must come before Destroy, as it works from the object that is about to go.
        Afterimage.Leave(sceneObject, ScreenManager.current?.effectsContainer, 1, ScreenManager.ClosingSeconds);
        sceneObject.Destroy();
        onEnded(isWatched);
    }
}
