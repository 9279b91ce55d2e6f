namespace Gildenrow;

/// <summary>Is ready once the template of a task's panel is loaded. It fills nothing.</summary>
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
