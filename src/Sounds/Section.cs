namespace Gildenrow.Sounds;

/// <summary>One of the band: what he plays, how loud, and where he sits.</summary>
/// <param name="Side">-1 is left, 1 is right.</param>
/// <param name="Room">How much of it the room returns.</param>
sealed record Player(Instrument Instrument, double Level, double Side, double Room);

/// <summary>Some bars of a song: their chords, and who plays what. Everybody else rests.</summary>
sealed record Section(string Chords, params (Player Player, string Pattern)[] Parts);
