namespace Gildenrow;

public partial class UserData
{
    /// <summary>A name that is paid for while the server hasn't answered yet; else empty.</summary>
    public string openRename { get => GetProperty("", "openRename"); set => SetProperty(value, "openRename"); }

    /// <summary>The daze coins that were taken for it.</summary>
    public double openRenameCost { get => GetProperty(0d, "openRenameCost"); set => SetProperty(value, "openRenameCost"); }

    /// <summary>An avatar that was picked while the server hasn't heard of it yet; else empty.</summary>
    public string openAvatar { get => GetProperty("", "openAvatar"); set => SetProperty(value, "openAvatar"); }
}
