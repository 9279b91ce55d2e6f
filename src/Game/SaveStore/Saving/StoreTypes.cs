namespace Gildenrow;

public enum Category { User = 1, PermanentProgression, EventProgression }

[Flags]
public enum StoreServiceType { Local = 1, Remote = 2, Both = 3 }

public enum LoadMethod { GAME_SERVICE, DEVICE }

public enum GSSelectionType { LOCAL = 1, REMOTE, UNDECIDED, UNKNOWN = 100 }

public enum GSErrorType { LoadFailed, SaveFailed, SaveTampered, UnexpectedFormat, UserBanned, MaintenanceMode }

public sealed record GSError(GSErrorType type, string message);

public sealed class SessionInfo
{
    public string key = "";
}

/// <summary>Keeps a copy of the save somewhere: in files, or at the server.</summary>
public interface IStoreService
{
    bool isRemote { get; }

    void Load(Action<GSSelectionType, LoadMethod, GSObject?, GSError?> onComplete);

    /// <summary>Gets the text of the whole save and picks its part; may run beside the main thread.</summary>
    void Save(Category category, string data, Action<GSError?> onComplete);
}
