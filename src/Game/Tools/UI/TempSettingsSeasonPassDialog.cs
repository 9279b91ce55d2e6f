/*
 * Reads the season pass service every frame to show the id, source, state and points of the pass.
 * HandleEndPressed ends a running pass. HandleStartPressed looks up the typed id, and
 * HandleAnswer, its callback, starts the pass that was found or reports why there is none.
 */
using static Gildenrow.SettingsNotification.NotificationTypes;

namespace Gildenrow;

/// <summary>Debug panel: which pass runs and where its service stands. It takes the player through that pass, or starts another.</summary>
public sealed partial class TempSettingsSeasonPassDialog : Component
{
    Text _currentId = null!, _source = null!, _status = null!, _points = null!;
    InputField _newPassId = null!;
    string _forcedSource = "", _cacheSource = "", _serverSource = "";
    string _doneMessage = "", _endedMessage = "", _noPassMessage = "", _startedMessage = "", _unknownIdMessage = "", _noAnswerMessage = "";

    // The service tells nobody when it changes its state.
    protected override void OnFrame()
    {
        if (SeasonPassService.instance is not { } service)
            return;
        var settings = service.GetSettings();
        _currentId.text = settings?.ChallengeID ?? "--";
        // SpecificSettings is compared before the cache flag is looked at, so a forced pass is
        // shown as forced whatever that flag says.
        _source.text = settings == null ? "--"
            : settings == service.SpecificSettings ? _forcedSource
            : service.GetSettingsDataManager().isLocalDataUsed ? _cacheSource
            : _serverSource;
        _status.text = service.state?.GetType().Name ?? "--";
        _points.text = $"{SeasonPassService.GetProgressRepository().challengePoints}";
    }

    public void HandleEndPressed()
    {
        // The pattern also fails on a null service, which therefore gives the same warning as a
        // pass that isn't running.
        if (SeasonPassService.instance is not { state: RunSeasonPassServiceState } service)
        {
            SettingsNotification.Show(WARNING, _noPassMessage);
            return;
        }
        service.ForceEndSeasonPass();
        SettingsNotification.Show(FEEDBACK, _endedMessage);
    }

    /// <summary>
    /// Spaces around the typed id are cut off before the lookup. Without a service the button does
    /// nothing and shows no message.
    /// </summary>
    public void HandleStartPressed() => SeasonPassService.instance?.LoadSettingsByIdAndApply(_newPassId.text.Trim(), HandleAnswer);

    void HandleAnswer(SeasonPassLookup answer)
    {
        if (answer.settings is not { } settings)
        {
            SettingsNotification.Show(ERROR, answer.isNoSuchPass ? _unknownIdMessage : _noAnswerMessage);
            return;
        }
        SeasonPassService.instance!.ForceStartNewSeasonPass(settings);
        SettingsNotification.Show(FEEDBACK, _startedMessage);
    }
}
