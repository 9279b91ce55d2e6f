/*
 * Describes one trade that TradeService can offer, with its assets read through references that
 * RuntimeTradeData replaces by plain fields. TradeState saves the name and looks the trade up by
 * it, so two trades of one name in a pool can't be told apart. The descriptions become part of
 * generated names, which makes their wording part of the save format.
 */
using System.Globalization;

namespace Gildenrow;

/// <summary>A character's offer: cards or currency against cards or currency. Its name is its identity in the save.</summary>
public class TradeData : DataAsset
{
    AssetReferenceAbstractCharacterData _tradeCharacterAssetReference = new();
    protected bool _removeFromPoolWhenComplete;
    protected double _takesQuantity;
    protected UserData.Currency _takesCurrency = UserData.Currency.None;
    AssetReferenceDataAsset _takesAssetReference = new();
    protected double _givesQuantity;
    protected UserData.Currency _givesCurrency = UserData.Currency.None;
    AssetReferenceDataAsset _givesAssetReference = new();
    protected LocalizableString _description = new();

    public virtual AbstractCharacterData? tradeCharacter => _tradeCharacterAssetReference.asset;
    public virtual IProgressData? takesAsset => Read(_takesAssetReference);
    public virtual IProgressData? givesAsset => Read(_givesAssetReference);
    public bool removeFromPoolWhenComplete => _removeFromPoolWhenComplete;
    public double takesQuantity => _takesQuantity;
    public UserData.Currency takesCurrency => _takesCurrency;
    public double givesQuantity => _givesQuantity;
    public UserData.Currency givesCurrency => _givesCurrency;

    public bool TakesCurrency => _takesCurrency != UserData.Currency.None;
    public bool GivesCurrency => _givesCurrency != UserData.Currency.None;
    /// <summary>
    /// Goes by the asset found and not by the currency, so it isn't simply the opposite of
    /// TakesCurrency, as it is in DynamicTradeData.
    /// </summary>
    public bool TakesAsset => takesAsset != null;
    public bool GivesAsset => givesAsset != null;

    /// <summary>What the neighbour says to it.</summary>
    public string description => _description.GetLocalized();

    /// <summary>
    /// Uses the asset's name, else its display name, else the currency: 2.5 of an asset named A
    /// reads "A(2.5)", with a point in every locale.
    /// </summary>
    public string takesDescription => Describe(takesAsset, _takesCurrency, _takesQuantity);
    public string givesDescription => Describe(givesAsset, _givesCurrency, _givesQuantity);

    public override string ToString() => $"TradeData (name: {name}, {takesDescription}, {givesDescription})";

    /// <summary>
    /// An unassigned reference, or an object that isn't IProgressData, gives null, and the side
    /// then counts as currency.
    /// </summary>
    static IProgressData? Read(AssetReferenceDataAsset reference) =>
        reference.IsAssetPathAssigned || reference.IsAssetLoaded ? reference.asset as IProgressData : null;

    // Saves know generated trades by these words, so they must read the same on every device.
    static string Describe(IProgressData? asset, UserData.Currency currency, double quantity) => string.Create(
        CultureInfo.InvariantCulture, $"{(asset as Asset)?.name ?? asset?.GetDisplayName() ?? currency.ToString()}({quantity})");
}
