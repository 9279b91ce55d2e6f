namespace Gildenrow.Sounds;

/// <summary>
/// A pattern sequencer. A pattern is a row of bars parted by |, each cut evenly into cells:
/// <code>
/// A4       a note, a4 a soft one, A4+C5 two together
/// 1 3 5 7  a note of the chord, played low
/// >        half a step away from the root of the next chord
/// x        the whole chord, as near as possible to the one before
/// O o      a drum, loud and soft
/// -        held on
/// .        silent
/// </code>
/// A pattern shorter than the song begins again, and what rings past the end of the song sounds at its start.
/// </summary>
sealed class Song
{
    readonly (int Root, int Bass, int[] Steps)[][] _chords;
    readonly double _tempo, _swing;
    readonly int _beats;
    readonly double[] _left, _right, _hall;

    /// <param name="tempo">Beats a minute.</param>
    /// <param name="beats">Beats a bar.</param>
    /// <param name="chords">The chords of every bar, which also say how long the song is.</param>
    /// <param name="swing">How much of a beat its first half takes.</param>
    public Song(double tempo, int beats, string chords, double swing = 0.5)
    {
        (_tempo, _beats, _swing) = (tempo, beats, swing);
        _chords = [.. Cells(chords).Select(bar => bar.Select(Notes.Chord).ToArray())];
        int length = Synth.Samples(Time(_chords.Length * beats));
        (_left, _right, _hall) = (new double[length], new double[length], new double[length]);
    }

    /// <summary>Sections, one after the other. A pattern begins again until its section is over.</summary>
    public Song(double tempo, int beats, Section[] sections, double swing = 0.5)
        : this(tempo, beats, string.Concat(sections.Select(section => section.Chords)), swing)
    {
        foreach (var player in sections.SelectMany(section => section.Parts).Select(part => part.Player).Distinct())
            Play(player, string.Concat(sections.Select(section =>
                Fill(Cells(section.Chords).Length, section.Parts.FirstOrDefault(part => part.Player == player).Pattern ?? " . |"))));
    }

    public Song Play(Instrument instrument, double level, double side, double room, string pattern) =>
        Play(new(instrument, level, side, room), pattern);

    Song Play(Player player, string pattern)
    {
        var (instrument, level, side, room) = player;
        var hand = new Random(1);
        double toLeft = Math.Sqrt((1 - side) / 2), toRight = Math.Sqrt((1 + side) / 2);
        foreach (var (start, end, keys) in Read(pattern))
        {
            int first = Synth.Samples(Time(start) + 0.005 * hand.NextDouble());
            foreach (var (note, touch) in keys)
            {
                var sound = instrument(Notes.Hz(note), Time(end) - Time(start));
                double force = level * touch * (0.92 + 0.16 * hand.NextDouble());
                for (int i = 0; i < sound.Length; i++)
                {
                    int at = (first + i) % _left.Length;
                    _left[at] += sound[i] * force * toLeft;
                    _right[at] += sound[i] * force * toRight;
                    _hall[at] += sound[i] * force * room;
                }
            }
        }
        return this;
    }

    /// <summary>Left and right. The room hears the song twice and answers the second time, so that its end rings into its start.</summary>
    public double[][] Stereo(double roomSeconds = 1.3)
    {
        var answer = Synth.Reverb([.. _hall, .. _hall], roomSeconds);
        return [Bright(Synth.Mix(_left, answer.Left[_left.Length..])), Bright(Synth.Mix(_right, answer.Right[_left.Length..]))];
    }

    // The filter comes out of the song's end, or the seam of a loop would click.
    static double[] Bright(double[] song) => Synth.Shelf([.. song[^100..], .. song], Synth.Air, 2)[100..];

    public double[] Mono() => Synth.Mix(Stereo());

    /// <summary>The same bars several times over.</summary>
    public static string Bars(int times, string bars) => string.Concat(Enumerable.Repeat(bars, times));

    /// <summary>So many bars of the pattern.</summary>
    static string Fill(int count, string pattern)
    {
        string[][] bars = Cells(pattern);
        return string.Concat(Enumerable.Range(0, count).Select(bar => string.Join(' ', bars[bar % bars.Length]) + " | "));
    }

    /// <summary>What a pattern says: start and end in beats, and the keys with the touch on each.</summary>
    List<(double Start, double End, (int Note, double Touch)[] Keys)> Read(string pattern)
    {
        var played = new List<(double Start, double End, (int Note, double Touch)[] Keys)>();
        string[][] bars = Cells(pattern);
        int[] stack = [57, 60, 64];
        int low = 41;
        for (int bar = 0; bar < _chords.Length; bar++)
        {
            string[] cells = bars[bar % bars.Length];
            for (int i = 0; i < cells.Length; i++)
            {
                double length = (double)_beats / cells.Length, start = bar * _beats + i * length, end = start + length;
                if (cells[i] == "-")
                    played[^1] = played[^1] with { End = end };
                else if (cells[i] != ".")
                    played.Add((start, end, cells[i][0] switch
                    {
                        'O' => [(0, 1)],
                        'o' => [(0, 0.6)],
                        'x' => [.. (stack = Stack(Chord(start), stack)).Select(note => (note, 1.0))],
                        '>' => [(low = Beside(Near(Chord(end).Bass, low), low), 1)],
                        '1' => [(low = Near(Chord(start).Bass, low), 1)],
                        >= '3' and <= '7' => [(low = Near(Chord(start).Root + Chord(start).Steps[(cells[i][0] - '1') / 2], low), 1)],
                        _ => [.. cells[i].Split('+').Select(name => (Notes.Note(name), char.IsLower(name[0]) ? 0.6 : 1))],
                    }));
            }
        }
        return played;
    }

    (int Root, int Bass, int[] Steps) Chord(double beat)
    {
        var bar = _chords[(int)(beat / _beats) % _chords.Length];
        return bar[(int)(beat % _beats / _beats * bar.Length)];
    }

    /// <summary>Of all ways to stack the chord (without its root if that leaves three notes), the one that moves least.</summary>
    static int[] Stack((int Root, int Bass, int[] Steps) chord, int[] last)
    {
        var tones = chord.Steps.TakeLast(3).Select(step => (chord.Root + step) % 12).ToArray();
        int[] From(int lowest) => [.. Enumerable.Range(lowest, 12).Where(note => tones.Contains(note % 12))];
        return Enumerable.Range(50, 12).Where(lowest => tones.Contains(lowest % 12)).Select(From)
            .MinBy(notes => notes.Zip(last, (a, b) => Math.Abs(a - b)).Sum())!;
    }

    /// <summary>The tone in the octave next to the last note, and rather in the middle of the strings.</summary>
    static int Near(int tone, int last) =>
        Enumerable.Range(28, 21).Where(note => note % 12 == tone % 12).MinBy(note => Math.Abs(note - last) + 0.1 * Math.Abs(note - 38));

    static int Beside(int note, int last) => last > note ? note + 1 : note - 1;

    double Time(double beat)
    {
        double whole = Math.Floor(beat), part = beat - whole;
        return 60 / _tempo * (whole + (part < 0.5 ? 2 * part * _swing : 1 - 2 * (1 - part) * (1 - _swing)));
    }

    static string[][] Cells(string pattern) =>
        [.. pattern.Split('|').Select(bar => bar.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries)).Where(bar => bar.Length > 0)];
}
