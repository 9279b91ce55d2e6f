/*
 * Explains where legendary cards are earned and, while an event runs, offers a way to it. Setup
 * draws the upgradeable, fills the texts and picks one of two button sets.
 * HandleGoToEventButtonPressed then closes the dialog and opens either the event's start dialog or
 * a notice that the event is over. Both read isEventRunning afresh, because the event can end
 * while the dialog is open.
 */
namespace Gildenrow;

/// <summary>Tells where legendary cards come from, which can't be bought for the upgrade that lacks them.</summary>
public sealed class LegendaryCardUpgradeDialog : DialogBase
{
    Text _titleText = null!, _contentText = null!, _noButtonText = null!, _goToEventButtonText = null!, _okayButtonText = null!;
    SceneObject _goToEventButton = null!, _okayButton = null!, _nopeButton = null!, _displayContainer = null!;
    Box _background = null!;
    /// <summary>
    /// When false, only the okay button is offered, even during an event.
    /// </summary>
    bool _allowShowGoToEventButton = true;

    /// <summary>
    /// The pattern also yields false when there is no current event service.
    /// </summary>
    static bool isEventRunning => EventService.current is { isEventRunning: true };

    public void Setup(IUpgradeable upgradeable)
    {
        var shown = CostumeDisplay.AddAndScaleTemplateToTransform(PictureOf(upgradeable), _displayContainer);
        // A business visual gets a level display that is told to stand still; with no picture,
        // shown is null and this is skipped.
        if (upgradeable is Business)
            shown?.Add<BusinessLevelDisplay>().StandStill();
        RarityStyle.ShowPanel(_background, upgradeable.GetDataAsset()!, upgradeable.GetRarity());
        var texts = UILocalizationSettings.main;
        _titleText.text = texts.legendaryEarningCardsTitle;
        _contentText.text = texts.legendaryEarningCardsDescription;
        _noButtonText.text = texts.noThanks;
        _goToEventButtonText.text = texts.goToEvent;
        _okayButtonText.text = texts.allRight;
        // One flag drives all three buttons: either "go to event" with "no thanks", or okay alone.
        var isEventOffered = _allowShowGoToEventButton && isEventRunning;
        _goToEventButton.SetActive(isEventOffered);
        _nopeButton.SetActive(isEventOffered);
        _okayButton.SetActive(!isEventOffered);
    }

    /// <summary>
    /// A business is drawn for its present level, a costume by its skin and a person in the costume
    /// now worn. Other data gives null, hence no picture.
    /// </summary>
    static Template? PictureOf(IUpgradeable upgradeable) => upgradeable.GetDataAsset() switch
    {
        BusinessData business => business.GetFlatBusinessVisual(upgradeable.GetUpgradeLevel()),
        CostumeData costume => DataManager.instance.GetSkin(costume).display?.largeTemplate,
        AbstractCharacterData person => person.currentCostume?.largeTemplate,
        _ => null,
    };

    public void HandleGoToEventButtonPressed()
    {
        Close();
        if (isEventRunning)
        {
            EventService.instance.RequestEventStartDialog();
            return;
        }
        var texts = UILocalizationSettings.main;
        ScreenManager.instance.ShowDialogAsync<BasicDialog>("BasicDialog", true, false,
            dialog => dialog.Initialize(texts.eventExpiredHeader, texts.eventExpiredDescription, texts.okButton));
    }
}
