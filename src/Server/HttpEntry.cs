using System;
using System.IO;
using System.Text;
using System.Text.RegularExpressions;

namespace Gildenrow.Server;

/// <summary>What goes out: a text, or a file as it lies on the disk.</summary>
sealed record Answer(int status, string contentType, byte[] content, string? file = null)
{
    public long length => file == null ? content.Length : new FileInfo(file).Length;

    public static Answer Text(int status, string text, string contentType = "text/plain") =>
        new(status, contentType, Encoding.UTF8.GetBytes(text));
}

/// <summary>Where every request comes in, over the network or directly from the game.</summary>
sealed partial class HttpEntry(CallDispatcher dispatcher, string contentFolder, AuthoredReplies authored, string offerwallSecret)
{
    /// <summary>A long game's save is some 500 KB when it is sent.</summary>
    public const int LongestBody = 8 * 1024 * 1024;

    public Answer Post(string path, string query, Span<byte> body, string deviceKey)
    {
        if (path == OfferwallCallback.Path)
            return dispatcher.InTurn(path, (database, now) => OfferwallCallback.Take(query, offerwallSecret, database, now));
        if (body.Length > LongestBody)
            return Answer.Text(413, "too long");
        return path == EventBatches.Path
            ? dispatcher.TakeEvents(EventForm.Read(body)) : new(200, "application/json", dispatcher.Answer(path, body, deviceKey));
    }

    /// <summary>Files for everybody, asked for by GET or HEAD.</summary>
    public Answer Get(string path) => path switch
    {
        "" => Answer.Text(200, "Gildenrow"),
        "update" when File.Exists(UpdatePage) => new(200, "text/html; charset=utf-8", [], UpdatePage),
        _ when FindBundle(path) is { } file => new(200, "application/octet-stream", [], file),
        _ when FindAvatar(path) is { } file => new(200, "image/png", [], file),
        _ => Answer.Text(404, "not here"),
    };

    string UpdatePage => Path.Combine(contentFolder, "server", "update.html");

    string? FindAvatar(string path) =>
        Avatars.HasPicture(authored, path) && Path.Combine(contentFolder, "server", path) is var file && File.Exists(file) ? file : null;

    // The manifest has the name of its source: "Remote" for the game, "Local" on this machine's disk.
    string? FindBundle(string path)
    {
        if (BundlePath().Match(path) is not { Success: true } match
            || match.Groups["version"].Value != authored["assets"]["assetVersion"]?.ToString())
            return null;
        var name = match.Groups["name"].Value;
        var file = Path.Combine(contentFolder, "AssetBundles", "Android", "Local", name == "Remote" ? "Local" : name);
        return File.Exists(file) ? file : null;
    }

    [GeneratedRegex(@"^assets/AssetBundles/Android/(?<version>[0-9.]+)/Remote/(?<name>[A-Za-z0-9_-]+)\z")]
    private static partial Regex BundlePath();
}
