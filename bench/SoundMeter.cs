using Gildenrow.Desktop;

namespace Gildenrow.Bench;

/// <summary>Hears stereo samples and keeps, for every tenth of a second, what a table of loudness needs.</summary>
sealed class SoundMeter
{
    public const int TenthsASecond = 10;

    const int SamplesOfATenth = Mixer.Rate / TenthsASecond * Mixer.Channels, TenthsOfABlock = 4;

    record struct Tenth(double energy, float peak, float largestStep, float averageStep);

    readonly List<Tenth> _tenths = [];
    readonly Ear[] _ears = [new(), new()];
    readonly float[] _last = new float[Mixer.Channels];
    double _energy, _steps;
    float _peak, _largestStep;
    int _heard;

    public int tenths => _tenths.Count;

    public void Hear(ReadOnlySpan<float> samples)
    {
        for (var i = 0; i < samples.Length; i++)
        {
            var (side, sample) = (i % Mixer.Channels, samples[i]);
            var weighted = _ears[side].Hear(sample);
            _energy += weighted * weighted;
            _peak = Math.Max(_peak, Math.Abs(sample));
            var step = Math.Abs(sample - _last[side]);
            _steps += step;
            _largestStep = Math.Max(_largestStep, step);
            _last[side] = sample;
            if (++_heard == SamplesOfATenth)
                EndTenth();
        }
    }

    void EndTenth()
    {
        // Both sides' powers add up.
        _tenths.Add(new(_energy / (SamplesOfATenth / Mixer.Channels), _peak, _largestStep, (float)(_steps / SamplesOfATenth)));
        (_energy, _steps, _peak, _largestStep, _heard) = (0, 0, 0, 0, 0);
    }

    /// <summary>
    /// The loudness of a stretch in LUFS, as broadcasters measure it: blocks of 0.4 seconds, without the silent ones
    /// and those 10 dB below the rest.
    /// </summary>
    public double Loudness(Range stretch)
    {
        var part = Part(stretch);
        var blocks = Enumerable.Range(0, Math.Max(0, part.Count - TenthsOfABlock + 1))
            .Select(start => part.Skip(start).Take(TenthsOfABlock).Average(static tenth => tenth.energy))
            .Where(static energy => Level(energy) > -70).ToList();
        if (blocks.Count == 0)
            return double.NegativeInfinity;
        var gate = Level(blocks.Average()) - 10;
        return Level(blocks.Where(energy => Level(energy) > gate).Average());
    }

    /// <summary>In dB; above 0 a device would cut it.</summary>
    public double Peak(Range stretch) => 20 * Math.Log10(Part(stretch).Max(static tenth => tenth.peak));

    public double ShareAbove(float peak, Range stretch) => Part(stretch).Average(tenth => tenth.peak > peak ? 1.0 : 0);

    /// <summary>The longest silence, in seconds.</summary>
    public double Silence(Range stretch)
    {
        var (longest, now) = (0, 0);
        foreach (var tenth in Part(stretch))
            longest = Math.Max(longest, now = tenth.peak < 0.001f ? now + 1 : 0);
        return (double)longest / TenthsASecond;
    }

    /// <summary>The sharpest jump of the wave, as a multiple of its usual step round that moment. A clink of the harbour has 30, a click 50 and more.</summary>
    public double Jump(Range stretch)
    {
        var part = Part(stretch);
        return Enumerable.Range(1, Math.Max(0, part.Count - 2)).Select(i =>
        {
            var usual = Math.Max(part[i].averageStep, Math.Max(part[i - 1].averageStep, part[i + 1].averageStep));
            return usual > 1e-5f ? part[i].largestStep / usual : 0;
        }).DefaultIfEmpty().Max();
    }

    List<Tenth> Part(Range stretch)
    {
        var (start, length) = stretch.GetOffsetAndLength(_tenths.Count);
        return _tenths.GetRange(start, length);
    }

    static double Level(double energy) => -0.691 + 10 * Math.Log10(energy);

    /// <summary>Weighs one side like the ear (K): a shelf that lifts the treble, then less bass.</summary>
    sealed class Ear
    {
        readonly Filter _head = Filter.Shelf(1681.97, 0.70718, 3.99984), _bass = Filter.HighPass(38.1355, 0.50033);

        public double Hear(double sample) => _bass.Next(_head.Next(sample));
    }

    sealed class Filter(double b0, double b1, double b2, double a1, double a2)
    {
        double _first, _second;

        public static Filter Shelf(double hz, double q, double decibels)
        {
            var (k, high) = (Math.Tan(Math.PI * hz / Mixer.Rate), Math.Pow(10, decibels / 20));
            var (middle, whole) = (Math.Pow(high, 0.49967), 1 + k / q + k * k);
            return new((high + middle * k / q + k * k) / whole, 2 * (k * k - high) / whole, (high - middle * k / q + k * k) / whole,
                2 * (k * k - 1) / whole, (1 - k / q + k * k) / whole);
        }

        public static Filter HighPass(double hz, double q)
        {
            var k = Math.Tan(Math.PI * hz / Mixer.Rate);
            var whole = 1 + k / q + k * k;
            return new(1, -2, 1, 2 * (k * k - 1) / whole, (1 - k / q + k * k) / whole);
        }

        public double Next(double sample)
        {
            var result = b0 * sample + _first;
            _first = b1 * sample - a1 * result + _second;
            _second = b2 * sample - a2 * result;
            return result;
        }
    }
}
