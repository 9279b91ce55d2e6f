namespace Gildenrow;

/// <summary>A card of daze coins that is for sale: only these can stand in the store's list of bundles.</summary>
public abstract class HardCurrencyCardData : DazeVodazCardData;
