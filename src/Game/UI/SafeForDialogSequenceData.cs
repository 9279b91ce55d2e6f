namespace Gildenrow;

/// <summary>Waits until a dialog disturbs nobody, and for a content and a screen if it names them.</summary>
public class SafeForDialogSequenceData : ConditionalSequenceData
{
    readonly UserData.Content? _contentMode;
    readonly ScreenID? _screen;

    public SafeForDialogSequenceData(UserData.Content? contentMode, ScreenID? screenId, SequenceStartCallback onStartCallback)
        : base(onStartCallback, null)
    {
        (_contentMode, _screen) = (contentMode, screenId);
        meetsConditionsCallback = IsSafeForDialog;
    }

    public bool IsSafeForDialog() => ScreenManager.current is { } screens && screens.IsSafeForInterruption()
        && (_contentMode == null || _contentMode == UserDataService.instance.contentMode)
        && (_screen == null || _screen == screens.currentScreenID);
}
