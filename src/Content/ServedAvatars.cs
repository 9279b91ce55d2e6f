/*
 * Checks and completes the avatar catalogue of the content folder. Make walks the avatars, takes
 * each display name from the texts, makes sure that the background asset exists, and has Draw turn
 * the head's SVG into a PNG under the target folder. The completed catalogue isn't written here
 * but returned as UTF-8 JSON. A missing name or file ends the run with a ContentException, when
 * pictures of earlier avatars may already be written.
 */
using System;
using System.IO;
using System.Linq;
using System.Text;
using System.Text.Json.Nodes;
using Gildenrow.Engine;
using SkiaSharp;
using Svg.Skia;

namespace Gildenrow.Content;

/// <summary>Makes the server's catalogue of avatars: gives each its name from the texts, and draws its picture.</summary>
sealed class ServedAvatars(string from, string to)
{
    public const string FileName = "avatars.json";
    const int Side = 256;

    /// <summary>Writes the pictures, and answers the file as the server gets it.</summary>
    public byte[] Make()
    {
        var catalogue = JsonFile.Read(Path.Combine(from, "server", FileName));
        var names = JsonFile.Read(Path.Combine(from, "texts", "names.json")).At("names.json", "avatars");
        foreach (var avatar in catalogue.At(FileName, "avatars").AsArray().OfType<JsonNode>())
        {
            // Pictures and texts are called by the id in small letters.
            var id = (string)avatar.At(FileName, "id")!;
            var key = id.ToLowerInvariant();
            avatar["displayName"] = (string?)names[key]?["name"] ?? throw new ContentException(FileName, id, "has no name in names.json.");
            // Without a background of its own an avatar gets its tier's: tier 2 needs
            // Tier2Default_AvatarBackgroundData.asset. The path isn't used further; the call only
            // proves that the file is there.
            var background = (string?)avatar["background"] ?? $"Tier{avatar.At(FileName, "tier")}Default";
            Require(id, $"data/settings/{background}_AvatarBackgroundData.asset");
            SafeFile.Write(Path.Combine(to, "server", "avatars", id + ".png"), Draw(Require(id, $"pictures/characters/{key}-head.svg")));
        }
        return Encoding.UTF8.GetBytes(catalogue.ToJsonString());
    }

    string Require(string id, string path) =>
        Path.Combine(from, path) is var file && File.Exists(file) ? file : throw new ContentException(FileName, id, $"{path} is missing.");

    static byte[] Draw(string file)
    {
        using var svg = new SKSvg();
        var picture = svg.FromSvg(File.ReadAllText(file)) ?? throw new ContentException(Path.GetFileName(file), "", "can't be drawn.");
        using var surface = SKSurface.Create(new SKImageInfo(Side, Side));
        // One factor for both directions keeps the proportions and lets the longer side fill the
        // square: 512 by 256 is scaled by 0.5 to 256 by 128.
        surface.Canvas.Scale(Side / Math.Max(picture.CullRect.Width, picture.CullRect.Height));
        surface.Canvas.DrawPicture(picture);
        using var image = surface.Snapshot();
        using var png = image.Encode();
        return png.ToArray();
    }
}
