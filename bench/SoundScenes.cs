/*
 * Stands in for the sound device while a game is played without a window, and prints one table row
 * for each scene. Every voice goes to one of three mixers by its clip's name; after each frame
 * Step sums the mixers, lets a meter hear each one, and a fourth meter hears them together. All
 * four advance by the same samples, so a range of tenths means the same moment in each. The scenes
 * share one game and run in order, each starting where the last one left it.
 */
using System.IO;
using Gildenrow.Desktop;
using Gildenrow.Tests.Monkeys;

namespace Gildenrow.Bench;

/// <summary>How the game's scenes sound: its mixer, heard without a window, apart by music, harbour and effects.</summary>
sealed class SoundScenes : PlayedGame, ISoundDevice
{
    /// <summary>
    /// Cut to a whole number before the channels are multiplied in, so a buffer holds whole stereo
    /// pairs. SoundMeter takes the side from the index and would otherwise swap sides between
    /// frames.
    /// </summary>
    const int FrameSamples = (int)(Mixer.Rate * FastRun.Frame) * Mixer.Channels;

    readonly Mixer _music = new(), _harbour = new(), _effects = new();
    readonly SoundMeter _allHeard = new(), _musicHeard = new(), _harbourHeard = new(), _effectsHeard = new();
    readonly float[] _all = new float[FrameSamples], _part = new float[FrameSamples];
    readonly List<(string clip, int tenth)> _started = [];

    /// <summary>
    /// The tenths finished so far serve as the clock for every scene.
    /// </summary>
    int now => _allHeard.tenths;

    public void Measure()
    {
        // Set before the game opens, so that its very first sounds are heard too.
        Sounds.device = this;
        using (new Disposal(OpenGame()))
        {
            Console.WriteLine(
                "scene                          all   peak dB  cut off   music  harbour  effects  sounds/min  silence   jump");
            PlayFirstSeason();
            PlayQuietStreets();
            PlayBusyStreet();
            PlayFair();
            PlayFilm();
        }
        Sounds.device = null;
        Directory.Delete(_folder, recursive: true);
    }

    void PlayFirstSeason()
    {
        // The script is cut at its boss fight. The marker itself drops out, and the clicking loop
        // below fights in its place so that the taps can be heard.
        var steps = File.ReadAllText(Checkout.PathOf("content/scripts/first-season.script")).Split("do FightBoss");
        Run(steps[0]);
        Print("intro", After("introMusic", 10));
        Print("first ten minutes", After("introMusic", 600));
        Print("a milestone", After("breakpointMultiplier", 3));
        Print("first trunk", After("trunkAppears", 8));

        Run("wait-for taps 40");
        var fight = now;
        while (Stage.FindFirst<FinaleBossWinDialog>() == null)
            Run("click taps\nwait 0.15");
        Print("boss, 6 taps a second", fight..now);
        var prize = now;
        // The rest of the script is appended without a line break, so it has to begin with one.
        Run("wait 4" + steps[1]);
        // 300 tenths are 30 seconds, or fewer if the script ended sooner.
        Print("prize and season's end", prize..Math.Min(now, prize + 300));
    }

    void PlayQuietStreets()
    {
        foreach (var season in new[] { 4, 7 })
        {
            MoveToSeason(season);
            StreetDay.AutomateStreet();
            Run("wait 10");
            ScreenManager.instance.CloseAllDialogs();
            Rest($"season {season}, untouched", 300);
        }
    }

    void PlayBusyStreet()
    {
        new Hand(seconds => Run($"wait {seconds}")).GoHome();
        var start = now;
        // Ten minutes are 6000 tenths. The time is checked only between rounds of all built
        // businesses, so the scene runs somewhat longer, and the row covers its real length.
        while (now < start + 600 * SoundMeter.TenthsASecond)
            foreach (var business in UserData.current!.businesses!.Where(static business => business.isBuilt))
            {
                ScreenManager.instance.mapScreen!.ScrollToBusiness(business.businessData);
                Run("wait 2");
                for (var customer = 0; customer < 50; customer++)
                    Run($"click {business.businessData!.name}/add-customers\nwait 0.15");
            }
        Print("customers, 6 clicks a s", start..now);
    }

    void PlayFair()
    {
        EventController.instance.ForceLoadEvent();
        Run("wait 5");
        ScreenManager.instance.CloseAllDialogs();
        Rest("fair", 120);
        EventController.instance.ForceLeaveEvent();
        Run("wait 5");
        ScreenManager.instance.CloseAllDialogs();
    }

    void PlayFilm()
    {
        while (!AdMediation.instance.isAdAvailable)
            Step();
        HudManager.instance.videoAdsButton!.HandleWatchVideo();
        while (!Projector.instance.isPlaying)
            Step();
        var film = now;
        while (Projector.instance.isPlaying)
            Step();
        Print("a film", film..now);
    }

    /// <summary>
    /// Unlike the inherited method of this name, this opens no window: the game runs on untouched
    /// and its sound is measured.
    /// </summary>
    void Rest(string scene, int seconds)
    {
        var start = now;
        Run($"wait {seconds}");
        Print(scene, start..now);
    }

    Range After(string clip, int seconds)
    {
        // Counts from the first audible start of the clip and throws if there was none. A clip
        // first heard at tenth 42 gives 42..142 for 10 seconds, cut at the present.
        var start = _started.First(sound => sound.clip == clip).tenth;
        return start..Math.Min(now, start + seconds * SoundMeter.TenthsASecond);
    }

    void Print(string scene, Range stretch)
    {
        // Value ignores whether an index counts from the end, so stretches must be given from the
        // start. 3000 tenths make 3000 / 60 / 10 = 5 minutes.
        var minutes = (stretch.End.Value - stretch.Start.Value) / 60.0 / SoundMeter.TenthsASecond;
        var sounds = _started.Count(sound => sound.tenth >= stretch.Start.Value && sound.tenth < stretch.End.Value);
        // The effects' own jumps stay out of this column.
        var jump = Math.Max(_musicHeard.Jump(stretch), _harbourHeard.Jump(stretch));
        Console.WriteLine($"{scene,-26} {_allHeard.Loudness(stretch),7:0.0} {_allHeard.Peak(stretch),9:0.0} "
            + $"{_allHeard.ShareAbove(1, stretch),8:0.0 %} {_musicHeard.Loudness(stretch),7:0.0} {_harbourHeard.Loudness(stretch),8:0.0} "
            + $"{_effectsHeard.Loudness(stretch),8:0.0} {sounds / minutes,11:0} {_allHeard.Silence(stretch),6:0.0} s {jump,6:0}");
    }

    protected override void Step()
    {
        // The game moves first, so voices started in this frame are already in its samples. The
        // sum is cleared because each mixer adds to it.
        base.Step();
        Array.Clear(_all);
        Hear(_music, _musicHeard);
        Hear(_harbour, _harbourHeard);
        Hear(_effects, _effectsHeard);
        _allHeard.Hear(_all);
    }

    // Unrounded, so that the table shows what the mixer had to round off.
    void Hear(Mixer mixer, SoundMeter meter)
    {
        // The buffer is shared by the three mixers and not cleared in between, so Sum has to fill
        // all of it.
        mixer.Sum(_part);
        meter.Hear(_part);
        for (var i = 0; i < _part.Length; i++)
            _all[i] += _part[i];
    }

    /// <summary>
    /// Names not listed count as effects, so a new piece of music must be added here to be measured
    /// as music. Start and Stop both choose by name, so a voice has to keep its clip while it
    /// plays.
    /// </summary>
    Mixer MixerOf(Voice voice) => voice.clip!.name switch
    {
        "mapScreenAmbience" => _harbour,
        "gameMusicLoop" or "introMusic" or "bossMusic" => _music,
        _ => _effects,
    };

    public void Start(Voice voice)
    {
        // Silent starts are left out of the sounds per minute and of After, but still reach their
        // mixer.
        if (voice is { level: > 0, volume: > 0 })
            _started.Add((voice.clip!.name, now));
        MixerOf(voice).Start(voice);
    }

    public void Stop(Voice voice) => MixerOf(voice).Stop(voice);

    public void Pause(bool paused)
    {
        foreach (var mixer in new[] { _music, _harbour, _effects })
            mixer.Pause(paused);
    }
}
