using System.IO;

namespace Gildenrow;

/// <summary>What the device keeps of the server's avatars: their pictures, and the last list.</summary>
static class AvatarFiles
{
    const string Folder = "AvatarData", ListName = "list.json";

    static KeptReply listFile => new(Path.Combine(Folder, ListName));

    /// <summary>Only the list tells a kept picture from the player's own. Either may still have an avatar's former name.</summary>
    public static Predicate<string> OwnFiles()
    {
        var pictures = ReadList().ConvertAll(static avatar => FormerNames.Renew(avatar.avatarId) + ".png");
        return name => name == ListName || pictures.Contains(FormerNames.Renew(name));
    }

    /// <summary>A file that holds no picture is deleted, so that the picture is downloaded again.</summary>
    public static Sprite? ReadPicture(string avatarId)
    {
        if (PictureFile(avatarId) is not { } file || Read(file) is not { } content)
            return null;
        if (Texture2D.Decode(content) is { } texture)
            return new Sprite(texture);
        Try(() => File.Delete(file));
        return null;
    }

    public static void KeepPicture(string avatarId, Sprite picture)
    {
        if (PictureFile(avatarId) is { } file && picture.ToPng() is { } content)
            SafeFile.Keep(file, content);
    }

    public static List<AvatarResponseData> ReadList()
    {
        List<AvatarResponseData> avatars = [];
        if (listFile.Read() is var reply && reply.ContainsKey("avatarList"))
            AvatarParser.ParseData(reply, list => avatars = list, null, null);
        return avatars;
    }

    public static void KeepList(JsonData reply)
    {
        var kept = JsonData.NewObject();
        (kept["success"], kept["avatarList"], kept["selectedAvatarId"]) = (1, reply["avatarList"], "");
        listFile.Write(kept);
    }

    // The id comes from the server: only a plain file name may become one.
    static string? PictureFile(string avatarId) =>
        avatarId is "" or "." or ".." || avatarId.IndexOfAny(['/', '\\', ':', .. Path.GetInvalidFileNameChars()]) >= 0
            ? null : Path.Combine(Machine.dataFolder, Folder, avatarId + ".png");

    static byte[]? Read(string file)
    {
        byte[]? content = null;
        if (File.Exists(file))
            Try(() => content = File.ReadAllBytes(file));
        return content;
    }

    // File errors are only logged: everything here can be downloaded again.
    static void Try(Action work)
    {
        try
        {
            work();
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
        {
            Log.Warning("#Avatars#" + problem.Message);
        }
    }
}
