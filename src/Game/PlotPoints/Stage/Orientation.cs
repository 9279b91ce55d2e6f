/*
 * Names the screen edge past which a speaker stands.
 */
namespace Gildenrow;

public enum Orientation { Left, Right }
