/*
 * Says where a block of lines stands in its frame's height.
 */
namespace Gildenrow.Engine;

public enum VerticalAlign { Top, Middle, Bottom }
