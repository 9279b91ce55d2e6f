using static Gildenrow.Sounds.Instruments;
using static Gildenrow.Sounds.Song;

namespace Gildenrow.Sounds;

/// <summary>
/// The music. Its three pieces share the notes of F major with the effects, so that nothing clashes. The street's tune
/// is a turn that comes back with one note changed: A C D, A C E flat. The stingers quote it.
/// </summary>
static partial class Music
{
    /// <summary>A tap fight: a galop in D minor that trips over its own feet, and stops once to catch its breath.</summary>
    public static Song Boss()
    {
        const string
            tune =
                " D4 . F4 . A4 . G#4 A4 | . A4 G#4 A4 F4 . D4 . | C#4 . E4 . G4 . F#4 G4 | . G4 F#4 G4 E4 . C#4 . |" +
                " D4 . F4 . A4 . G#4 A4 | . C5 B4 C5 A4 . F#4 . | G4 . Bb4 . A4 G4 F4 E4 | D4 . A4 . D4 . . . |",
            chords = " Dm | Dm | A7 | A7 | Dm | D7 | Gm A7 | Dm |",
            parp = " . | . . . . . . D4+F4 . | . | . . . . . . C#4+E4 . | . | . . . . . . C4+F#4 . | . | . . . . D4+F4 . . . |";
        string above = tune.Replace('5', '6').Replace('4', '5');

        // The band plays one bar over and over, but for the stop before the last time round.
        static string Drive(string bar, string stop) => Bars(23, bar) + stop + Bars(8, bar);

        return new Song(164, 4, chords + chords + " Bb | F | Gm | Dm | Bb | Bo7 | A7 | A7 |" + chords)
            .Play(Clarinet, 0.21, -0.3, 0.2, tune + tune + Bars(8, " . |") + tune)
            .Play(Marimba, 0.45, 0.45, 0.2,
                Bars(8, " . |") + above +
                " . | . . . . f5 e5 f5 c5 | . | . . . . a5 g#5 a5 f5 | . | . | . | . . e5 f5 f#5 g5 g#5 a5 |" + above)
            .Play(Horn, 0.32, 0.1, 0.25,
                Bars(8, " . |") + parp +
                " D4 - - - - C4 Bb3 C4 | A3 - - - . . . . | Bb3 - - - - A3 G3 A3 | F3 - - - . . . . |" +
                " D4 - - - - C4 Bb3 C4 | D4 - - - F4 - - - | E4 . E4 . E4 D4 C#4 D4 | E4 . . . . . . . |" +
                parp)
            .Play(Tuba, 0.4, 0, 0.08, Drive(" 1 . 5 . 1 . 5 . |", " 1 . . . . . . . |"))
            .Play(Guitar, 0.17, -0.5, 0.1, Drive(" . x . x . x . x |", " . |"))
            .Play(Snare, 0.5, 0.1, 0.15, Drive(" . . O . . o O . |", " O . . . . . . . |"))
            .Play(Block, 0.6, 0.4, 0.2, Drive(" o . . o . . o . |", " . . . . . . O O |"))
            .Play(Hat, 0.35, -0.3, 0.1, Drive(" o o o o o o o o |", " . |"))
            .Play(Kick, 0.7, 0, 0, Drive(" O . . . O . . . |", " O . . . . . . . |"));
    }

    /// <summary>Before the shutters go up: the street's tune, slowly, over a plucked guitar.</summary>
    public static Song Morning() =>
        new Song(84, 4, " F6 | F#o7 | Gm7 | C7 | Am7 | G#o7 | Gm7 C7 | F6 |", 0.58)
            .Play(Vibraphone, 0.5, -0.1, 0.4,
                " A4 - C5 D5 - - C5 - | A4 - C5 Eb5 - - C5 - | Bb4 - D5 F5 - - D5 - | E5 - - - - - . . |" +
                " G5 - - E5 - - C5 - | F5 - - D5 - - B4 - | Bb4 - D5 - E5 - G5 - | F5 - - - - - . . |")
            .Play(Guitar, 0.5, 0.3, 0.25,
                Plucked + " f3 a3 c4 a3 d4 c4 a3 c4 |")
            .Play(Accordion, 0.07, -0.35, 0.5, " x - x - |")
            .Play(Bass, 0.5, 0, 0.05, " 1 - - - | 1 - - - | 1 - - - | 1 - 5 - | 1 - - - | 1 - - - | 1 - 1 - | 1 - 5 > |");
}
