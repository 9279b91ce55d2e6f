namespace Gildenrow;

/// <summary>The catalogue of the shop outside the game. No answer comes inside the call that asks for it.</summary>
public interface IWebShop
{
    void GetVirtualCurrencyPackages(Action<IReadOnlyList<WebShopPackage>> onSuccess, Action<string> onError);

    /// <summary>The skus of what the player has bought there.</summary>
    void GetInventoryItems(Action<IReadOnlyList<string>> onSuccess, Action<string> onError);
}
