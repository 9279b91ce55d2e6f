/*
 * Leads through the story's panels in array order. BeginSequence shows the first, and each press
 * of the next button or the back key puts the current panel away and shows the following one,
 * until none is left and isFinished turns true. The next button is hidden and shown on behalf of a
 * requester: this component for the delay after a new panel, the share button for the time of a
 * screenshot.
 */
namespace Gildenrow;

/// <summary>Clicks through the panels of the first story.</summary>
public sealed class IntroSequence : Component
{
    internal const float TurningSeconds = 0.25f;

    SceneObject _nextButtonContainer = null!, _sequenceContainer = null!;
    Placement _nextButtonTransform = null!;
    float _showNextButtonTime = 1, _continueButtonVolume = 1;
    AssetReferenceIntroSequenceData[] _sequenceClips = [];
    AssetReferenceAudioClip _continueButtonSound = new();
    ShareButton? _shareButton;
    int[] _hideShareButtonOnSequence = [];

    readonly SwitchStack _nextButtonSwitch = new();
    AssetReferenceIntroSequenceData? _currentSequenceData;
    Voice? _lastSound;
    int _sequenceIndex;

    public bool isFinished { get; private set; }

    protected override void OnCreated()
    {
        sceneObject.KeepAcrossScenes();
        // Attached before the first switch below, or the container wouldn't hear that it should be
        // hidden.
        _nextButtonSwitch.onSwitch += HandleSwitch;
        SetNextButtonActive(false, this);
        SetShareButtonActive(true);
    }

    protected override void OnDestroyed()
    {
        SetShareButtonActive(false);
        _nextButtonSwitch.onSwitch -= HandleSwitch;
    }

    public void BeginSequence()
    {
        _sequenceIndex = 0;
        PlayNextSequence();
    }

    /// <summary>
    /// The stack carries "hidden" and callers say "active", so the value is turned round here and
    /// again in HandleSwitch.
    /// </summary>
    public void SetNextButtonActive(bool state, object requester) => _nextButtonSwitch.Switch(!state, requester);

    void HandleSwitch(SwitchStack stack, bool isHidden) => _nextButtonContainer.SetActive(!isHidden);

    public void SetShareButtonActive(bool state)
    {
        if (!_shareButton.Exists())
            return;
        _shareButton.sceneObject.SetActive(state);
        // Taken off before they are added, so that repeated calls with true, one for each panel,
        // don't pile up handlers.
        _shareButton.OnBeforeScreenshot -= HideNextButton;
        _shareButton.OnAfterScreenshot -= ShowNextButton;
        if (!state)
            return;
        _shareButton.OnBeforeScreenshot += HideNextButton;
        _shareButton.OnAfterScreenshot += ShowNextButton;
    }

    void HideNextButton() => SetNextButtonActive(false, _shareButton!);
    void ShowNextButton() => SetNextButtonActive(true, _shareButton!);

    void PlayNextSequence()
    {
        if (_sequenceIndex >= _sequenceClips.Length)
            return;
        _currentSequenceData = _sequenceClips[_sequenceIndex];
        _lastSound = _currentSequenceData.asset?.Execute(_lastSound, _sequenceContainer, _nextButtonTransform);
        SetNextButtonActive(false, this);
        StartRoutine(ShowNextButtonLater());
        SetShareButtonActive(!_hideShareButtonOnSequence.Contains(_sequenceIndex));
        // Raised last, as the share button is looked up by the index of the panel now showing.
        // With three panels it stands at 3 during the last one, so the next press finishes the
        // sequence.
        _sequenceIndex++;
    }

    IEnumerator ShowNextButtonLater()
    {
        yield return new WaitSeconds(_showNextButtonTime);
        SetNextButtonActive(true, this);
    }

    public void OnNextButtonClicked()
    {
        // The page that was read fades away over the next one.
        Afterimage.Leave(sceneObject, sceneObject, 1, TurningSeconds)?.ToFront();
        // The panel is destroyed through the asset, so this comes first, while the reference still
        // holds it.
        _currentSequenceData?.asset?.Unload();
        _currentSequenceData?.Unload();
        _currentSequenceData = null;
        if (_sequenceIndex < _sequenceClips.Length)
            PlayNextSequence();
        else
            isFinished = true;
        AudioController.instance.PlayOneShot(_continueButtonSound.asset, _continueButtonVolume);
    }

    protected override void OnFrame()
    {
        // The back key works only while the next button is visible and the loading screen has no
        // message open. Otherwise the press isn't taken here.
        if (!Input.backPressed || !_nextButtonContainer.activeSelf || Preloader.current is { openMessage: not null })
            return;
        Input.TakeBackPress();
        OnNextButtonClicked();
    }
}
