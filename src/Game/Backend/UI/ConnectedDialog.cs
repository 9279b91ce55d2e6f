/*
 * Shows four given texts and passes the callback of the pressed button to CloseWith. Initialize
 * must come before a press, because it is what stores the callbacks.
 */
namespace Gildenrow;

/// <summary>For a player whose street is linked: the achievements, and the way out.</summary>
public sealed class ConnectedDialog : DialogBase
{
    Text _title = null!, _content = null!, _signOutButtonText = null!, _achievementsButtonText = null!;
    Action? _signOutButtonCallback, _achievementsButtonCallback;

    public void Initialize(string title, string content, string signOutButtonText, string achievementsButtonText,
        Action? signOutCallback, Action? achievementsCallback)
    {
        _title.text = title;
        _content.text = content;
        _signOutButtonText.text = signOutButtonText;
        _achievementsButtonText.text = achievementsButtonText;
        (_signOutButtonCallback, _achievementsButtonCallback) = (signOutCallback, achievementsCallback);
    }

    public void HandleSignOutButtonPress() => CloseWith(_signOutButtonCallback);
    public void HandleAchievementsButtonPress() => CloseWith(_achievementsButtonCallback);

    /// <summary>
    /// Lets go of both delegates, so that a reference to the destroyed dialog doesn't keep the
    /// objects behind them alive.
    /// </summary>
    protected override void OnDestroyed() => _signOutButtonCallback = _achievementsButtonCallback = null;
}
