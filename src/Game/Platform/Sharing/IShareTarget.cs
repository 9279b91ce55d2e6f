namespace Gildenrow;

/// <summary>Where a shared picture goes.</summary>
public interface IShareTarget
{
    /// <param name="onDone">Called with the error, or with null on success.</param>
    void Share(string pictureFile, string text, Action<string?> onDone);

    void ShowFailure();
}
