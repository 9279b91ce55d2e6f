/*
 * Creates a ScriptPerformer, keeps it across scene changes and closes the panel. While a performer
 * exists, another press only shows a warning.
 */
using static Gildenrow.SettingsNotification.NotificationTypes;

namespace Gildenrow;

/// <summary>Debug panel: has a script played before the tester's eyes. A toast tells the outcome.</summary>
public sealed class BDDDialogController : DialogBase
{
    Template BddPerformer = null!;
    string _passedMessage = "", _failedMessage = "", _playingMessage = "";

    public void RunBdd()
    {
        if (Stage.FindFirst<ScriptPerformer>() != null)
        {
            SettingsNotification.Show(WARNING, _playingMessage);
            return;
        }
        var performer = Stage.Create<ScriptPerformer>(BddPerformer);
        performer.sceneObject.KeepAcrossScenes();
        // The handler still works after the panel has closed, since it needs only the message
        // strings and the shared toast. A null failure means the script passed.
        performer.onEnded += TellOutcome;
        Close();
    }

    void TellOutcome(string? failure) =>
        SettingsNotification.Show(failure == null ? FEEDBACK : ERROR, failure == null ? _passedMessage : $"{_failedMessage} {failure}");
}
