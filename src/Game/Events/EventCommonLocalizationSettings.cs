/*
 * Keeps the texts that events have in common as localizable strings, each created with the asset.
 */
namespace Gildenrow;

/// <summary>What every event says.</summary>
public sealed class EventCommonLocalizationSettings : DataAsset
{
    public LocalizableString complete = new(), @event = new(), letsGo = new(), noThanks = new(), collectRewards = new(), eventRules = new(), backToMainTown = new(), returnToTownTitle = new(),
        returnToTownContent = new(), stayButton = new(), leaveButton = new(), eventComplete = new(), loading = new(), loadingEventTown = new(), loadingMainTown = new();

    /// <summary>
    /// The same object as the field whose name needs an @ because it is a C# keyword.
    /// </summary>
    public LocalizableString eventString => @event;
}
