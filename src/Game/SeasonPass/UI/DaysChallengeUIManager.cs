namespace Gildenrow;

/// <summary>Loads the template of a task's panel. It creates no panels: the days challenge has no settings.</summary>
public sealed class DaysChallengeUIManager : Component
{
    AssetReferenceTemplate _goalPanelTemplate = new();

    public bool IsInitialized { get; private set; }

    public IEnumerator Initialize()
    {
        if (!_goalPanelTemplate.IsAssetLoaded)
            yield return _goalPanelTemplate.LoadAsync();
        IsInitialized = true;
    }
}
