namespace Gildenrow;

/// <summary>Lets a tester reach an icon's download button and its broken picture. In production these keys only type.</summary>
public sealed class AvatarReviewUtility : Component
{
    static readonly (Key key, AvatarReviewConnectionMode mode, string word)[] Keys =
    [
        (Key.ShiftJ, AvatarReviewConnectionMode.normal, "normal"),
        (Key.ShiftK, AvatarReviewConnectionMode.network, "Network"),
        (Key.ShiftL, AvatarReviewConnectionMode.broken, "broken"),
    ];

    public static AvatarReviewConnectionMode ConnectionMode { get; set; }

    protected override void OnFrame()
    {
        if (PlatformUtility.isProd)
            return;
        foreach (var (_, mode, word) in Keys.Where(static entry => Input.GetKeyDown(entry.key)))
        {
            ConnectionMode = mode;
            Log.Info("#Avatars#Setting connection mode to " + word);
        }
    }
}
