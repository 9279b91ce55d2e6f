/*
 * Shows the card of a character that is ready to be unlocked and passes the player's decision on.
 * Setup must run first, because it stores the reward from which target, and through it each
 * report, is read. The dialog doesn't unlock anything itself: a press on the button raises
 * OnUnlock, and the subscriber acts. Closing is reported too, under another name.
 */
namespace Gildenrow;

/// <summary>Offers to unlock a character whose shards are complete.</summary>
public sealed class UnlockReadyDialog : DialogBase
{
    Text _titleText = null!, _buttonText = null!, _collectorTypeDisplay1 = null!, _collectorTypeDisplay2 = null!;
    SceneObject _cardSlot = null!;
    Button _unlockButton = null!;
    SceneObject _repeaterInfoContainer = null!;
    Image _repeaterCollectButtonIcon = null!;

    public event Action? OnUnlock;

    public AbstractCharacterUnlockShardReward? shardReward { get; private set; }
    public Button unlockButton => _unlockButton;

    /// <summary>
    /// Throws until Setup has stored a reward.
    /// </summary>
    AbstractCharacterData target => shardReward!.shardData.unlockAbstractCharacterData!;

    public void Setup(AbstractCharacterUnlockShardReward shardReward)
    {
        this.shardReward = shardReward;
        var texts = UILocalizationSettings.main;
        _titleText.text = texts.unlockReadyDialogTitle;
        _buttonText.text = texts.unlockReadyButton;
        var template = DataManager.instance.coreConfigurationData.artConfigurationData.lockedCharacterUnlockedShardsCardTemplate;
        var card = CostumeDisplay.AddAndScaleTemplateToTransform(template, _cardSlot)!.Get<UpgradableCardDisplay>()!;
        card.asInCollection = true;
        // Also disables the button on the card, so that the card serves as a picture and only the
        // dialog's own button unlocks.
        card.showNewBadge = card.showAffordableBadge = card.Get<Button>()!.interactable = false;
        card.Setup(target, CardProgressDisplayMode.PROGRESS_BAR, shardReward.contentMode);
        _repeaterInfoContainer.SetActive(target is RepeaterData);
        // What follows needs repeater data; for other characters the container was hidden just
        // above and its fields keep their old contents.
        if (target is not RepeaterData repeater)
            return;
        _repeaterCollectButtonIcon.sprite = RepeaterUtilities.GetRepeaterRewardIcon(repeater, repeater.level, shardReward.contentMode);
        _collectorTypeDisplay1.text = RepeaterUtilities.GetRepeaterTypeShortName(repeater, shardReward.contentMode);
        _collectorTypeDisplay2.text = texts.itemRepeater;
    }

    public void HandleUnlockPressed()
    {
        // Without a subscriber a press does nothing and isn't reported either.
        if (OnUnlock == null)
            return;
        // Sent before the event is raised, so the report is out whatever the handler does to the
        // dialog.
        Report("CollectorUnlockReady");
        OnUnlock();
    }

    /// <summary>
    /// Replaces the inherited handling: the close is reported first and then done with
    /// CloseSilently.
    /// </summary>
    public override void HandleCloseButtonPress()
    {
        Report("CollectorUnlockReadyClosed");
        CloseSilently();
    }

    void Report(string action) => Vantry.Instance.SendEvent(new ZRWActionEvent(action, target.name, ""));
}
