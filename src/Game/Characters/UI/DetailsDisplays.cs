/*
 * Fills the panels that describe a character, business or repeater in detail: level and cards,
 * shards still needed, time to the next delivery, and unlock season. Callers hand data to a
 * panel's Setup, and the panels for cards, locked characters and repeaters hide themselves when
 * given null. RepeaterDetailsDisplay drives a RepeaterTimerDisplay and listens for its completion;
 * the other panels change only when called again.
 */
using System.Globalization;

namespace Gildenrow;

/// <summary>The level of something owned, and its cards for the next one.</summary>
public sealed class CardCountDisplay : Component
{
    Text _levelText = null!, _progressText = null!;
    Box _progressBar = null!;

    public void Setup(IUpgradeable? owned)
    {
        sceneObject.SetActive(owned != null);
        if (owned == null)
            return;
        // The model is made anew on each call and not kept, so the texts and the bar show the
        // state at the time of Setup.
        var card = new CardModel(owned.GetDataAsset()!, UserDataService.instance.contentMode);
        _levelText.text = card.level.ToString(CultureInfo.InvariantCulture);
        _progressText.text = card.GetCount(card.ownedCards);
        _progressBar.fill = card.GetProgress(card.ownedCards);
    }
}

/// <summary>How to win a stranger over.</summary>
public sealed class LockedDetailsDisplay : Component
{
    Text _lockedCharacterDescription = null!, _shardDetailsText = null!, _shardProgressBarText = null!, _shardConversionDescription = null!;
    SceneObject _shardDetailsContainer = null!;
    Image _shardIcon = null!;
    Box _shardProgressBar = null!;

    public void Setup(AbstractCharacterData? stranger)
    {
        sceneObject.SetActive(stranger != null);
        if (stranger == null)
            return;
        var texts = UILocalizationSettings.main;
        var shards = stranger.shardData;
        _lockedCharacterDescription.text = texts.characterLockedDescription;
        // The general text and the shard container exclude each other: one is shown exactly when
        // the other is hidden.
        _lockedCharacterDescription.sceneObject.SetActive(shards == null);
        _shardDetailsContainer.SetActive(shards != null);
        if (shards == null)
            return;
        var (held, needed) = (ShardService.GetShardCount(shards), ShardUtilities.GetRequiredShards(shards));
        // If the service or the shard is missing, the chain ends in null and the icon gets no
        // sprite, while the texts and the bar are still filled.
        _shardIcon.sprite = ServiceLocator.instance.GetService<ShardService>()?.GetShard(shards)?.GetSmallDisplayIcon();
        _shardDetailsText.text = texts.characterLockedShardDescription;
        _shardConversionDescription.text = texts.shardConversionInfoDescription;
        // Dividing by a float keeps the fraction, so 5 of 20 fills 0.25. The cap holds 25 of 20 at
        // 1, and a need of zero gives a full bar instead of a division by zero.
        _shardProgressBar.fill = needed > 0 ? Math.Min(1, held / (float)needed) : 1;
        _shardProgressBarText.text = $"{held}/{needed}";
    }
}

/// <summary>What a repeater brings and when; once it is there, the way to it.</summary>
public sealed class RepeaterDetailsDisplay : Component
{
    Text _repeaterTypeName = null!, _repeaterCollectInText = null!, _goToRepeaterText = null!;
    RepeaterTimerDisplay _repeaterRemainingTimeDisplay = null!;
    SceneObject _collectInContainer = null!, _goToRepeaterContainer = null!;
    RepeaterData? _repeater;

    public void Setup(RepeaterData? repeater, UserData.Content contentMode)
    {
        _repeater = repeater;
        sceneObject.SetActive(repeater != null);
        if (repeater == null)
            return;
        var texts = UILocalizationSettings.main;
        _repeaterTypeName.text = RepeaterUtilities.GetRepeaterTypeName(repeater, contentMode);
        _repeaterCollectInText.text = texts.repeaterCollectIn;
        _goToRepeaterText.text = texts.goToRepeater;
        // Setup may run again for another repeater; taking the handler off first prevents it from
        // being called twice.
        _repeaterRemainingTimeDisplay.onTimerComplete -= ShowWay;
        _repeaterRemainingTimeDisplay.onTimerComplete += ShowWay;
        _repeaterRemainingTimeDisplay.Setup(repeater);
        // Comes after the timer's Setup, since ShowWay asks the timer whether it is complete.
        ShowWay();
    }

    /// <summary>
    /// Also runs as the timer's completion handler, so _repeater must be set before the timer can
    /// fire; Setup stores it first. An unlocked repeater shows exactly one of the two containers, a
    /// locked one neither.
    /// </summary>
    void ShowWay()
    {
        var isOwned = _repeater!.IsUnlocked();
        _collectInContainer.SetActive(isOwned && !_repeaterRemainingTimeDisplay.isComplete);
        _goToRepeaterContainer.SetActive(isOwned && _repeaterRemainingTimeDisplay.isComplete);
    }

    public void HandleGoToRepeaterButton()
    {
        // The surrounding dialog, if there is one, is closed before the map opens, so that it
        // doesn't stay over the map.
        GetInParents<DialogBase>()?.Close();
        ScreenManager.instance.ShowScreen(ScreenID.Map);
        ScreenManager.instance.mapScreen?.ScrollToCharacter(_repeater);
    }
}

/// <summary>Counts down to a repeater's next delivery.</summary>
public sealed class RepeaterTimerDisplay : TimerDisplay
{
    RepeaterData? _repeaterData;

    public void Setup(RepeaterData repeaterData)
    {
        _repeaterData = repeaterData;
        // Refreshes the text at once, so the previous repeater's time doesn't linger.
        UpdateTimerText();
    }

    /// <summary>
    /// The remaining time is worked out afresh on each call, with the content mode current at that
    /// moment. Before Setup it is zero.
    /// </summary>
    protected override TimeSpan GetRemainingTime() =>
        _repeaterData == null ? TimeSpan.Zero : RepeaterUtilities.GetRepeaterRemainingTime(_repeaterData, UserDataService.instance.contentMode);

    protected override string GetRemainingTimeFormatted(TimeSpan remainingTime) =>
        FormattingUtilities.GetFormattedFriendlyTimeWithSpacesAndLeadingZeros(remainingTime);

    /// <summary>
    /// Sending zero through the usual formatter gives a finished timer the same layout as a running
    /// one.
    /// </summary>
    protected override string GetCompletedMessage() => GetRemainingTimeFormatted(TimeSpan.Zero);
}

/// <summary>The season in which somebody comes to town.</summary>
public sealed class SeasonUnlockDisplay : Component
{
    Text _seasonText = null!, _seasonNumberText = null!;

    public void Setup(string seasonText, AbstractCharacterData data)
    {
        _seasonText.text = seasonText;
        _seasonNumberText.text = data.unlockSeason.ToString(CultureInfo.InvariantCulture);
    }

    public void Show(bool show) => sceneObject.SetActive(show);
}
