namespace Gildenrow.Sounds;

/// <summary>
/// The building blocks. A sound is an array of samples; sources make one, every other method returns the next,
/// so that a sound reads as a chain. Levels are near 1; the final level is set when the sound is written.
/// </summary>
static class Synth
{
    public const int Rate = 44100;

    /// <summary>Above this pitch music and bells are lifted: instruments modelled with few partials sound dull.</summary>
    public const double Air = 2000;

    public static Curve Bend(params double[] points) => new(points);

    // Sources

    public static double[] Sine(double seconds, Curve hz) =>
        Oscillate(seconds, hz, (phase, _, _) => Math.Sin(Math.Tau * phase));

    /// <summary>A saw wave with its corner rounded over two samples, which keeps false tones out.</summary>
    public static double[] Saw(double seconds, Curve hz) => Oscillate(seconds, hz, (phase, step, _) =>
    {
        double turn = phase % 1;
        double corner = turn < step ? -Math.Pow(1 - turn / step, 2) : turn > 1 - step ? Math.Pow(1 - (1 - turn) / step, 2) : 0;
        return 2 * turn - 1 - corner;
    });

    /// <summary>Frequency modulation: a sine bent by another, <paramref name="ratio"/> times as fast.</summary>
    public static double[] Fm(double seconds, Curve hz, double ratio, Curve index) => Oscillate(seconds, hz, (phase, _, time) =>
        Math.Sin(Math.Tau * phase + index.At(time / seconds, time) * Math.Sin(Math.Tau * phase * ratio)));

    public static double[] Noise(double seconds, int seed = 1)
    {
        var random = new Random(seed);
        return Fill(seconds, _ => random.NextDouble() * 2 - 1);
    }

    /// <summary>Clicks at random moments, mostly faint ones.</summary>
    public static double[] Crackle(double seconds, double perSecond, int seed = 1)
    {
        var random = new Random(seed);
        return Fill(seconds, _ => random.NextDouble() < perSecond / Rate ? Math.Pow(random.NextDouble() * 2 - 1, 3) : 0);
    }

    /// <summary>Something struck: partials (times the pitch, level, seconds to fade by 60 dB).</summary>
    public static double[] Strike(double seconds, double hz, params (double Ratio, double Level, double Fade)[] partials)
    {
        var sound = new double[Samples(seconds)];
        foreach (var (ratio, level, fade) in partials.Where(partial => partial.Ratio * hz < 16000))
            for (int i = 0; i < sound.Length; i++)
                sound[i] += level * Math.Pow(10, -3.0 * i / Rate / fade) * Math.Sin(Math.Tau * hz * ratio * i / Rate);
        return sound;
    }

    /// <summary>
    /// A plucked string: its bent shape runs round a loop that softens it at every turn.
    /// <paramref name="soft"/> (0 to 0.5) dulls the ring, <paramref name="fade"/> is the time to fade by 60 dB.
    /// </summary>
    public static double[] Pluck(double seconds, double hz, double soft, double fade)
    {
        double period = Rate / hz - soft;
        int length = (int)(period - 0.2);
        double rest = period - length, tune = (1 - rest) / (1 + rest), loss = Math.Pow(10, -3 / (hz * fade));
        var loop = new double[length];
        for (int i = 0; i < length; i++)
            loop[i] = i < length * 0.3 ? 0.7 : -0.3;

        double before = 0, input = 0, output = 0;
        return Fill(seconds, i =>
        {
            double now = loop[i % length], softened = loss * ((1 - soft) * now + soft * before);
            output = tune * softened + input - tune * output;
            (before, input, loop[i % length]) = (now, softened, output);
            return now;
        });
    }

    // Shaping

    public static double[] Mix(params double[][] sounds)
    {
        var mix = new double[sounds.Max(sound => sound.Length)];
        foreach (var sound in sounds)
            for (int i = 0; i < sound.Length; i++)
                mix[i] += sound[i];
        return mix;
    }

    /// <summary>The sound, beginning later.</summary>
    public static double[] At(this double[] sound, double seconds) => [.. new double[Samples(seconds)], .. sound];

    /// <summary>A loop: what rings past its end sounds at its start.</summary>
    public static double[] Loop(this double[] sound, double seconds)
    {
        var loop = new double[Samples(seconds)];
        for (int i = 0; i < sound.Length; i++)
            loop[i % loop.Length] += sound[i];
        return loop;
    }

    public static double[] Level(this double[] sound, Curve level) => sound.Each((sample, share, time) => sample * level.At(share, time));

    /// <summary>Swells from silence and falls back to it, along a quarter of a circle.</summary>
    public static double[] Fade(this double[] sound, double rise, double fall)
    {
        double end = (double)sound.Length / Rate;
        return sound.Each((sample, _, time) =>
            sample * Math.Sin(Math.PI / 2 * Math.Min(1, time / rise)) * Math.Sin(Math.PI / 2 * Math.Min(1, (end - time) / fall)));
    }

    /// <summary>Struck: there at once, then fading evenly by 60 dB over its whole length.</summary>
    public static double[] Hit(this double[] sound, double rise = 0.001) => sound.Level(Bend(1, 0.001)).Fade(rise, 0.01);

    /// <summary>Rounds off the peaks, as a valve does.</summary>
    public static double[] Warm(this double[] sound, double drive) => sound.Each((sample, _, _) => Math.Tanh(sample * drive) / Math.Tanh(drive));

    public static double[] Low(this double[] sound, Curve hz, double q = 0.7) => sound.Filter(hz, q, (low, _, _) => low);

    public static double[] Band(this double[] sound, Curve hz, double q = 0.7) => sound.Filter(hz, q, (_, band, _) => band / q);

    public static double[] High(this double[] sound, Curve hz, double q = 0.7) => sound.Filter(hz, q, (_, _, high) => high);

    /// <summary>Lifts (or below 1 lowers) what lies above the pitch, ever more up to the given level.</summary>
    public static double[] Shelf(this double[] sound, double hz, double level)
    {
        double low = 0, pace = 1 - Math.Exp(-Math.Tau * hz / Rate);
        return sound.Each((sample, _, _) => sample + (level - 1) * (sample - (low += pace * (sample - low))));
    }

    /// <summary>A small room around the sound.</summary>
    public static double[] Room(this double[] sound, double level, double seconds = 0.5) =>
        Mix(sound, Reverb([.. sound, .. new double[Samples(seconds)]], seconds).Left.Level(level));

    /// <summary>Eight echoes that feed each other, each turn a little darker.</summary>
    public static (double[] Left, double[] Right) Reverb(double[] sound, double seconds)
    {
        int[] lengths = [887, 1153, 1327, 1523, 1801, 2053, 2381, 2689];
        var lines = lengths.Select(length => new double[length]).ToArray();
        var losses = lengths.Select(length => Math.Pow(10, -3.0 * length / Rate / seconds)).ToArray();
        var dark = new double[8];
        double[] left = new double[sound.Length], right = new double[sound.Length];
        for (int i = 0; i < sound.Length; i++)
        {
            double shared = 0;
            for (int k = 0; k < 8; k++)
            {
                dark[k] += 0.55 * (lines[k][i % lengths[k]] - dark[k]);
                shared += dark[k] / 4;
            }
            for (int k = 0; k < 8; k++)
            {
                lines[k][i % lengths[k]] = sound[i] + losses[k] * (dark[k] - shared);
                (k % 2 == 0 ? left : right)[i] += (k % 4 < 2 ? 0.4 : -0.4) * dark[k];
            }
        }
        return (left, right);
    }

    public static int Samples(double seconds) => (int)Math.Round(seconds * Rate);

    static double[] Fill(double seconds, Func<int, double> sample)
    {
        var sound = new double[Samples(seconds)];
        for (int i = 0; i < sound.Length; i++)
            sound[i] = sample(i);
        return sound;
    }

    /// <summary>Runs a wave of (turns so far, turns a sample, seconds so far).</summary>
    static double[] Oscillate(double seconds, Curve hz, Func<double, double, double, double> wave)
    {
        double phase = 0;
        return Fill(seconds, i =>
        {
            double time = (double)i / Rate, step = hz.At(time / seconds, time) / Rate, sample = wave(phase, step, time);
            phase += step;
            return sample;
        });
    }

    static double[] Each(this double[] sound, Func<double, double, double, double> change)
    {
        var changed = new double[sound.Length];
        for (int i = 0; i < sound.Length; i++)
            changed[i] = change(sound[i], (double)i / sound.Length, (double)i / Rate);
        return changed;
    }

    /// <summary>A state variable filter, which stays calm while its pitch moves.</summary>
    static double[] Filter(this double[] sound, Curve hz, double q, Func<double, double, double, double> output)
    {
        double first = 0, second = 0, g = 0;
        var filtered = new double[sound.Length];
        for (int i = 0; i < sound.Length; i++)
        {
            if (i == 0 || !hz.Steady && i % 16 == 0)
                g = Math.Tan(Math.PI * Math.Min(0.45, hz.At((double)i / sound.Length, (double)i / Rate) / Rate));
            double rest = sound[i] - second, band = (first + g * rest) / (1 + g * (g + 1 / q)), low = second + g * band;
            (first, second) = (2 * band - first, 2 * low - second);
            filtered[i] = output(low, band, sound[i] - band / q - low);
        }
        return filtered;
    }
}
