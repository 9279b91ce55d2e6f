namespace Gildenrow;

/// <summary>Lets a currency go where cards are expected. It can say nothing but which one it is.</summary>
public sealed class CurrencyData(UserData.Currency currency) : IProgressData
{
    public UserData.Currency currency { get; } = currency;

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
