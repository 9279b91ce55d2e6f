namespace Gildenrow;

/// <summary>A sequence that waits until a dialog may interrupt the player, and optionally for a content and a screen.</summary>
public class SafeForDialogSequenceData : ConditionalSequenceData
{
    readonly UserData.Content? _contentMode;
    readonly ScreenID? _screen;

    public SafeForDialogSequenceData(UserData.Content? contentMode, ScreenID? screenId, SequenceStartCallback onStartCallback,
        string? name = null)
        : base(onStartCallback, null)
    {
        (_contentMode, _screen, this.name) = (contentMode, screenId, name);
        meetsConditionsCallback = IsSafeForDialog;
    }

    // What flies to the purses would cover the dialog.
    public bool IsSafeForDialog() => LootExplosion.lootSprites.Count == 0
        && ScreenManager.current is { } screens && screens.IsSafeForInterruption()
        && (_contentMode == null || _contentMode == UserDataService.instance.contentMode)
        && (_screen == null || _screen == screens.currentScreenID);
}
