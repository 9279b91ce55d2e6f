using static Gildenrow.Sounds.Synth;

namespace Gildenrow.Sounds;

/// <summary>Levels finished sounds and writes them as WAV files.</summary>
static class Wave
{
    const double Peak = 0.7; // -3 dB, and a little room for the encoder

    /// <summary>
    /// An effect, in its loudest tenth of a second as loud as all others of that loudness. The encoder's ripple dies away in a little
    /// silence before and after it.
    /// </summary>
    public static double[] Effect(double[] sound, double loudness) =>
        [.. new double[Samples(0.005)], .. Level([Trim(sound.High(25))], loudness, Rate / 10)[0], .. new double[Samples(0.02)]];

    /// <summary>A loop, as a whole as loud as all others. It keeps every sample, so that its end still meets its start.</summary>
    public static double[][] Loop(double[][] channels, double loudness = 0.16) => Level(channels, loudness, channels[0].Length);

    public static void Write(string path, double[][] channels)
    {
        using var file = new BinaryWriter(File.Create(path));
        int frame = 2 * channels.Length, bytes = frame * channels[0].Length;
        file.Write("RIFF"u8);
        file.Write(36 + bytes);
        file.Write("WAVEfmt "u8);
        file.Write(16);
        file.Write((short)1);
        file.Write((short)channels.Length);
        file.Write(Rate);
        file.Write(Rate * frame);
        file.Write((short)frame);
        file.Write((short)16);
        file.Write("data"u8);
        file.Write(bytes);
        for (int i = 0; i < channels[0].Length; i++)
            foreach (var channel in channels)
                file.Write((short)Math.Round(channel[i] * short.MaxValue));
    }

    /// <summary>
    /// Equal loudness at an equal peak: sharp sounds are rounded off until there is room, and the few that are too even
    /// for that are turned down.
    /// </summary>
    static double[][] Level(double[][] channels, double loudness, int stretch)
    {
        double highest = channels.Max(channel => channel.Max(Math.Abs)), soft = 0.01, hard = 10;
        double[][] Rounded(double drive) => [.. channels.Select(channel => channel.Level(1 / highest).Warm(drive).Level(Peak))];
        for (int i = 0; i < 12; i++)
        {
            double drive = (soft + hard) / 2;
            (soft, hard) = Heard(Rounded(drive), stretch) < loudness ? (drive, hard) : (soft, drive);
        }
        var sound = Rounded(soft);
        double rest = Math.Min(1, loudness / Heard(sound, stretch));
        return [.. sound.Select(channel => channel.Level(rest))];
    }

    /// <summary>The loudest stretch of so many samples, weighted like the ear: less bass, more presence.</summary>
    static double Heard(double[][] channels, int stretch)
    {
        var weighted = channels.Select(channel => Mix(channel, channel.High(600, 0.3).Level(0.64)).High(38, 0.5)).ToArray();
        double sum = 0, most = 0;
        for (int i = 0; i < weighted[0].Length; i++)
        {
            foreach (var channel in weighted)
                sum += channel[i] * channel[i] - (i < stretch ? 0 : channel[i - stretch] * channel[i - stretch]);
            most = Math.Max(most, sum);
        }
        return Math.Sqrt(most / stretch);
    }

    /// <summary>Ends a sound where it has become too faint to hear.</summary>
    static double[] Trim(double[] sound)
    {
        double faint = sound.Max(Math.Abs) / 150;
        return sound[..(Array.FindLastIndex(sound, sample => Math.Abs(sample) > faint) + 1)].Fade(0.0005, 0.05);
    }
}
