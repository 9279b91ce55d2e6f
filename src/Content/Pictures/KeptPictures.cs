using System;
using System.IO;
using System.Security.Cryptography;
using System.Text;
using Gildenrow.Engine;
using SkiaSharp;
using Svg.Skia;

namespace Gildenrow.Content;

/// <summary>Converting costs about 10 ms a picture, so what didn't change is kept, until it would be converted in another way.</summary>
sealed class KeptPictures(string folder)
{
    // By its sources, not by its build: every commit makes another one of those.
    static readonly string Converter = Fingerprint();

    /// <param name="path">Two files may hold the same drawing and are converted side by side, so each is kept by itself.</param>
    public byte[] Convert(string path, byte[] svg)
    {
        var kept = Path.Combine(folder, Converter, path, System.Convert.ToHexStringLower(SHA256.HashData(svg)) + ".picture");
        if (File.Exists(kept))
            return File.ReadAllBytes(kept);
        var picture = SvgPicture.Convert(Encoding.UTF8.GetString(svg)).Write();
        SafeFile.Write(kept, picture);
        return picture;
    }

    static string Fingerprint()
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        foreach (var source in (Type[])[typeof(SvgPicture), typeof(LayeredPicture)])
        {
            using var text = new BinaryReader(typeof(KeptPictures).Assembly.GetManifestResourceStream(source.Name + ".cs")!);
            hash.AppendData(text.ReadBytes((int)text.BaseStream.Length));
        }
        foreach (var library in (Type[])[typeof(SKSvg), typeof(SKPicture)])
            hash.AppendData(library.Module.ModuleVersionId.ToByteArray());
        return System.Convert.ToHexStringLower(hash.GetHashAndReset());
    }
}
