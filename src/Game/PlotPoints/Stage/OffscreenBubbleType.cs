/*
 * Tells apart the bubbles that a screen edge offers to unseen speakers.
 */
namespace Gildenrow;

public enum OffscreenBubbleType { Normal, SpikySmall, SpikyLarge }
