/*
 * Numbers the kinds from 1, so a default 0 matches none.
 */
namespace Gildenrow;

public enum UpgradeableType { Business = 1, Character, Costume, Repeater }
