/*
 * Switches the player between the town and the event behind a loading screen. Open shows the
 * dialog and has Initialize fill in its texts and pictures, choose the other content and start
 * FakeLoad. That routine changes contentMode, loads or unloads the costume bundle, runs the bar
 * for a fixed time and closes with the caller's callback.
 */
namespace Gildenrow;

/// <summary>Covers the screen while the game changes from the town to the event, or back.</summary>
public sealed class EventLoadingDialog : DialogBase
{
    const float Seconds = 2;

    Image _posterImage = null!, _backingImage = null!;
    Box _loadingProgressImage = null!;
    Text _titleText = null!, _loadingText = null!, _loadingMessageText = null!, _loadingProgressText = null!;
    Action? _onComplete;

    public static void Open(string loadingMessage, Action? onComplete)
    {
        Afterimage.LeaveAll(ScreenManager.instance.effectsContainer, ScreenManager.ClosingSeconds);
        ScreenManager.instance.ShowDialogSync<EventLoadingDialog>(DataManager.instance.eventCommonData!.eventLoadingDialog!, false, false,
            dialog => dialog.Initialize(loadingMessage, onComplete));
    }

    public void Initialize(string loadingMessage, Action? onComplete)
    {
        _onComplete = onComplete;
        _titleText.text = DataManager.instance.scheduledEventData!.displayName!;
        _loadingText.text = EventCommonLocalizationSettings.main.loading;
        _loadingMessageText.text = loadingMessage;
        _posterImage.sprite = EventThemeSettings.current?.posterSprite;
        _backingImage.sprite = EventThemeSettings.current?.loadingSpinnerBacking;
        if (DataManager.instance.GetLoadingScreenBackground() is { } background)
            Stage.Create(background, _titleText.sceneObject.parent).siblingIndex = 0;
        UpdateLoadingGraphics(0);
        var isInTown = UserDataService.instance.contentMode == UserData.Content.Permanent;
        // The target is the opposite of the present mode: Permanent leads to TimeLimitedEvent, and
        // any other mode leads to Permanent.
        StartRoutine(FakeLoad(isInTown ? UserData.Content.TimeLimitedEvent : UserData.Content.Permanent));
    }

    IEnumerator FakeLoad(UserData.Content contentType)
    {
        // Holds the welcome back during the switch. The finally block lifts the delay even if a
        // step in between throws.
        ScreenManager.current?.DelayContentWelcomeBack(true);
        try
        {
            UserDataService.instance.contentMode = contentType;
            if (contentType == UserData.Content.TimeLimitedEvent)
                yield return AssetManager.Instance.LoadBundle(Constants.EVENT_COSTUMES_ASSET_BUNDLE_NAME, null, Log.Exception);
            else
                AssetManager.Instance.UnloadBundleAssets(Constants.EVENT_COSTUMES_ASSET_BUNDLE_NAME, true);
            // Frees the former content's memory while the loading dialog hides the pause.
            GC.Collect();
            // The bar follows the clock and not the loading, which comes before it: after 0.5 of
            // the 2 seconds it stands at 25%.
            for (var time = 0f; time < Seconds; time += FrameTime.delta)
            {
                UpdateLoadingGraphics(time / Seconds);
                yield return null;
            }
        }
        finally
        {
            ScreenManager.current?.DelayContentWelcomeBack(false);
        }
        CloseWith(_onComplete);
    }

    public void UpdateLoadingGraphics(float progress)
    {
        _loadingProgressImage.fill = progress;
        _loadingProgressText.text = $"{(int)(progress * 100)}%";
    }

    /// <summary>
    /// Empty, so that the back button does not interrupt the switch.
    /// </summary>
    public override void HandleBackButtonPressed() { }
}
