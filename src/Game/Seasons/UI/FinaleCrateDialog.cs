namespace Gildenrow;

/// <summary>
/// The crate dialog at a season's end: the boss is caught, the crate opened, new characters revealed, and the season completed.
/// </summary>
public sealed class FinaleCrateDialog : CrateDialog
{
    const float BeforeCaught = 0.5f, Caught = 2.5f, PanSeconds = 1, FadeInSeconds = 0.75f, QuickFadeSeconds = 0.1f, BeforeContinue = 2,
        FadeOutSeconds = 0.5f;

    public enum FinaleSequence { None, Caught, Reward, SeasonComplete, Finished }

    Animator _caughtText = null!, _caughtPanel = null!, _trunkPanel = null!;
    SceneObject _rootContainer = null!;
    OpacityGroup _view = null!, _seasonComplete = null!, _seasonCompleteText = null!, _continueButton = null!;
    Image[] _bossImages = [];
    bool _completeSeasonButtonActive, _isAllSeen;

    public FinaleSequence finaleSequence { get; private set; }

    // The dialog also runs for an empty crate, because the season's end waits for it.
    protected override bool canBeEmpty => true;
    protected override bool canBeOpened => finaleSequence == FinaleSequence.Reward;

    protected override void OnShow()
    {
        _continueButton.sceneObject.SetActive(false);
        _seasonComplete.sceneObject.SetActive(false);
        _seasonCompleteText.sceneObject.SetActive(false);
        _caughtText.sceneObject.SetActive(false);
        // The crate's panel is activated later, so that its landing plays when the view gets there.
        _trunkPanel.sceneObject.SetActive(false);
        _seasonCompleteText.Get<Text>()!.text =
            UILocalizationSettings.main.finaleSeasonComplete.FormatLocalized(UserData.current!.seasonIndex + 1);
        var boss = SeasonService.instance.currentSeasonData?.finaleBossData?.GetCostumeDisplay()?.largeTemplate;
        foreach (var place in _bossImages)
            CostumeDisplay.AddAndScaleTemplateToTransform(boss, place.sceneObject);
    }

    public void AdvanceSequence() => StartRoutine(Play());

    IEnumerator Play()
    {
        if (HasCrateContents())
        {
            yield return ShowCaught();
            yield return ShowTrunk();
            while (!_isAllSeen)
                yield return null;
            _tapArea.sceneObject.SetActive(false);
            yield return MeetNewcomers();
        }
        yield return ShowSeasonComplete(HasCrateContents() ? FadeInSeconds : QuickFadeSeconds);
        while (_completeSeasonButtonActive)
            yield return null;
        yield return Leave();
    }

    IEnumerator ShowCaught()
    {
        finaleSequence = FinaleSequence.Caught;
        LookAway(1);
        _caughtPanel.SetTrigger("Catch");
        yield return new WaitSeconds(BeforeCaught);
        UISounds.Play(sounds => sounds.caughtScreen);
        _caughtText.sceneObject.SetActive(true);
        _caughtText.SetTrigger("Enter");
        yield return new WaitSeconds(Caught);
    }

    // From the trunk (0) to the caught boss, who hangs a screen away (1). In anchors, because a window may change its height meanwhile.
    void LookAway(float share)
    {
        var way = _caughtPanel.placement.anchorMin * share;
        (_rootContainer.placement.anchorMin, _rootContainer.placement.anchorMax) = (-way, System.Numerics.Vector2.One - way);
    }

    IEnumerator ShowTrunk()
    {
        yield return Tween.Value(1, 0, PanSeconds, LookAway, this).Ease(Easing.SineInOut);
        finaleSequence = FinaleSequence.Reward;
        _trunkPanel.sceneObject.SetActive(true);
    }

    /// <summary>Opens the trunk without a hand on the crowbar.</summary>
    public void PopTrunk()
    {
        if (_isCrateOpen || !canBeOpened)
            return;
        OnPointerDown();
        _crowbar.sceneObject.SetActive(false);
        OpenCrate();
    }

    // The boss is hoisted out of the picture before the cards appear.
    protected override void ShowItem()
    {
        _trunkPanel.SetTrigger("Hoist");
        base.ShowItem();
    }

    public override void HandleButtonTapped()
    {
        if (_completeSeasonButtonActive)
        {
            PlayCloseSound();
            _completeSeasonButtonActive = false;
        }
        else if (canBeOpened && _isCrateOpen)
        {
            PlayCloseSound();
            base.HandleButtonTapped();
        }
    }

    protected override void CloseSequence() => _isAllSeen = true;

    // The dialog hides while the new characters are revealed on the street. They don't queue for it: whatever is ahead of them there,
    // like the daily present, may be waiting for this dialog to close.
    IEnumerator MeetNewcomers()
    {
        while (_reveals.TryDequeue(out var reveal))
        {
            ShowView(false);
            _rootContainer.SetActive(false);
            yield return Until.Called(done => ScreenManager.instance.PlayAtOnce(() => reveal(done)));
        }
        ShowView(true);
    }

    void ShowView(bool isShown)
    {
        _view.alpha = isShown ? 1 : 0;
        _view.takesTaps = isShown;
    }

    IEnumerator ShowSeasonComplete(float fadeSeconds)
    {
        finaleSequence = FinaleSequence.SeasonComplete;
        _crateContinueButton.SetActive(false);
        // Else card and trunk would shine through the friends who walk in. Their golden light stays until the friends bring their own.
        _crateCardReveal?.PlayLeave();
        _trunk?.Leave();
        yield return new WaitSeconds(ScreenManager.ClosingSeconds);
        _seasonComplete.sceneObject.SetActive(true);
        _seasonCompleteText.sceneObject.SetActive(true);
        yield return Fade(0, 1, fadeSeconds);
        _rootContainer.SetActive(false);
        AudioController.instance.PlayStinger(DataManager.instance.audioConfigurationData.seasonCompleteStinger, 1, 0, 0);
        yield return new WaitSeconds(BeforeContinue);
        _tapArea.sceneObject.SetActive(true);
        _tapArea.interactable = true;
        _completeSeasonButtonActive = true;
        _continueButton.sceneObject.SetActive(true);
    }

    TweenHandle Fade(float from, float to, float seconds) => Tween.Value(from, to, seconds, alpha =>
        _seasonComplete.alpha = _seasonCompleteText.alpha = _continueButton.alpha = alpha, this).Ease(Easing.Linear);

    IEnumerator Leave()
    {
        _tapArea.interactable = false;
        _continueButton.interactable = false;
        ScreenManager.instance.ShowOverlay(Colour.Black, 1);
        yield return Fade(1, 0, FadeOutSeconds);
        finaleSequence = FinaleSequence.Finished;
        Close();
    }

    protected override void Conclude()
    {
        ScreenManager.instance.StayBlack();
        HandleRemainingRewardReveal();
        Report();
    }
}
