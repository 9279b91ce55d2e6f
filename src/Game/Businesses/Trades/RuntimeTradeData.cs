/*
 * Holds a trade built in memory. Create fills the quantities and currencies inherited from
 * TradeData, while the character and the two assets sit in fields of its own behind overrides, so
 * the base class's asset references aren't read for them. DynamicTradeData builds and names these
 * trades, and DynamicTradeDataCache destroys them when its pool is cleared.
 */
namespace Gildenrow;

/// <summary>A trade made of a season's rules.</summary>
public class RuntimeTradeData : TradeData
{
    AbstractCharacterData? _tradeCharacter;
    IProgressData? _takesAsset;
    IProgressData? _givesAsset;

    public override AbstractCharacterData? tradeCharacter => _tradeCharacter;
    public override IProgressData? takesAsset => _takesAsset;
    public override IProgressData? givesAsset => _givesAsset;

    /// <summary>Each side is cards of an asset, or else a currency.</summary>
    public static RuntimeTradeData Create(AbstractCharacterData? character, bool removeFromPool,
        double takesQuantity, UserData.Currency takesCurrency, IProgressData? takesAsset,
        double givesQuantity, UserData.Currency givesCurrency, IProgressData? givesAsset, LocalizableString? description = null)
    {
        // The name is left to the caller: it is made from the descriptions, which read right once
        // the fields below are set.
        var trade = Create<RuntimeTradeData>();
        trade._tradeCharacter = character;
        trade._removeFromPoolWhenComplete = removeFromPool;
        trade._takesQuantity = takesQuantity;
        trade._takesCurrency = takesCurrency;
        trade._takesAsset = takesAsset;
        trade._givesQuantity = givesQuantity;
        trade._givesCurrency = givesCurrency;
        trade._givesAsset = givesAsset;
        trade._description = description ?? new();
        return trade;
    }
}
