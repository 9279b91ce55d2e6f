namespace Gildenrow;

/// <summary>Keeps a copy of the save somewhere: in files, or at the server.</summary>
public interface IStoreService
{
    bool isRemote { get; }

    void Load(Action<GSSelectionType, LoadMethod, GSObject?, GSError?> onComplete);

    /// <summary>Gets the text of the whole save and picks its part; may run beside the main thread.</summary>
    void Save(Category category, string data, Action<GSError?> onComplete);
}
