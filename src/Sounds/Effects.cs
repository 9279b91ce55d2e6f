/*
 * Makes each effect by calculation, as an array of samples. A caller picks a function from All by
 * name and calls it; the function layers noises and notes from the helpers below and from
 * Instruments, sets their strength with Level and their start in seconds with At, and joins them
 * with Mix. Helpers such as Wood, Thud and Coin make one struck thing each, while Tune and Chime
 * spread a line of notes over time. The longer stingers are written as a Song instead, and Mono
 * turns that into one array like the rest.
 */
using static Gildenrow.Sounds.Instruments;
using static Gildenrow.Sounds.Synth;

namespace Gildenrow.Sounds;

/// <summary>Every effect of the game. Notes come from F G A C D, which fit whatever music plays.</summary>
static class Effects
{
    /// <summary>
    /// The values are functions, so no effect is computed until it is called, and each call runs
    /// its recipe again. A name entered twice raises no error: the later entry replaces the earlier
    /// one. In the stingers every part is written out to as many bars as the chord line has, with
    /// empty bars after its last notes. mossbyTauntLaugh runs i from 0 to 4, so its five cries
    /// start at 0 to 0.58 seconds, with first pitches from 310 down to 222 and levels from 1 down
    /// to 0.52.
    /// </summary>
    public static readonly Dictionary<string, Func<double[]>> All = new()
    {
        // The street and its shops
        ["cashCollect"] = () => Mix(Paper(0.12), Chime(Marimba, 0.07, "F5 C6").At(0.03)),
        ["buyCustomer"] = () => Mix(Wood(440), Chime(Marimba, 0.08, "F4 A4 C5").At(0.05), Coin(1046).Level(0.5).At(0.21)),
        ["customerAppears"] = () => Mix(Chime(Bell, 0.085, "A5 F5 A5 F5"), Wood(300).Level(0.8).At(0.3), Wood(270).Level(0.8).At(0.47)),
        ["businessUpgrade"] = () => Mix(
            Hammer(), Hammer().At(0.13), Chime(Marimba, 0.07, "F4 A4 C5 F5").At(0.28),
            Horn(Notes.Hz("F4"), 0.2).Level(0.4).At(0.42)),
        ["breakpointHit"] = () => Mix(Thud(120), Wood(700), Chime(Vibraphone, 0.08, "F5 C6 F6").Level(0.8)),
        ["breakpointMultiplier"] = () => Chime(Marimba, 0.06, "F4 C5 A4 F5 C5 A5 F5 C6"),
        ["breakpointReward"] = () => Mix(
            Chime(Vibraphone, 0.05, "F4 A4 C5 D5 A5"), Coin(1175).Level(0.5).At(0.22), Coin(1397).Level(0.4).At(0.3),
            Coin(1046).Level(0.4).At(0.41)),
        ["purchase"] = () => Mix(Ratchet(5, 0.022), Thud(140).Level(0.7).At(0.12), Chime(Bell, 0.2, "A5").At(0.14)),
        ["lunchBag"] = () => Mix(Paper(0.2, 2), Paper(0.16, 3).Level(0.7).At(0.17), Paper(0.28, 4).At(0.31)).Shelf(1500, 0.45),
        ["tvCrew"] = () => Mix(Smack().Level(0.6), Wood(520), Wood(830).Level(0.6), Ratchet(13, 0.041).Level(0.7).At(0.14)),

        // Into the wallet
        ["cashHittingWallet"] = () => Mix(Leather(), Paper(0.1, 5).Level(0.7)),
        ["liquorHittingWallet"] = () => Mix(Leather().Level(0.6), Glass(1175), Pop(260, 480).Level(0.6).At(0.06), Pop(330, 620).Level(0.5).At(0.15)),
        ["dazeVodazHittingWallet"] = () => Mix(
            Leather().Level(0.6), Coin(880),
            Sine(0.45, Bend(698, 784, 1047).Sway(13, 0.06)).Level(Bend(0.6, 0.06)).Fade(0.01, 0.15)),

        // Trunks and cards
        ["trunkAppears"] = () => Mix(
            Thud(75), Wood(210), Knock(480), Ratchet(3, 0.045).Level(0.5).At(0.05), Thud(95).Level(0.5).At(0.22),
            Wood(260).Level(0.5).At(0.22)),
        ["crowBarPull"] = () => Mix(Creak(0.5), Smack().Level(0.4).At(0.48), Wood(330).At(0.48)),
        ["trunkPop"] = () => Mix(
            Wood(240), Pop(170, 680), Smack().Level(0.6), Ratchet(3, 0.05).Level(0.4).At(0.09),
            Chime(Marimba, 0.06, "C5 F5").Level(0.5).At(0.08)),
        ["cardPresent"] = () => Mix(Breath(0.14, Bend(800, 2200)), Snap().At(0.1), Marimba(Notes.Hz("C5"), 0.05).Level(0.7).At(0.1)),
        ["fancyCardPresent"] = () => Mix(
            Breath(0.14, Bend(800, 2200)), Snap().At(0.1), Chime(Celesta, 0.07, "F5 A5 C6 D6").At(0.1),
            Horn(Notes.Hz("F4"), 0.3).Level(0.3).At(0.12)),
        ["cardHittingHUD"] = () => Mix(Snap().Level(0.7), Wood(390), Thud(210, 0.12).Level(0.5)),
        ["sparkleEffect"] = () => Chime(Celesta, 0.055, "C6 A5 D6 C6 F6 D6"),

        // Panels
        ["openMenu"] = () => Mix(Breath(0.12, Bend(500, 1500)).Level(0.5), Chime(Marimba, 0.06, "C5 F5")),
        ["closeMenu"] = () => Mix(Breath(0.12, Bend(1500, 500)).Level(0.5), Chime(Marimba, 0.06, "F5 C5")),
        ["popupOpen"] = () => Mix(Wood(440), Pop(280, 560).Level(0.3), Chime(Marimba, 0.06, "A4 D5").Level(0.8)),
        ["onOffButton"] = () => Mix(Wood(880).Level(0.7), Wood(520).At(0.045)),
        ["redArrow"] = () => Mix(Wood(700), Tune(Trumpet, 0.13, "A4 D5").Level(0.6), Wood(930).At(0.13)),
        ["automatePopupGreyout"] = () => Mix(Wood(420), Smack().Level(0.4), Accordion(Notes.Hz("F3"), 0.3).Low(Bend(1800, 120)).Level(0.7)),
        ["introPromoScreen"] = () => Mix(
            Breath(0.4, Bend(400, 2400)).Level(0.4), Tune(Horn, 0.11, "C4 F4 A4 C5").At(0.2),
            Chime(Vibraphone, 0.11, "C5 F5 A5 C6").At(0.2)),
        ["caughtScreen"] = () => Mix(Thud(90), Smack(), Wah("D4", 0.18).At(0.1), Wah("C#4", 0.18).At(0.32), Wah("C4", 0.45).At(0.54)),

        // Tap fights
        ["bossFightHit1"] = () => Mix(Smack(), Thud(95), Wood(440), Knock(660)),
        ["bossFightHit2"] = () => Mix(Smack().Level(0.6), Thud(110), Pan().Level(1.8)),
        ["bossFightHit3"] = () => Mix(Smack(), Thud(85), Spring(), Knock(740)),
        ["bossFightHit4"] = () => Mix(Smack(), Thud(100), Trumpet(Notes.Hz("C4"), 0.07).Level(0.6).At(0.04)),
        ["bossFightHit5"] = () => Mix(Smack(), Thud(65), Wood(190), Knock(520), Timpani(Notes.Hz("F2"), 0.1).Level(0.7)),

        // People
        ["voice2"] = () => Voice(0.55, Bend(118, 132, 104, 96), 1.08, "mobobma"),
        ["voice3"] = () => Voice(0.5, Bend(235, 280, 250, 300), 0.88, "mebieme"),
        ["voice4"] = () => Voice(0.65, Bend(88, 82, 92, 74), 1.18, "muombuom"),
        ["voice5"] = () => Voice(0.45, Bend(300, 370, 310, 350), 0.78, "bibeabi"),
        ["voice6"] = () => Voice(0.6, Bend(165, 185, 160, 190, 150), 0.98, "ebebebame"),
        ["voice7"] = () => Voice(0.55, Bend(205, 190, 230, 180), 0.92, "aamuoa", 0.5),
        ["mossbyTauntJeer"] = () => Mix(
            Voice(0.3, Bend(320, 349, 345), 0.95, "meaa"),
            Voice(0.42, Bend(270, 294, 288), 0.95, "meaaa").At(0.32)).Level(Bend(1).Sway(11, 0.4)),
        ["mossbyTauntLaugh"] = () => Mix([.. Enumerable.Range(0, 5).Select(i =>
            Voice(0.13, Bend(310 - 22 * i, 250 - 20 * i), 0.95, "eae", 0.5).Level(1 - 0.12 * i).At(0.145 * i))]),

        // Great moments
        ["goalCompleteStinger"] = () => new Song(150, 4, " F6 | F6 | F6 |")
            .Play(Trumpet, 0.3, 0, 0.2, " A4 C5 D5 - F5 - - - | - . . . | . |")
            .Play(Horn, 0.15, 0, 0.2, " . . . . a3+c4+d4 - - - | - . . . | . |")
            .Play(Vibraphone, 0.3, 0, 0.2, " . . . . F5 A5 C6 D6 | . | . |")
            .Play(Timpani, 0.4, 0, 0.1, " . . F2 . | . | . |")
            .Mono(),
        ["seasonCompleteStinger"] = () => new Song(200, 4, " F6 F#o7 | Gm7 C7 | F6 | F6 | F6 |")
            .Play(Trumpet, 0.3, 0, 0.2, " A4 C5 D5 - A4 C5 Eb5 - | Bb4 D5 F5 - E5 - G5 - | A5 - - - - . . . | . | . |")
            .Play(Horn, 0.1, 0, 0.2, " x - x - | x - x - | x - - . | . | . |")
            .Play(Tuba, 0.25, 0, 0.1, " 1 . 1 . | 1 . 1 . | 1 - - . | . | . |")
            .Play(Snare, 0.4, 0, 0.2, " O . o o O . o o | O . o o O o O o | O . . . . . . . | . | . |")
            .Play(Cymbal, 0.3, 0, 0.2, " . | . | O - - - | . | . |")
            .Play(Celesta, 0.3, 0, 0.2, " . | . | . F5 A5 C6 D6 F6 . . | . | . |")
            .Mono(),
        ["seasonTitleStinger"] = () => new Song(112, 4, " Bb7 F6 | F6 | F6 |")
            .Play(Guitar, 0.9, 0, 0.2, " f3 ab3 bb3 d4 f4 ab4 bb4 d5 . . . . . . . . | . | . |")
            .Play(Horn, 0.1, 0, 0.3, " . . x - | - . . . | . |")
            .Play(Vibraphone, 0.4, 0, 0.3, " . . . . . . . . A4 - C5 - D5 - - - | - . . . | . |")
            .Play(Timpani, 0.4, 0, 0.1, " . . F2 . | . | . |")
            .Mono(),
        ["bossFightSuccess"] = () => new Song(152, 4, " F6 | F6 | F6 |")
            .Play(Trumpet, 0.3, 0, 0.2, " C5 C5 C5 F5 - C5 A5 - - - - - | . | . |")
            .Play(Horn, 0.2, 0, 0.2, " . . . A3+C4 - . C4+F4 - - - - - | . | . |")
            .Play(Timpani, 0.4, 0, 0.1, " C2 C2 C2 F2 . C2 F2 . . . . . | . | . |")
            .Play(Cymbal, 0.25, 0, 0.2, " . . O - | . | . |")
            .Play(Block, 0.8, 0, 0.2, " . | . . o O . . . . | . |")
            .Mono(),
    };

    /// <summary>
    /// Note i starts at i * every and is held just as long, so four notes at 0.11 start at 0, 0.11,
    /// 0.22 and 0.33 seconds. Single spaces must part the notes, with none at either end, or Split
    /// hands an empty note to Notes.Hz. Chime splits the same string by the same rule, which keeps
    /// its mallet ticks on the notes.
    /// </summary>
    static double[] Tune(Instrument instrument, double every, string notes) =>
        Mix([.. notes.Split(' ').Select((note, i) => instrument(Notes.Hz(note), every).At(i * every))]);

    /// <summary>A tune on something struck, with the tick of the mallet on every note.</summary>
    static double[] Chime(Instrument instrument, double every, string notes) => Mix(
        Tune(instrument, every, notes).Shelf(Air, 2),
        Mix([.. notes.Split(' ').Select((_, i) => Noise(0.02, 7).High(3000).Hit().Level(0.4).At(i * every))]));

    // Wood, leather, paper

    static double[] Wood(double hz) =>
        Mix(Strike(0.18, hz, (1, 0.8, 0.16), (1.62, 0.35, 0.11), (2.7, 0.15, 0.05)), Noise(0.02).Low(1800).Hit().Level(0.3)).Fade(0.001, 0.04);

    /// <summary>The part of a thud that small loudspeakers can play.</summary>
    static double[] Knock(double hz) => Mix(Wood(hz), Noise(0.08).Band(hz, 2).Hit()).Level(2.5);

    /// <summary>
    /// The pitch drops from nearly twice hz to a little below it, so it is heard as a blow and not
    /// as a note: Thud(120) goes from 228 through 120 to 108. The noise keeps its 0.06 seconds
    /// whatever the length, so seconds changes only the boom.
    /// </summary>
    static double[] Thud(double hz, double seconds = 0.25) =>
        Mix(Sine(seconds, Bend(1.9 * hz, hz, 0.9 * hz)).Hit(0.002).Warm(2), Noise(0.06).Low(700).Hit().Level(0.5));

    /// <summary>
    /// The filters take away much of the noise, and the level of 1.5 raises what is left. Callers
    /// scale from there: Smack().Level(0.4) comes to 0.6.
    /// </summary>
    static double[] Smack() => Noise(0.1, 9).Band(1100, 0.9).Low(4000).Hit().Level(1.5);

    /// <summary>
    /// The falling tone gives the weight and the noise around 600 hertz the surface. The three
    /// wallet effects share it, at level 1 or 0.6, so a change here is heard in all of them.
    /// </summary>
    static double[] Leather() => Mix(Sine(0.16, Bend(250, 140)).Hit(0.002), Noise(0.12).Band(600, 0.7).Low(3000).Hit(0.002));

    /// <summary>
    /// Shorter and higher than Smack. Both card presents place it at 0.1 seconds, within the 0.14
    /// of their Breath, so the card lands before the air has died away.
    /// </summary>
    static double[] Snap() => Noise(0.06, 8).Band(1600, 0.8).Low(4500).Hit();

    /// <summary>
    /// The two fades share out the whole length, so the sound swells and dies with no level stretch
    /// between: 0.14 seconds are 0.084 of rise and 0.056 of fall. The curve gives the direction,
    /// upwards in openMenu and downwards in closeMenu.
    /// </summary>
    static double[] Breath(double seconds, Curve hz) => Noise(seconds, 10).Band(hz, 1.2).Low(4000).Fade(0.6 * seconds, 0.4 * seconds);

    /// <summary>
    /// The seed goes to both the crackle and the noise beneath it; lunchBag gives its three rustles
    /// the seeds 2, 3 and 4 so that they differ. The fades are shares of the length: 0.2 seconds
    /// have 0.05 in and 0.12 out.
    /// </summary>
    static double[] Paper(double seconds, int seed = 1) =>
        Mix(Crackle(seconds, 600, seed).Band(2000, 0.7).Level(3), Noise(seconds, seed).Band(1500, 0.8).Level(0.08))
            .Low(4000).Fade(0.25 * seconds, 0.6 * seconds);

    /// <summary>Wood that sticks and slips under the iron, ever faster.</summary>
    static double[] Creak(double seconds)
    {
        // Each tooth of the saw is one slip, 34 a second at first and 130 at the end. The same saw
        // feeds the three bands below, so all the resonances answer to the same slips, as those of
        // one plank do.
        var slips = Saw(seconds, Bend(34, 60, 52, 130).Sway(7, 0.1));
        return Mix(slips.Band(410, 9), slips.Band(890, 9).Level(0.8), slips.Band(1650, 8).Level(0.5)).Level(Bend(0.4, 1)).Fade(0.03, 0.03);
    }

    // Metal and glass

    static double[] Coin(double hz) =>
        Strike(0.4, hz, (1, 0.5, 0.35), (1.006, 0.2, 0.35), (1.71, 0.25, 0.2), (2.34, 0.2, 0.15), (3.3, 0.06, 0.07)).Fade(0.001, 0.1);

    /// <summary>
    /// The first number of each triple multiplies hz: at 1175 the partials lie near 1175, 2726 and
    /// 4935 hertz. As the upper two are no whole multiples, it rings like a struck object and not
    /// like a string.
    /// </summary>
    static double[] Glass(double hz) => Strike(0.25, hz, (1, 0.6, 0.22), (2.32, 0.25, 0.12), (4.2, 0.08, 0.05)).Fade(0.001, 0.08);

    /// <summary>
    /// Takes no pitch: the partials are fixed, from 470 to 1739 hertz, and the first few are so
    /// near each other in strength that no clear note stands out.
    /// </summary>
    static double[] Pan() =>
        Strike(0.3, 470, (1, 0.4, 0.25), (1.52, 0.35, 0.3), (2.13, 0.25, 0.25), (2.94, 0.2, 0.2), (3.7, 0.1, 0.1)).Fade(0.001, 0.1);

    /// <summary>
    /// One blow is wood, a short ping of metal at 1250 and 1975 hertz, and a quiet thud beneath.
    /// businessUpgrade strikes twice, 0.13 seconds apart.
    /// </summary>
    static double[] Hammer() =>
        Mix(Wood(700), Strike(0.2, 1250, (1, 0.2, 0.15), (1.58, 0.1, 0.1)).Fade(0.001, 0.05), Thud(160).Level(0.4));

    /// <summary>
    /// Even clicks are at 1150 hertz and odd ones at 980. Ratchet(5, 0.022) clicks at 0, 0.022,
    /// 0.044, 0.066 and 0.088 seconds; a click lasts 0.05, so at any shorter spacing neighbours
    /// overlap.
    /// </summary>
    static double[] Ratchet(int clicks, double every) =>
        Mix([.. Enumerable.Range(0, clicks).Select(i =>
            Strike(0.05, i % 2 == 0 ? 1150 : 980, (1, 0.5, 0.04), (1.7, 0.3, 0.03)).Fade(0.001, 0.01).At(i * every))]);

    /// <summary>
    /// The pitch leaps from 150 to 330 and settles at 220, and the fast, wide sway on top makes it
    /// wobble like a coil.
    /// </summary>
    static double[] Spring() => Sine(0.4, Bend(150, 330, 220).Sway(24, 0.14)).Hit(0.005).Warm(2);

    // Air

    static double[] Pop(double from, double to) => Sine(0.08, Bend(from, to)).Fade(0.005, 0.06);

    /// <summary>A muted trombone that has seen it coming.</summary>
    static double[] Wah(string note, double held)
    {
        // The pitch holds at first and then sags to 0.94 of itself, about a semitone. The filter
        // opens from 400 to 1700 and closes again, which is the hand on the mute and gives the
        // "wah".
        double hz = Notes.Hz(note);
        return Fm(held + 0.05, Bend(hz, hz, 0.94 * hz).Sway(6, 0.015), 1, 2.2).Low(Bend(400, 1700, 450), 2).Level(0.5).Fade(0.03, 0.08);
    }
}
