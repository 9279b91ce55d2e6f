/*
 * Holds the shared texts of events as localizable strings. Code reaches them through main, which
 * goes by way of the DataManager's common event data and has no fallback if that is missing.
 */
namespace Gildenrow;

/// <summary>The texts that all events share.</summary>
public class EventCommonLocalizationSettings : DataAsset
{
    public LocalizableString complete = new(), @event = new(), letsGo = new(), noThanks = new(), collectRewards = new(),
        eventRules = new(), backToMainTown = new(), returnToTownTitle = new(), returnToTownContent = new(), stayButton = new(),
        leaveButton = new(), eventComplete = new(), loading = new(), loadingEventTown = new(), loadingMainTown = new(),
        purchaseWaitsTitle = new(), purchaseWaitsContent = new();

    /// <summary>Read it only while an event is loaded.</summary>
    public static EventCommonLocalizationSettings main => DataManager.instance.eventCommonData!.localizationSettings!;

    /// <summary>
    /// The same text under a name that needs no @, as event is a C# keyword.
    /// </summary>
    public LocalizableString eventString => @event;
}
