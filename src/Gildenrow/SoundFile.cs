/*
 * Mixes sound in step with the game's frames and stores it as 16-bit samples behind a header of
 * fixed size. The constructor writes that header for a length of zero, Advance appends samples,
 * and Dispose goes back to overwrite the header with the real length.
 */
using System;
using System.IO;

namespace Gildenrow.Desktop;

/// <summary>Writes what a game without a window would sound like into a WAV file.</summary>
sealed class SoundFile : IDisposable
{
    const int HeaderBytes = 44;

    readonly BinaryWriter _file;
    double _seconds;
    long _written;

    public SoundFile(string path)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        _file = new BinaryWriter(File.Create(path));
        WriteHeader();
    }

    public Mixer mixer { get; } = new();

    /// <summary>Writes the sound of one frame.</summary>
    public void Advance(float seconds)
    {
        _seconds += seconds;
        // Counted from the total time, so that rounding errors don't add up: totals of 1000.4 and
        // then 2000.8 sample frames write 1000, then 1001.
        var samples = new float[((long)Math.Round(_seconds * Mixer.Rate) - _written) * Mixer.Channels];
        _written += samples.Length / Mixer.Channels;
        mixer.Fill(samples);
        foreach (var sample in samples)
            _file.Write((short)MathF.Round(sample * short.MaxValue));
    }

    // Only the end knows the length.
    public void Dispose()
    {
        _file.Seek(0, SeekOrigin.Begin);
        WriteHeader();
        _file.Dispose();
    }

    void WriteHeader()
    {
        const short frameBytes = Mixer.Channels * sizeof(short);
        var bytes = (uint)(_written * frameBytes);
        _file.Write("RIFF"u8);
        // This size leaves out "RIFF" and itself, 8 bytes together: 36 when there is no sound.
        _file.Write(HeaderBytes - 8 + bytes);
        _file.Write("WAVEfmt "u8);
        _file.Write(16);
        _file.Write((short)1);
        _file.Write((short)Mixer.Channels);
        _file.Write(Mixer.Rate);
        _file.Write(Mixer.Rate * frameBytes);
        _file.Write(frameBytes);
        _file.Write((short)(8 * sizeof(short)));
        _file.Write("data"u8);
        _file.Write(bytes);
    }
}
