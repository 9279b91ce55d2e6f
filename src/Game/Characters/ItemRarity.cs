/*
 * Ranks rarities from Common (0) to Legendary (3), with None below.
 */
namespace Gildenrow;

public enum ItemRarity { None = -1, Common, Rare, Epic, Legendary }
