/*
 * Supplies the shared dialog with the scheduled event's name, the liquor left and its converted
 * amount. Both scheduled data and event balance must be loaded.
 */
namespace Gildenrow;

/// <summary>The result of the event that has just closed.</summary>
public sealed class EventCompleteDialog : AbstractEventCompleteDialog
{
    Image _eventLiquorImage = null!;

    protected override void UpdateUI()
    {
        var data = DataManager.instance;
        Fill(data.scheduledEventData!.displayName!, summary.softCurrency,
            data.eventBalance!.ConvertEventSoftCurrencyToPermanentSoftCurrency(summary.softCurrency),
            EventCommonLocalizationSettings.main.collectRewards);
        _eventLiquorImage.sprite = EventThemeSettings.current?.GetCurrencySpriteFromCurrency(UserData.Currency.Liquor)
            ?? _eventLiquorImage.sprite;
    }

    /// <summary>
    /// Null when the service has no milestone list, which makes CreateEventResult throw.
    /// </summary>
    protected override IEnumerable<EventMilestoneThreshold>? GetThresholds() => EventService.instance.milestoneList?.thresholds;
}
