/*
 * Copies a picture under a time-stamped name when the answer object lets it, puts the copy's path
 * on the clipboard and shows a sheet, reporting null, a file error's message or the outcome's
 * name.
 */
using System.Globalization;
using System.IO;
using System.Text.RegularExpressions;

namespace Gildenrow;

/// <summary>Stands in for a system's sharing: the picture goes to "Shared" in the data folder, and its path to the clipboard.</summary>
public sealed partial class SharedFolder : IShareTarget
{
    public LateAnswer answer { get; } = new();

    /// <summary>Tells a shared picture from the player's own.</summary>
    [GeneratedRegex(@"^Gildenrow \d{4}-\d\d-\d\d \d\d\.\d\d\.\d\d\.png\z")]
    public static partial Regex FileName();

    public void Share(string pictureFile, string text, Action<string?> onDone) =>
        answer.Give(() => onDone(Copy(pictureFile)), outcome => onDone(outcome.ToString()));

    public void ShowFailure() => Show("failedTitle", "failedText", "");

    static string? Copy(string pictureFile)
    {
        try
        {
            var folder = Directory.CreateDirectory(Path.Combine(Machine.dataFolder, "Shared")).FullName;
            // The pattern in FileName must keep matching this format. Dots stand in for colons,
            // which Windows forbids in file names: 14:05:09 becomes 14.05.09.
            var time = Clock.OnTheWall(Clock.utcNow).ToString("yyyy-MM-dd HH.mm.ss", CultureInfo.InvariantCulture);
            var copy = Path.Combine(folder, $"Gildenrow {time}.png");
            // Names are only exact to the second, so another share within the same second replaces
            // the first instead of failing.
            File.Copy(pictureFile, copy, overwrite: true);
            NativeSharingUtils.CopyToClipboard(copy);
            Show("title", "text", copy);
            return null;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            return failure.Message;
        }
    }

    static void Show(string title, string text, string path)
    {
        var words = Sheet.Words("sheet-sharing");
        Sheet.Show(new((string)words[title], string.Format((string)words[text], path), new((string)words["done"])) { isMeant = true });
    }
}
