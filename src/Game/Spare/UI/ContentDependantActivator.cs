namespace Gildenrow;

/// <summary>Keeps its object active only in some contents. It goes on listening while it is hidden.</summary>
public sealed class ContentDependantActivator : Component
{
    List<UserData.Content> activeContentModes = [];
    UserDataService? _player;

    // A task: a routine of this object would end when it hides itself.
    protected override void OnCreated() => TaskManager.CreateTask(Follow()).Start();

    IEnumerator Follow()
    {
        while (UserDataService.current is not { isInitialized: true })
            yield return null;
        if (!isAlive)
            yield break;
        _player = UserDataService.current;
        _player.onContentChanged += OnContentChangedHandler;
        _player.onAscensionFinished += RefreshActiveState;
        RefreshActiveState();
    }

    void OnContentChangedHandler(UserData.Content newContent, UserData.Content oldContent) => RefreshActiveState();

    public void RefreshActiveState() => sceneObject.SetActive(activeContentModes.Contains(UserDataService.instance.contentMode));

    protected override void OnDestroyed()
    {
        if (_player == null)
            return;
        _player.onContentChanged -= OnContentChangedHandler;
        _player.onAscensionFinished -= RefreshActiveState;
    }
}
