/*
 * Gives read access to settings common to all events, with the texts and the loading dialog
 * reached through asset references, and decides from which season on a player qualifies.
 */
namespace Gildenrow;

/// <summary>The settings that all events share.</summary>
public sealed class EventCommonData : DataAsset
{
    EventUISettings? _uiSettings = null;
    AssetReferenceEventCommonLocalizationSettings _localizationSettings = new();
    AssetReferenceTemplate _eventLoadingDialog = new();
    int _minimumRequiredSeason = 3;

    public EventUISettings? uiSettings => _uiSettings;
    public EventCommonLocalizationSettings? localizationSettings => _localizationSettings.asset;
    public Template? eventLoadingDialog => _eventLoadingDialog.asset;
    public int minimumRequiredSeason => _minimumRequiredSeason;

    /// <summary>
    /// The minimum itself qualifies: with 3, a seasonIndex of 3 passes and 2 doesn't.
    /// </summary>
    public bool IsAboveSeasonRequirement(UserData userData) => userData.seasonIndex >= minimumRequiredSeason;
}
