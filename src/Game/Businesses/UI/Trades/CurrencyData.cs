/*
 * Lets a currency pass through code that expects progress data, such as AmountCard and
 * TradingDialog. Receivers have to test for this type and read its currency before they touch any
 * member of the interface.
 */
namespace Gildenrow;

/// <summary>Wraps a currency so that it can be passed as <see cref="IProgressData"/>. Only its currency may be read.</summary>
public sealed class CurrencyData(UserData.Currency currency) : IProgressData
{
    public UserData.Currency currency { get; } = currency;

    /// <summary>
    /// Implemented explicitly, so none of these can be called on a CurrencyData variable directly,
    /// only through the interface, where each throws.
    /// </summary>
    bool IProgressData.CanAwardCard(UserProgressData? userProgressData) => throw new NotImplementedException();
    bool IProgressData.CanUnlock() => throw new NotImplementedException();
    bool IProgressData.IsUnlocked() => throw new NotImplementedException();
    string IProgressData.GetDisplayName() => throw new NotImplementedException();
    Sprite? IProgressData.GetDisplayIcon() => throw new NotImplementedException();
    string IProgressData.GetLegacyCardType() => throw new NotImplementedException();
    string IProgressData.GetDataName() => throw new NotImplementedException();
    ItemRarity IProgressData.GetRarity() => throw new NotImplementedException();
    UpgradeableType IProgressData.GetAssociatedUpgradeableType() => throw new NotImplementedException();
}
