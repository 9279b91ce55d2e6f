namespace Gildenrow;

/// <summary>Where a shared picture goes.</summary>
public interface IShareTarget
{
    /// <param name="onDone">With what went wrong, or none.</param>
    void Share(string pictureFile, string text, Action<string?> onDone);

    void ShowFailure();
}
