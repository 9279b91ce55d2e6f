/*
 * Lists the finger's four states; Stationary, being zero, is the default.
 */
namespace Gildenrow;

public enum FloatingFingerState { Stationary, NormalTap, FastTap, Swipe }
