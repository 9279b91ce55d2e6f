/*
 * Write and ReadIndex are two halves of one format and have to agree on the order and width of
 * each field. ReadIndex copies no content: it returns offsets into the given array, from which
 * Bundle cuts its slices.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Text;

namespace Gildenrow.Engine;

/// <summary>The shape of a bundle's file: a mark, the number of assets, then path, length and content of each.</summary>
public static class BundleFile
{
    static readonly byte[] Mark = "GRB1"u8.ToArray();

    public static byte[] Write(IEnumerable<(string path, byte[] content)> assets)
    {
        // The count is written before the entries, and this way the source is enumerated only
        // once.
        var all = assets.ToArray();
        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream, Encoding.UTF8);
        writer.Write(Mark);
        writer.Write(all.Length);
        foreach (var (path, content) in all)
        {
            writer.Write(path);
            writer.Write(content.Length);
            writer.Write(content);
        }
        writer.Flush();
        return stream.ToArray();
    }

    public static List<(string path, int offset, int length)> ReadIndex(byte[] content)
    {
        using var stream = new MemoryStream(content);
        using var reader = new BinaryReader(stream, Encoding.UTF8);
        if (!reader.ReadBytes(Mark.Length).AsSpan().SequenceEqual(Mark))
            throw new InvalidDataException("it doesn't begin like a bundle.");
        var count = reader.ReadInt32();
        var index = new List<(string, int, int)>();
        for (var i = 0; i < count; i++)
        {
            var path = reader.ReadString();
            var length = reader.ReadInt32();
            // Position is a long, so the sum can't overflow. In a file of 100 bytes, a length of
            // 10 at position 90 fits and 11 throws; Bundle.FromBytes catches that and returns
            // null.
            if (length < 0 || stream.Position + length > content.Length)
                throw new InvalidDataException("it ends in the middle.");
            index.Add((path, (int)stream.Position, length));
            stream.Position += length;
        }
        return index;
    }
}
