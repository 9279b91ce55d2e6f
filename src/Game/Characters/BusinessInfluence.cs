/*
 * Tells which businesses Character refreshes after an upgrade: all, one or none.
 */
namespace Gildenrow;

public enum BusinessInfluence { TapPower, One, All }
