/*
 * Puts the question of leaving the season next to a hero's card and, on a yes, calls
 * SeasonService.EndSeason, which checks the goals itself and may do nothing. Setup fills the card
 * and OnClosed cleans it up, so the two belong together. The opening animation holds back both the
 * back key and visual copies.
 */
namespace Gildenrow;

/// <summary>Asks whether the season should end.</summary>
public sealed class EndSeasonDialog : DialogBase, IDuplicatable
{
    UpgradableCardDisplay _cardItem = null!;
    AssetReferenceCharacterData _cardCharacterData = new();
    Text _titleText = null!, _noButtontext = null!, _yesButtonText = null!, _tipText = null!;
    Button _yesButton = null!;
    Animator? _animator;

    public SceneObject yesButton => _yesButton.sceneObject;

    public void Setup()
    {
        _cardItem.showAffordableBadge = _cardItem.showNewBadge = false;
        if (_cardCharacterData.asset is { } hero)
            _cardItem.Setup(hero, CardProgressDisplayMode.PROGRESS_BAR);
        var texts = UILocalizationSettings.main;
        // The index starts at zero, so the first season is shown as 1.
        _titleText.text = texts.endSeasonDialogTitle.FormatLocalized(UserData.current!.seasonIndex + 1);
        _noButtontext.text = texts.endSeasonDialogNoButton;
        _yesButtonText.text = texts.endSeasonDialogYesButton;
        _tipText.text = texts.endSeasonDialogTip;
        UISounds.Play(sounds => sounds.openMenu);
    }

    public void HandleOKButtonPressed()
    {
        if (_yesButton.interactable)
        {
            // Switched off before the call, so a second press while the dialog closes can't ask
            // for the season's end again.
            _yesButton.interactable = false;
            SeasonService.instance.EndSeason();
        }
        Close();
    }

    public override void OnClosed(DialogBase dialog)
    {
        base.OnClosed(dialog);
        _cardItem.Cleanup();
    }

    public override void HandleBackButtonPressed()
    {
        if (IsReadyToDuplicate())
            base.HandleBackButtonPressed();
    }

    /// <summary>
    /// True without an animator or once stateTime has reached 1; at 0.4 the answer is still no.
    /// </summary>
    public bool IsReadyToDuplicate() => _animator is not { stateTime: < 1 };
    public SceneObject CreateVisualDuplicate() => Stage.Copy(yesButton);
}
