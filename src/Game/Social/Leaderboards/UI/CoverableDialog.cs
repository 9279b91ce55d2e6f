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
