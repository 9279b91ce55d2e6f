namespace Gildenrow;

public static class NativeSharingUtils
{
    public static void CopyToClipboard(string message)
    {
        if (message.Length > 0)
            Machine.writeClipboard(message);
    }

    [Seam("shares nothing: no picture is captured yet")]
    public static void OpenNativeShareDialog(string shareText) { }
}
