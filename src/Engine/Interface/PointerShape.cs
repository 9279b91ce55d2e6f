/*
 * Names the cursors that Pointer.ShapeAt chooses between for a point.
 */
namespace Gildenrow.Engine;

public enum PointerShape { Arrow, Hand, Text }
