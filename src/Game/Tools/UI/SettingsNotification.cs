/*
 * Finds the toast in the stage or creates it from the debug bundle, then sets its text and colour
 * and plays its clip. Any tool can call the static Show without holding a reference.
 */
namespace Gildenrow;

/// <summary>The toast of the debug tools. Its clip shows it and hides it again.</summary>
public sealed class SettingsNotification : Component
{
    Colour _errorColor, _warningColor, _feedbackColor;
    Graphic? _backgroundImage;
    Text? _textField;
    Animator? _animator;

    public enum NotificationTypes { ERROR, WARNING, FEEDBACK }

    /// <summary>All tools share one toast, which outlives the panel that asked for it.</summary>
    public static void Show(NotificationTypes type, string msg) =>
        (Stage.FindFirst<SettingsNotification>() ?? DebugBundle.Show<SettingsNotification>("DebugToast")).ShowMessage(type, msg);

    /// <summary>
    /// Each part is checked by itself, so a missing one costs a warning in the log and the others
    /// still take effect.
    /// </summary>
    public void ShowMessage(NotificationTypes type, string msg)
    {
        if (_textField != null)
            _textField.text = msg;
        else
            Log.Warning("Cannot show message text because text field is null");

        if (_backgroundImage != null)
            _backgroundImage.colour = ColourOf(type);
        else
            Log.Warning("Cannot change background image because that image is null");

        // Comes last, so that the clip starts with the new text and colour in place.
        if (_animator != null)
            _animator.Play("Notification");
        else
            Log.Warning("Cannot change animator because it is null");
    }

    /// <summary>
    /// A value outside the enum, such as a cast 3, gives a fully transparent background instead of
    /// an exception.
    /// </summary>
    Colour ColourOf(NotificationTypes type) => type switch
    {
        NotificationTypes.FEEDBACK => _feedbackColor,
        NotificationTypes.WARNING => _warningColor,
        NotificationTypes.ERROR => _errorColor,
        _ => Colour.Black.WithAlpha(0),
    };
}
