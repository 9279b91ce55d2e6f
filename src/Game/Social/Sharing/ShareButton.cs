/*
 * Runs a share from press to decision as one task. Share hides and shows the listed objects, waits
 * for ShareService's picture, opens ShareDialog with it and waits until that is gone. Both waits
 * for an answer have a time limit, and the finally block restores the objects on each way out.
 * _isSharing keeps a second press from starting another task meanwhile.
 */
namespace Gildenrow;

/// <summary>Shares a screenshot. The listed objects stay hidden until the player has decided.</summary>
public sealed class ShareButton : Component
{
    SceneObject? _dialogContainer;
    SceneObject[] _hideObjectsInScreenshot = [], _showObjectsInScreenshot = [];

    bool _isSharing;

    public event Action? OnBeforeScreenshot, OnAfterScreenshot;

    static float timeout => DataManager.instance.shareConfigurationData?.shareFailedTimeout ?? ShareConfigurationData.DefaultTimeout;

    protected override void OnCreated() => Get<Button>()?.onClick.Add(HandlePress);

    // A task and not a routine: the button hides itself for the screenshot, which would end a routine.
    public void HandlePress()
    {
        if (!_isSharing)
            TaskManager.CreateTask(Share()).Start();
    }

    IEnumerator Share()
    {
        var (isTaken, isWanted, service) = (false, true, ShareService.current);
        ShareDialog? dialog = null;
        Arrange(forPicture: true);
        try
        {
            // Without a service, or with one that is busy and ignores the call, isTaken stays
            // false and the wait below simply runs out.
            service?.TakeScreenshot(null, null, () => isTaken = true);
            yield return Within(timeout, () => isTaken);
            if (!isTaken || !isAlive || ScreenManager.current is not { } screens)
                yield break;
            screens.ShowDialogAsync<ShareDialog>(nameof(ShareDialog), false, false, ready =>
            {
                dialog = ready;
                // The dialog may be ready only after the time limit. isWanted is false by then,
                // and the dialog isn't moved into the container.
                if (isWanted && _dialogContainer.Exists())
                    ready.sceneObject.SetParent(_dialogContainer);
                ready.SetData(service!.GetScreenshot()!);
            });
            yield return Within(timeout, () => dialog != null);
            // The objects stay hidden for as long as the dialog exists.
            while (dialog.Exists())
                yield return null;
        }
        finally
        {
            // Reached after a timeout, an early exit or an exception too, so the button can be
            // pressed again.
            isWanted = false;
            if (isAlive)
                Arrange(forPicture: false);
        }
    }

    static IEnumerator Within(float seconds, Func<bool> isDone)
    {
        // Ends alike on success and on timeout, so the caller must test the condition again
        // afterwards.
        for (var time = 0f; time < seconds && !isDone(); time += FrameTime.delta)
            yield return null;
    }

    void Arrange(bool forPicture)
    {
        // The busy flag changes together with the objects, and the events come after both lists
        // are arranged.
        _isSharing = forPicture;
        Array.ForEach(_hideObjectsInScreenshot, hidden => hidden.SetActive(!forPicture));
        Array.ForEach(_showObjectsInScreenshot, shown => shown.SetActive(forPicture));
        (forPicture ? OnBeforeScreenshot : OnAfterScreenshot)?.Invoke();
    }
}
