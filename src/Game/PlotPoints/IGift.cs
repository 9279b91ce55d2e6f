namespace Gildenrow;

/// <summary>
/// A lesson's step that gives something away. The lesson is marked as told in the same frame:
/// however the game ends, a save holds both or neither.
/// </summary>
public interface IGift;
