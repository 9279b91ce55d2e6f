namespace Gildenrow;

/// <summary>A board's dialog, which is covered while an error of its own lies above it.</summary>
public abstract class CoverableDialog : DialogBase
{
    SceneObject _overlay = null!;

    int _numOfOverlayRequests;

    public override void HandleBackButtonPressed()
    {
        if (_numOfOverlayRequests == 0)
            base.HandleBackButtonPressed();
    }

    /// <summary>Who closes the log-in knows it, and is told nothing.</summary>
    protected void ShowFriendsError(AbstractServiceError error, Action afterwards)
    {
        if (FacebookFriendsDialogUtilities.IsLoginCancelled(error))
            afterwards();
        else
            FacebookFriendsDialogUtilities.ShowErrorDialog(error, shown => CoverWhileOpen(shown, afterwards));
    }

    protected void CoverWhileOpen(DialogBase error, Action afterwards)
    {
        if (!isAlive)
            return;
        _overlay.SetActive(++_numOfOverlayRequests > 0);
        error.onClosed += _ =>
        {
            if (!isAlive)
                return;
            _overlay.SetActive(--_numOfOverlayRequests > 0);
            afterwards();
        };
    }
}
