using System;
using System.Buffers.Binary;

namespace Gildenrow.Engine;

/// <summary>Reads the length of an Ogg Vorbis file without decoding it: the last page tells the number of samples.</summary>
static class OggLength
{
    public static AudioClip Load(string name, ReadOnlyMemory<byte> content) => new(Seconds(content.Span), content) { name = name };

    static float Seconds(ReadOnlySpan<byte> file)
    {
        var header = file.IndexOf("\x01vorbis"u8);
        var last = file.LastIndexOf("OggS"u8);
        if (header < 0 || last < 0 || header + 16 > file.Length || last + 14 > file.Length)
            return 0;
        var rate = BinaryPrimitives.ReadUInt32LittleEndian(file[(header + 12)..]);
        var samples = BinaryPrimitives.ReadInt64LittleEndian(file[(last + 6)..]);
        return rate > 0 && samples > 0 ? samples / (float)rate : 0;
    }
}
