/*
 * Four choices of where an automatic scroll leaves its target.
 */
namespace Gildenrow;

public enum AutoScrollAlignment { TargetVisible, TargetCentered, TargetAlongMinimum, TargetAlongMaximum }
