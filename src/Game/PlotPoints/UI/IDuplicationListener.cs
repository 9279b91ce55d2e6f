namespace Gildenrow;

/// <summary>Is told before the dim overlay lifts it, and when it is put back.</summary>
public interface IDuplicationListener
{
    void OnBeforeDuplicate();
    void OnAfterDuplicate();
}
