namespace Gildenrow;

public enum CrateContentType { Cash, DazeVodaz, Card, Character, Liquors, Costume, Shard, Repeater, Avatar, SeasonPassPoints }

/// <summary>What the drop-rate tables tell apart.</summary>
public enum CrateDropItemType { Cards, Currency }
