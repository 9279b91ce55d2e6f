/*
 * Decodes a Vorbis clip to interleaved stereo floats. All makes its own decoder and calls Read
 * until it returns 0; other callers can Read piece by piece and Rewind to the start.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Runtime.InteropServices;
using Gildenrow.Engine;
using NVorbis;

namespace Gildenrow.Desktop;

/// <summary>Reads a clip as stereo.</summary>
sealed class ClipDecoder(AudioClip clip)
{
    readonly VorbisReader _reader = new(Open(clip.content), closeOnDispose: true);
    float[] _mono = [];

    // The music's bytes are long, and lie in their bundle already.
    static MemoryStream Open(ReadOnlyMemory<byte> content) => MemoryMarshal.TryGetArray(content, out var bytes)
        ? new(bytes.Array!, bytes.Offset, bytes.Count, writable: false)
        : new(content.ToArray());

    public static float[] All(AudioClip clip)
    {
        var decoder = new ClipDecoder(clip);
        var all = new List<float>();
        var part = new float[16384];
        // A part may come back shorter than asked, so just the floats read are added, and only 0
        // ends the loop.
        for (int read; (read = decoder.Read(part, part.Length)) > 0;)
            all.AddRange(part.AsSpan(0, read));
        return all.ToArray();
    }

    public int Read(float[] into, int count)
    {
        if (_reader.Channels == Mixer.Channels)
            return _reader.ReadSamples(into, 0, count);
        if (_mono.Length < count / 2)
            _mono = new float[count / 2];
        // Half of count is enough, as each sample fills left and right: 16384 asks for 8192, and 3
        // read give 6 floats.
        var read = _reader.ReadSamples(_mono, 0, count / 2);
        for (var i = 0; i < read; i++)
            into[2 * i] = into[2 * i + 1] = _mono[i];
        return read * 2;
    }

    public void Rewind() => _reader.SeekTo(0);
}
