/*
 * Sets up the boss fight dialog and runs its countdown, whose timer hands over to StartBossFight.
 * ShowCountdown runs beside that timer and only displays what is left of it, then raises
 * countdownComplete. Pausing cancels the timer and keeps the remaining seconds, from which
 * resuming starts a new one. Setup must come before all else, since the reward bars are read from
 * the boss data it stores. If the boss has a story, it plays alongside, and the end of the fight
 * waits for it.
 */
namespace Gildenrow;

/// <summary>The fight against a season's boss: count down, then tap for all the trunk is worth until the time is up.</summary>
public sealed partial class FinaleBossFightDialog : DialogBase
{
    const string TimerId = "BOSS FIGHT", Idle = "Idle", Fight = "Fight";
    /// <summary>
    /// Four seconds give 3, 2, 1 and the closing word one second each.
    /// </summary>
    const float CountdownSeconds = 4, WordGrowsTo = 1.3f;

    ProgressBar _bossBar = null!;
    Text _timerText = null!, _rewardCountText = null!, _fightDoneText = null!, _countdownText = null!;
    Text? _bossfightPowerText;
    Image _bossImage = null!;
    Animator _vossler = null!, _pimbo = null!, _dakko = null!;
    Animator? _boss, _clock, _countdownPop;
    PrizeSparkle? _prizeDisplay;
    SceneObject? _dimScreen;
    BossFightTapTip _tapTipContainer = null!;
    BossHits? _hits;
    double _postFightDelay = 1.6;

    AudioClip?[] _bossHits = [];
    FinaleBossData? _finaleBossData;
    TimerService.TimerEventRequest? _bossFightCountdownTimer;
    /// <summary>
    /// Stays null for a boss without a story, and then EndFight has nothing to wait for.
    /// </summary>
    RoutineHandle? _story;
    float _cachedRemainingCountdownTime;
    /// <summary>
    /// True from the end of the countdown until the last bar, the timeout or the closing of the
    /// dialog. Taps, pausing, resuming and the FillBars loop all depend on it.
    /// </summary>
    bool _bossFightActive;

    /// <summary>Plot point actions wait for these two flags.</summary>
    public bool countdownComplete { get; private set; }
    public bool bossFightComplete { get; private set; }

    static FinaleBossState fight => UserDataService.instance.finaleBossState!;
    static AudioConfigurationData sounds => DataManager.instance.audioConfigurationData;
    List<FinaleBossData.RewardBar> bars => _finaleBossData!.rewardBars;
    Animator[] heroes => [_vossler, _pimbo, _dakko];

    public void Setup(FinaleBossData finaleBossData) => CloseIfItFails(() => Prepare(finaleBossData));

    void Prepare(FinaleBossData finaleBossData)
    {
        _finaleBossData = finaleBossData;
        _bossHits = [sounds.bossFightHit1, sounds.bossFightHit2, sounds.bossFightHit3, sounds.bossFightHit4, sounds.bossFightHit5];
        PlaceHeroes();
        _bossfightPowerText?.text =
            "x" + FormattingUtilities.GetFormattedMultiplier(DataManager.instance.bossConfigurationData.GetPlayerTapPowerMultiplier());
        CostumeDisplay.AddAndScaleTemplateToTransform(finaleBossData.GetCostumeDisplay()?.largeTemplate, _bossImage.sceneObject);
        _bossBar.progress = 0;
        _countdownText.text = "";
        ShowSeconds();
        _tapTipContainer.sceneObject.SetActive(false);
        _fightDoneText.sceneObject.SetActive(false);
        _rewardCountText.text = $"x{RewardCount(fight.barIndex)}";
        // Cleared before the story starts, or its actions would find the flags of an earlier fight
        // still raised and not wait.
        countdownComplete = bossFightComplete = false;
        // The timer must exist before ShowCountdown takes its first step. Without one it would
        // read the cached seconds, still 0 in a new dialog, and declare the countdown complete at
        // once.
        StartCountdown(CountdownSeconds);
        StartRoutine(Guarded(ShowCountdown()));
        if (finaleBossData.plotPointData is { } story)
            _story = StartRoutine(Tell(story));
        AudioController.instance.PlayBackgroundMusic(sounds.bossMusic, 1);
        AudioController.instance.PlayOneShot(sounds.mossbyTauntLaugh, 1);
    }

    // Only heroes that the player has unlocked are shown.
    void PlaceHeroes()
    {
        // In the same order as heroes, because place indexes both. A change to one needs the same
        // change in the other.
        var special = new[] { SpecialCharacter.Vossler, SpecialCharacter.Pimbo, SpecialCharacter.Dakko };
        foreach (var (place, hero) in heroes.Index())
        {
            var data = DataManager.instance.allCharacterDatas.FirstOrDefault(character => character.specialCharacter == special[place]);
            if (UserData.current!.IsUnlocked(data))
                hero.SetTrigger(Idle);
            else
                hero.sceneObject.SetActive(false);
            hero.SetInt("Place", place);
        }
    }

    static IEnumerator Tell(PlotPointSequenceData story) => Until.Called(done => PlotPointDialog.ShowOverlaySequence(story, null, done));

    /// <summary>
    /// An index past the last bar, or a bar without a crate, counts as 0 rewards.
    /// </summary>
    int RewardCount(int bar) => bars.ElementAtOrDefault(bar)?.rewardCrate?.numberOfRewards ?? 0;

    void StartCountdown(float seconds)
    {
        ShowDim(true);
        // The timer calls StartBossFight from outside the guarded routines, so the call needs its
        // own protection against exceptions.
        _bossFightCountdownTimer = TimerService.instance!.After(seconds, TimerId, () => CloseIfItFails(StartBossFight));
    }

    IEnumerator ShowCountdown()
    {
        while (true)
        {
            // While paused there is no timer, and the cached seconds keep the display still and
            // the loop alive. The cast cuts off fractions: 2.7 shows 2, 1.2 shows 1, and 0.9
            // already shows the closing word.
            var remaining = _bossFightCountdownTimer != null
                ? (float)_bossFightCountdownTimer.remainingTime.TotalSeconds : _cachedRemainingCountdownTime;
            // The very first moment has all the seconds left, and no time to show their number.
            ShowCount(remaining < 1 ? UILocalizationSettings.main.bossFightDialogFight
                : $"{Math.Min((int)remaining, (int)CountdownSeconds - 1)}");
            if (remaining <= 0)
                break;
            yield return null;
        }
        countdownComplete = true;
    }

    void ShowCount(string text)
    {
        // ShowCountdown calls this every frame; without the check the pop animation would be
        // started again each time.
        if (_countdownText.text == text)
            return;
        _countdownText.text = text;
        _countdownPop?.Play("Pop");
    }

    public void PauseCountdownTimer()
    {
        // The field still holds the timer after its callback has run, so a check for null alone
        // wouldn't tell that the countdown is over.
        if (_bossFightCountdownTimer is not { eventReady: false } timer)
            return;
        // From here on ShowCountdown reads this instead of the timer, and a value of 0 would end
        // its loop.
        _cachedRemainingCountdownTime = (float)timer.remainingTime.TotalSeconds;
        CancelCountdown();
    }

    public void ResumeCountdownTimer()
    {
        // After Setup the field is null only once the countdown has been cancelled, so a resume
        // without a pause can't start a second timer.
        if (_bossFightCountdownTimer == null)
            StartCountdown(_cachedRemainingCountdownTime);
    }

    void CancelCountdown()
    {
        TimerService.instance?.CancelTrigger(_bossFightCountdownTimer);
        _bossFightCountdownTimer = null;
    }

    void ShowDim(bool isDim)
    {
        if (!isDim && _dimScreen != null)
        {
            // The copies are taken while the dim screen and the word are still visible; the
            // originals are switched off right after.
            Afterimage.Leave(_dimScreen, sceneObject, 1, ScreenManager.ClosingSeconds)?.ToFront();
            Afterimage.Leave(_countdownText.sceneObject, sceneObject, WordGrowsTo, ScreenManager.ClosingSeconds)?.ToFront();
        }
        _dimScreen?.SetActive(isDim);
        _countdownText.sceneObject.SetActive(isDim);
    }

    /// <summary>The fight can't be left with the back key.</summary>
    public override void HandleBackButtonPressed() { }

    // However the fight was left, its timers must not end it once more.
    public override void OnClosed(DialogBase dialog)
    {
        // Lowering the flag ends the FillBars loop and makes a late HandleTimerFinished return
        // without effect.
        _bossFightActive = false;
        CancelCountdown();
        fight.PauseBossTimer();
        AudioController.instance.PlayBackgroundMusic(AudioConfigurationData.gameMusicLoop, 1);
        base.OnClosed(dialog);
        if (ScreenManager.current is { inCharacterRevealSequence: false } screens)
            screens.ShowOverlay(Colour.Black, 1);
    }
}
