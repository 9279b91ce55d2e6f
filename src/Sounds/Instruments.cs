/*
 * Computes single notes for the instruments of the band, and the wordless voices. All but Voice
 * have the shape of the Instrument delegate, so Tune, Chime and the players of a Song take them by
 * name and call them with a pitch and a held time. The tuned ones run on after the held time for
 * at least as long as their closing fade, so that the fade never cuts into the held part. The
 * drums other than Timpani ignore hz.
 */
using static Gildenrow.Sounds.Synth;

namespace Gildenrow.Sounds;

/// <summary>A player: takes a pitch and the time the note is held. The sound may ring on after that.</summary>
delegate double[] Instrument(double hz, double held);

static class Instruments
{
    // Bars and bells

    public static double[] Vibraphone(double hz, double held) =>
        Strike(held + 0.5, hz, (1, 0.75, 3.5), (4, 0.2, 0.9), (9.8, 0.07, 0.15)).Level(Bend(1).Sway(4.8, 0.2)).Fade(0.002, 0.5);

    public static double[] Marimba(double hz, double held) =>
        Strike(held + 0.4, hz, (1, 0.8, 0.9), (3.93, 0.25, 0.18), (9.4, 0.08, 0.05)).Fade(0.001, 0.3);

    public static double[] Celesta(double hz, double held) =>
        Strike(held + 0.7, hz, (1, 0.8, 1.6), (2, 0.1, 0.9), (4.1, 0.1, 0.25), (9, 0.03, 0.05)).Fade(0.001, 0.6);

    /// <summary>
    /// The partials at 1 and 1.003 beat against each other, at 880 hertz about 2.6 times a second,
    /// which makes the bell shimmer. The one at 0.5 hums an octave below.
    /// </summary>
    public static double[] Bell(double hz, double held) =>
        Strike(held + 0.5, hz, (0.5, 0.12, 1.2), (1, 0.5, 1), (1.003, 0.25, 1), (2.01, 0.25, 0.6), (2.74, 0.15, 0.4), (4.1, 0.05, 0.15))
            .Fade(0.001, 0.5);

    // Strings

    public static double[] Bass(double hz, double held) =>
        Mix(Pluck(held + 0.2, hz, 0.5, 2.2).Low(Bend(2200, 450)), Noise(0.04).Low(500).Hit().Level(0.5)).Fade(0.004, 0.15);

    /// <summary>
    /// The falling filter darkens the note while it rings, as a plucked string loses its high
    /// partials first.
    /// </summary>
    public static double[] Guitar(double hz, double held) => Pluck(held + 0.4, hz, 0.5, 2).Low(Bend(4500, 1500)).Fade(0.002, 0.35);

    // Wind

    public static double[] Organ(double hz, double held)
    {
        // The four levels add up to 0.99, so the pipes together stay about as loud as one full
        // sine. Adding a pipe means lowering others.
        double[] Pipe(double times, double level) => Sine(held + 0.1, Bend(hz * times).Sway(5.6, 0.003)).Level(level);
        return Mix(Pipe(1, 0.6), Pipe(2, 0.22), Pipe(3, 0.12), Pipe(4, 0.05)).Fade(0.015, 0.09);
    }

    /// <summary>
    /// Two reeds slightly apart in pitch: at 440 hertz they are about 2.5 hertz apart and beat that
    /// often each second. Higher notes beat faster.
    /// </summary>
    public static double[] Accordion(double hz, double held) =>
        Mix(Saw(held + 0.1, hz * 0.9972), Saw(held + 0.1, hz * 1.0028)).Low(Bend(1800, 2600, 2100)).Level(0.5).Fade(0.04, 0.1);

    /// <summary>
    /// A modulator at twice the pitch leaves only odd harmonics, which makes the hollow tone; the
    /// brass below uses 1 and gets all of them.
    /// </summary>
    public static double[] Clarinet(double hz, double held) =>
        Fm(held + 0.06, Bend(hz).Sway(5, 0.003), 2, Bend(0.7, 1.6, 1.3)).Low(3500).Fade(0.02, 0.06);

    /// <summary>
    /// The last curve is the depth of modulation: the tone brightens after the attack and dulls
    /// towards the end, as blown brass does. Horn does the same with less depth and a lower filter.
    /// </summary>
    public static double[] Trumpet(double hz, double held) =>
        Fm(held + 0.08, Bend(hz).Sway(5.2, 0.006), 1, Bend(1.2, 2.6, 2, 1.4)).Low(2600).Fade(0.02, 0.08);

    public static double[] Horn(double hz, double held) =>
        Fm(held + 0.12, Bend(hz).Sway(4.6, 0.003), 1, Bend(0.5, 1.6, 1.3, 0.7)).Low(1500).Fade(0.035, 0.12);

    /// <summary>
    /// Brightest at the start and without sway, so low notes speak at once.
    /// </summary>
    public static double[] Tuba(double hz, double held) =>
        Fm(held + 0.06, hz, 1, Bend(2, 1.6, 0.8)).Low(900).Fade(0.015, 0.06);

    // Drums, which have a pitch of their own

    public static double[] Kick(double hz, double held) => Sine(0.3, Bend(95, 52, 46)).Hit(0.003);

    public static double[] Timpani(double hz, double held) =>
        Mix(Strike(held + 0.9, hz, (1, 0.7, 1.4), (1.5, 0.3, 0.9), (1.98, 0.2, 0.6), (2.44, 0.1, 0.4)), Noise(0.07).Low(400).Hit()).Fade(0.002, 0.5);

    public static double[] Brush(double hz, double held) =>
        Mix(Noise(0.25).Band(3000, 0.6).Hit(0.006), Sine(0.12, Bend(210, 180)).Hit(0.004).Level(0.3)).Low(7000);

    /// <summary>
    /// The fades fill the held time exactly, so the stroke ends with its note and does not ring on.
    /// </summary>
    public static double[] Sweep(double hz, double held) => Noise(held, 2).Band(Bend(2000, 3200, 1800), 0.8).Low(6000).Fade(held * 0.6, held * 0.4);

    public static double[] Snare(double hz, double held) =>
        Mix(Noise(0.2).Band(2400, 0.5).Hit(), Sine(0.15, Bend(230, 180)).Hit().Level(0.6)).Low(6500);

    public static double[] Ride(double hz, double held) =>
        Mix(Strike(0.6, 3100, (1, 0.15, 0.6), (1.34, 0.12, 0.7), (1.71, 0.1, 0.5), (2.08, 0.08, 0.4)), Noise(0.6, 3).High(5000).Hit().Level(0.4))
            .Low(8000).Fade(0.001, 0.2);

    public static double[] Hat(double hz, double held) => Noise(0.08, 4).High(5200).Low(9000).Hit();

    /// <summary>
    /// The filter closes from 8000 to 3000, so the hiss dies before the body of the sound.
    /// </summary>
    public static double[] Cymbal(double hz, double held) => Noise(held + 1.2, 5).High(2500).Low(Bend(8000, 3000)).Hit(0.004);

    public static double[] Block(double hz, double held) => Strike(0.14, 880, (1, 0.8, 0.1), (1.47, 0.35, 0.07), (2.6, 0.15, 0.03)).Fade(0.001, 0.05);

    // People

    /// <summary>
    /// A wordless voice: a buzz and some breath through three resonances that wander from letter to letter.
    /// A small <paramref name="size"/> is a small head.
    /// </summary>
    public static double[] Voice(double seconds, Curve hz, double size, string letters, double breath = 0.1)
    {
        // Takes one column of Mouths for each letter and glides through the values. Letters
        // without a row there throw. Dividing by size moves the resonances: the 730 of an "a"
        // becomes about 619 at size 1.18 and 936 at 0.78.
        Curve Mouth(Func<(double Low, double Middle, double High, double Open), double> part) =>
            Bend([.. letters.Select(letter => part(Mouths[letter]))]);
        var buzz = Mix(Saw(seconds, hz), Noise(seconds, 6).Level(breath));
        return Mix(
            buzz.Band(Mouth(shape => shape.Low / size), 4),
            buzz.Band(Mouth(shape => shape.Middle / size), 8).Level(0.5),
            buzz.Band(Mouth(shape => shape.High / size), 10).Level(0.2))
            .Level(Mouth(shape => shape.Open)).Fade(0.02, 0.06);
    }

    /// <summary>The three resonances of a mouth in hertz, and how much it lets out.</summary>
    static readonly Dictionary<char, (double Low, double Middle, double High, double Open)> Mouths = new()
    {
        ['a'] = (730, 1090, 2440, 1),
        ['e'] = (530, 1750, 2480, 0.9),
        ['i'] = (290, 2200, 2900, 0.8),
        ['o'] = (530, 860, 2400, 0.9),
        ['u'] = (320, 870, 2240, 0.8),
        ['m'] = (260, 1050, 2200, 0.3),
        ['b'] = (240, 900, 2200, 0.03),
    };
}
