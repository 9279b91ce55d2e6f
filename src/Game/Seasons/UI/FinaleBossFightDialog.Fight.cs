/*
 * Runs the fight from the end of the countdown to the win dialog. Taps only add damage to the
 * shared finale boss state, and the FillBars routine turns it into filled bars once a frame. The
 * fight ends through ClearLastBar or HandleTimerFinished, whichever comes first: both lower
 * _bossFightActive, which shuts the other out, and both lead to EndFight. The routines run inside
 * Guarded, so an exception in them closes the dialog as failed.
 */
namespace Gildenrow;

// Every tap hits; every bar that the hits fill makes the boss's trunk a bigger one.
public sealed partial class FinaleBossFightDialog
{
    const float LastMoment = 0.1f, HurrySeconds = 5;

    void StartBossFight()
    {
        fight.StartBossTimer(HandleTimerFinished);
        // Must be set before FillBars starts, whose loop would otherwise end at once.
        _bossFightActive = true;
        StartRoutine(Guarded(FillBars()));
        ShowDim(false);
        _tapTipContainer.sceneObject.SetActive(true);
    }

    public void PauseBossTimer()
    {
        // Does nothing during the countdown, which has its own pair of pause and resume methods.
        if (!_bossFightActive)
            return;
        fight.PauseBossTimer();
        ShowDim(true);
    }

    public void ResumeBossTimer()
    {
        if (!_bossFightActive)
            return;
        fight.ResumeBossTimer(HandleTimerFinished);
        ShowDim(false);
    }

    public void OnScreenTapped()
    {
        if (!_bossFightActive)
            return;
        foreach (var hero in heroes)
            hero.SetTrigger(Fight);
        // Several taps within a frame add up here until FillBars next compares the sum with the
        // bar's health.
        fight.damageInflicted += DataManager.instance.bossConfigurationData.GetPlayerTapPower();
        AudioController.instance.PlayOneShot(_bossHits[Chance.Below(_bossHits.Length)], 1);
        _hits?.Show(Input.touchPosition);
        // A hit doesn't interrupt the boss's stagger animation.
        if (_boss is { currentState: not "Stagger" })
            _boss.Play(Input.touchPosition.X < Screen.size.X / 2 ? "HitLeft" : "HitRight");
        if (!_tapTipContainer.isMoving)
            _tapTipContainer.Move();
    }

    IEnumerator FillBars()
    {
        while (_bossFightActive)
        {
            ShowSeconds();
            if (fight.damageInflicted >= bars[fight.barIndex].barHealth)
            {
                // Surplus damage is dropped: 130 against a bar of 100 starts the next bar at 0,
                // not 30. So one frame fills at most one bar.
                fight.damageInflicted = 0;
                // The index isn't raised here for the last bar, since the lookup of bars below
                // would then run past the end.
                if (fight.barIndex == bars.Count - 1)
                {
                    yield return ClearLastBar();
                    yield break;
                }
                fight.barIndex++;
                UpgradePrize();
            }
            _bossBar.progress = (float)(fight.damageInflicted / bars[fight.barIndex].barHealth);
            yield return null;
        }
    }

    IEnumerator ClearLastBar()
    {
        // The flag falls and the timer stops before the wait, so neither a tap nor a timeout can
        // act during it.
        _bossFightActive = false;
        _bossBar.progress = 1;
        fight.PauseBossTimer();
        _boss?.Play("Fall");
        yield return new WaitSeconds(LastMoment);
        // Now equal to the number of bars, which EndFight reads as a win: with five bars, 4
        // becomes 5.
        fight.barIndex++;
        yield return EndFight();
    }

    void UpgradePrize()
    {
        _boss?.Play("Stagger");
        UISounds.Play(sounds => sounds.sparkleEffect);
        _prizeDisplay?.Setup(null, RewardCount(fight.barIndex));
        _prizeDisplay?.Get<Animator>()?.SetTrigger("Sparkle");
    }

    void ShowSeconds()
    {
        _timerText.text = $"{fight.secondsRemaining}s";
        // TimeOut calls this with the flag already down, which turns Hurry off at 0 seconds.
        _clock?.SetBool("Hurry", _bossFightActive && fight.secondsRemaining <= HurrySeconds);
    }

    void HandleTimerFinished()
    {
        if (!_bossFightActive)
            return;
        _bossFightActive = false;
        StartRoutine(Guarded(TimeOut()));
    }

    IEnumerator TimeOut()
    {
        fight.secondsRemaining = 0;
        ShowSeconds();
        _boss?.Play("Laugh");
        AudioController.instance.PlayOneShot(sounds.mossbyTauntJeer, 1);
        yield return EndFight();
    }

    // Even a fight that filled no bar wins the first crate.
    IEnumerator EndFight()
    {
        // The bar index counts filled bars, so 0 and 1 both give crate 0, and 3 gives crate 2.
        // SeasonService works out the crate it pays by the same formula; the two must stay in
        // step.
        var rewardIndex = Math.Max(0, fight.barIndex - 1);
        BossFightReport.Send(_finaleBossData!, fight.barIndex, rewardIndex);
        // Set before the wait for the story below: a story action that waits for this flag would
        // otherwise never end, and neither would the wait.
        bossFightComplete = true;
        _tapTipContainer.sceneObject.SetActive(false);
        // During the fight the trunk promised what the present bar would bring. Now it shows what is given.
        _prizeDisplay?.Setup(null, RewardCount(rewardIndex));
        _prizeDisplay?.HandlePrizeCountUpdate();
        while (_story is { isRunning: true })
            yield return null;

        var texts = UILocalizationSettings.main;
        _fightDoneText.text = fight.barIndex == bars.Count ? texts.bossFightDialogWin : texts.bossFightDialogTimeUp;
        foreach (var hero in heroes)
            hero.speed = 0;
        _dimScreen?.SetActive(true);
        _fightDoneText.sceneObject.SetActive(true);
        yield return new WaitSeconds((float)_postFightDelay);
        _fightDoneText.sceneObject.SetActive(false);
        ScreenManager.instance.ShowDialogThen<FinaleBossWinDialog>("FinaleBossWinDialog",
            dialog => dialog.Setup(_finaleBossData!, rewardIndex), CloseIntoTheDark);
    }

    // Closes behind a black overlay, so that the street doesn't show between the fight and its crate.
    void CloseIntoTheDark()
    {
        ScreenManager.instance.StayBlack();
        CloseSilently();
    }
}
