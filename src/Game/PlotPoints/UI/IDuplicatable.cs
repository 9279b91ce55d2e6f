namespace Gildenrow;

/// <summary>Can be lifted above the dim overlay.</summary>
public interface IDuplicatable
{
    bool IsReadyToDuplicate();
    SceneObject CreateVisualDuplicate();
}
