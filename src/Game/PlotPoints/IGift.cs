namespace Gildenrow;

/// <summary>
/// A lesson's step that gives something away, and calls <see cref="IPlotPointDelegate.MarkTold"/> in the same frame:
/// however the game ends, a save holds both or neither.
/// </summary>
public interface IGift;
