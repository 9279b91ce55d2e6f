/*
 * Writes the street's music as one Song of eighteen sections, six to a round. Each section pairs a
 * chord line with the players that sound over it and their parts. Street first defines the chords,
 * then the melodies, the bass lines and the players, and puts them together in the table at the
 * end. Parts that name pitches fit only the chords they were written for, while the bass numbers
 * and the "x" of organ, guitar and accordion follow whatever chords the section has.
 */
using static Gildenrow.Sounds.Instruments;

namespace Gildenrow.Sounds;

// The street's music, which a player may hear all day.
static partial class Music
{
    /// <summary>The first seven bars of the street's tune on a guitar.</summary>
    const string Plucked =
        " f3 a3 d4 a3 c4 a3 d4 a3 | f#3 a3 c4 a3 eb4 c4 a3 c4 | g3 bb3 d4 bb3 f4 d4 bb3 d4 | e3 g3 c4 g3 bb3 g3 c4 g3 |" +
        " a3 c4 e4 c4 g3 c4 e4 c4 | g#3 b3 d4 b3 f4 d4 b3 d4 | g3 bb3 d4 bb3 e3 g3 c4 g3 |";

    /// <summary>
    /// Lounge: three rounds over the same forty bars of chords, which are four to settle in, the tune's chords twice, a bridge,
    /// the tune's chords again, and four bars to breathe. In the first round the vibraphone has the tune, in the second accordion
    /// and guitar do without it, and in the third the clarinet has it, at first with the guitar alone.
    /// </summary>
    public static Song Street()
    {
        // The verse has seven bars, and the eighth decides where it leads: C7 pulls back to F6,
        // and F7 to the Bbmaj7 that opens the bridge. Each piece starts with a space and ends with
        // a bar line, so that pieces can be joined without running two symbols together.
        const string // chords
            settling = " F6 | Bb7 | Am7 G#o7 | Gm7 C7 |",
            verse = " F6 | F#o7 | Gm7 | C7 | Am7 | G#o7 | Gm7 C7 |", toVerse = verse + " F6 C7 |", toBridge = verse + " F6 F7 |",
            bridge = " Bbmaj7 | Bo7 | F6/C | D7 | Gm7 | Bbm6 | Am7 D7 | Gm7 C7 |",
            breathing = " F6 | Bb7 | F6 | Bb7 |";

        // The symbols of a bar share its time equally, so eight make eighths and two make halves.
        // The first six strings with eight bars go over the verse and across goes over the bridge.
        // In withBothHands the capital letters carry the tune for six bars and then the ending of
        // varied, with lower-case notes struck beneath; second follows the tune's rhythm from
        // below.
        const string // the tune and what goes with it
            answer = " G5 - - E5 - - C5 - | F5 - - D5 - - B4 - |",
            tune =
                " A4 - C5 D5 - - C5 - | A4 - C5 Eb5 - - C5 - | Bb4 - D5 F5 - - D5 - | E5 - - - - - . . |" +
                answer + " Bb4 - D5 - E5 D5 C5 - | A4 - - - - . . . |",
            varied =
                " A4 - C5 D5 - - C5 - | . A4 C5 Eb5 - D5 C5 - | Bb4 D5 - F5 - - D5 - | E5 - - - . E5 F5 F#5 |" +
                answer + " Bb4 - D5 - E5 - G5 - | F5 - - - - . . . |",
            flowing =
                " A4 C5 D5 F5 - D5 C5 - | A4 C5 Eb5 F#5 - Eb5 C5 - | Bb4 D5 F5 G5 - F5 D5 - | E5 - G5 - E5 C5 Bb4 - |" +
                " G5 - E5 G5 - E5 C5 - | F5 - D5 F5 - D5 B4 - | Bb4 - D5 F5 E5 - G5 - | F5 - - - - . . . |",
            withBothHands =
                " f4+A4 - a4+C5 a4+D5 - - a4+C5 - | f#4+A4 - a4+C5 c5+Eb5 - - a4+C5 - | g4+Bb4 - bb4+D5 d5+F5 - - bb4+D5 - |" +
                " bb4+E5 - - - . c5 d5 e5 | e5+G5 - - c5+E5 - - a4+C5 - | d5+F5 - - b4+D5 - - g#4+B4 - |" +
                " g4+Bb4 - bb4+D5 - bb4+E5 - e5+G5 - | a4+F5 - - - - . . . |",
            second =
                " f4 - a4 a4 - - a4 - | f#4 - a4 c5 - - a4 - | g4 - bb4 d5 - - bb4 - | bb4 - - - . c5 d5 eb5 |" +
                " e5 - - c5 - - a4 - | d5 - - b4 - - g#4 - | g4 - bb4 - bb4 - e5 - | a4 - - - - . . . |",
            under = " f4 - | eb4 - | d4 - | c4 - | c4 - | b3 - | bb3 - | a3 . |",
            across =
                " F5 - - - . D5 F5 - | Ab5 - - - F5 - - - | A5 - - - . F5 A5 - | F#5 - - - - - . . |" +
                " D5 - - - . Bb4 D5 - | Db5 - - - Bb4 - - - | C5 - - - . A4 C5 - | Bb4 - - D5 Bb4 - G4 - |";

        // Plucked has seven bars, and the eighth added here goes with the F6 C7 of toVerse. The
        // end of falling, C5 Eb5, belongs to the F7 of toBridge. Where asking rests in bars 3 and
        // 4, answering has its phrases; its bars 1, 2 and 5 to 7 repeat Plucked note for note but
        // are written out, so a change to one must be made in the other.
        const string // without the tune
            plucked = Plucked + " f3 a3 c4 a3 e3 g3 c4 g3 |",
            pluckedSettling = " f3 a3 d4 a3 c4 a3 d4 a3 | ab3 d4 f4 d4 ab3 d4 f4 d4 | g3 c4 e4 c4 g#3 b3 d4 b3 | g3 bb3 d4 bb3 e3 g3 c4 g3 |",
            above = // the line that lies under the tune elsewhere
                " F5 - - - - - E5 - | Eb5 - - - - - . . | D5 - - - F5 - D5 - | C5 - - - - - . . |" +
                " C5 - - - E5 - C5 - | B4 - - - - - . . | Bb4 - - - D5 - C5 - | A4 - - - - - . . |",
            falling =
                " F5 - - D5 C5 - A4 C5 | F#5 - - Eb5 C5 - A4 C5 | G5 - - F5 D5 - Bb4 D5 | E5 - - - . C5 E5 G5 |" +
                " A5 - - G5 E5 - C5 E5 | G#5 - - F5 D5 - B4 D5 | G5 - F5 D5 E5 - C5 Bb4 | A4 - - - - . C5 Eb5 |",
            pluckedAcross =
                " . D5 - A4 - F4 D4 - | . D5 - Ab4 - F4 D4 - | . C5 - A4 - F4 D4 - | . C5 - A4 - F#4 D4 - |" +
                " G4 Bb4 D5 F5 - - D5 - | G4 Bb4 Db5 F5 - - Db5 - | E5 - C5 A4 F#4 - A4 C5 | Bb4 - D5 F5 E5 - - - |",
            // Accordion and guitar take turns.
            asking =
                " . A5 - F5 - D5 C5 - | . A5 - F#5 - Eb5 C5 - | . | . | . G5 - E5 - C5 A4 - | . F5 - D5 - B4 G#4 - |" +
                " G4 - Bb4 - C5 - E5 - | F5 - - - . . . . |",
            answering =
                " f3 a3 d4 a3 c4 a3 d4 a3 | f#3 a3 c4 a3 eb4 c4 a3 c4 | . G4 Bb4 D5 F5 - D5 - | . G4 Bb4 C5 E5 - C5 - |" +
                " a3 c4 e4 c4 g3 c4 e4 c4 | g#3 b3 d4 b3 f4 d4 b3 d4 | g3 bb3 d4 bb3 e3 g3 c4 g3 | F4 A4 C5 D5 C5 - . . |";

        // Numbers are steps of the current chord, which is why strolling can serve both verse and
        // bridge. stepping has two bars and relies on being repeated under the four of breathing.
        const string // the bass
            stepping = " 1 . 5 . | 1 . 5 > |",
            strolling = " 1 - 5 > | 1 - 5 > | 1 - 5 > | 1 - 5 > | 1 - 5 > | 1 - 5 > | 1 > 1 5 | 1 3 1 > |",
            walking = " 1 3 5 > | 1 3 5 > | 1 5 3 > | 1 3 5 > | 1 3 5 > | 1 5 3 > | 1 > 1 5 | 1 > 1 5 |",
            resting = " 1 - - - | 1 - - - | 1 - - - | 1 - 5 - | 1 - - - | 1 - - - | 1 - 1 - | 1 - 1 > |";

        // hum is the accordion again, quieter, for the line beneath a tune. The groups contain
        // each other: brushes is part of drums and drums of band, so a change to brushes is heard
        // in all three. The bass stays outside because its line changes from section to section.
        Player
            vibraphone = new(Vibraphone, 0.45, -0.3, 0.3), clarinet = new(Clarinet, 0.14, -0.1, 0.3), guitar = new(Guitar, 0.6, -0.4, 0.2),
            accordion = new(Accordion, 0.36, 0.3, 0.25), hum = new(Accordion, 0.24, 0.3, 0.3), bass = new(Bass, 0.66, 0, 0.03);

        (Player, string)
            organ = (new(Organ, 0.12, 0.45, 0.3), " . . x - . . x . | . . x - . x - . |"),
            strumming = (new(Guitar, 0.12, -0.4, 0.15), " x . x . x . x . |"),
            bellows = (new(Accordion, 0.07, 0.3, 0.4), " x - x - |"),
            atEase = (vibraphone, " . . . c5 - . a4 - | . . . c5 - . ab4 - | f4+a4 - . c5 - . a4 - | f4+ab4 - . c5 - . ab4 - |");
        (Player, string)[]
            brushes = [(new(Sweep, 0.1, -0.2, 0.2), " O - O - |"), (new(Hat, 0.5, -0.5, 0.1), " . o . o |")],
            drums =
            [
                .. brushes, (new(Brush, 0.5, 0.15, 0.2), " . . o . . . O o | . . o . . . O . |"),
                (new(Ride, 0.4, 0.5, 0.2), " o . O o o . O o |"), (new(Kick, 0.3, 0, 0), " O . o . |"),
            ],
            band = [organ, .. drums];

        // Each round takes 4, 8, 8, 8, 8 and 4 bars, forty in all, and a new section must keep its
        // parts in step with its chords. The third round starts with little more than guitar and
        // clarinet, so both are turned down there; the "with" makes copies, and the players keep
        // their own levels for the other sections.
        return new Song(112, 4,
        [
            new(settling, [.. band, (bass, " 1 . 5 . | 1 . 5 > | 1 . 1 . | 1 > 1 5 |"),
                (vibraphone, " f4+a4 - . c5 - . a4 - | f4+ab4 - . c5 - . ab4 - | g4+c5 - - - f4+b4 - - - | f4+bb4 - - - e4+bb4 - . . |")]),
            new(toVerse, [.. band, (bass, strolling), (vibraphone, tune)]),
            new(toBridge, [.. band, (bass, strolling), (vibraphone, varied), (hum, under)]),
            new(bridge, [.. band, (bass, walking), (accordion, across),
                (vibraphone, " . | . . f4+ab4 - | . | . . f#4+c5 - | . | . . f4+bb4 - | . | . . e4+bb4 - |")]),
            new(toVerse, [.. band, (bass, strolling), (vibraphone, withBothHands), (hum, under)]),
            new(breathing, [.. band, (bass, stepping), atEase]),

            new(settling, [(bass, resting), (guitar, pluckedSettling)]),
            new(toVerse, [.. brushes, (bass, strolling), (guitar, plucked), (accordion, above)]),
            new(toBridge, [.. drums, (bass, walking), strumming, (accordion, falling)]),
            new(bridge, [.. drums, (bass, strolling), bellows, (guitar, pluckedAcross)]),
            new(toVerse, [.. drums, (bass, walking), (accordion, asking), (guitar, answering)]),
            new(breathing, [.. drums, (bass, stepping), strumming, (accordion, " . . . C5 - . A4 - | . . . C5 - . Ab4 - |")]),

            new(settling, [(bass, resting), (guitar, pluckedSettling)]),
            new(toVerse, [(bass, resting), (guitar with { Level = 0.45 }, plucked), (clarinet with { Level = 0.11 }, tune)]),
            new(toBridge, [.. band, (bass, strolling), (clarinet, flowing), (hum, under)]),
            new(bridge, [.. band, (bass, walking), (vibraphone, across)]),
            new(toVerse, [.. band, (bass, strolling), (clarinet, varied), (vibraphone, second)]),
            new(breathing, [.. band, (bass, stepping), atEase]),
        ], swing: 0.62);
    }
}
