/*
 * Joins one server response to the progress that is saved for it. The progress lives in the
 * repository under GetReferenceName and not in the object, so a promo built by a later fetch
 * carries on where the earlier one stopped. SetState writes a state together with its date, and
 * IsActive checks whether the offer can be had and starts it on its way. Where a promoAbResource
 * is given, it decides currency, cost and multiplier instead of the response.
 */
using System.Globalization;

namespace Gildenrow;

/// <summary>An offer of the latest fetch. Every fetch builds new ones; those of one reference name are equal.</summary>
public abstract partial class Promo(PromoResponse response, PromoStatusRepository promoStateRepo, PromoABResource? promoAbResource = null)
    : IProduct, IEquatable<Promo>
{
    public PromoResponse response { get; } = response;

    public IAPProductType IAPProductType => IAPProductType.Consumable;
    public ProductType productType => ProductType.Promo;
    public string productId => response.productId;

    public PromoRepoState state => promoStateRepo.GetPromoRepoState(GetReferenceName());
    public DateTime activatedDate => promoStateRepo.GetActivatedDate(GetReferenceName());
    public DateTime generatedDate => promoStateRepo.GetGeneratedDate(GetReferenceName());

    /// <summary>True once the promo's introduction has been shown.</summary>
    public bool HadTriggered
    {
        get => promoStateRepo.GetPromoRepoTriggered(GetReferenceName());
        set => promoStateRepo.SetTriggered(GetReferenceName(), value);
    }

    /// <summary>It ran out while the player was there, and he hasn't answered yet. Saved: he may close the game on the way to the coins.</summary>
    public bool isLastChance => state == PromoRepoState.ACTIVATED && promoStateRepo.IsLastChance(GetReferenceName());

    public abstract PromoController controller { get; }

    protected static DateTime utcNow => TimerService.instance?.utcNow ?? Clock.utcNow;
    protected static UserProgressData progress => UserData.current!.currentUserDataProgress!;

    public abstract TimeSpan GetTimeRemaining();
    public abstract bool IsExpired();
    public abstract bool HasBeenPurchasedBeforeInCurrentContentMode();
    public abstract ICrate GetCrate();

    public string GetPromoUniqueId() => response.promoUniqueId.ToString(CultureInfo.InvariantCulture);
    /// <summary>
    /// The key of the saved status. Two campaigns with ids 7 and 8 that sell the same product share
    /// one status; without a product the id itself is the key.
    /// </summary>
    public string GetReferenceName() => productId.Length > 0 ? productId : GetPromoUniqueId();
    public bool ComparePromoByProductId(string refProductId) => GetReferenceName() == refProductId;

    public bool Equals(Promo? other) => other?.GetReferenceName() == GetReferenceName();
    public override bool Equals(object? other) => Equals(other as Promo);
    public override int GetHashCode() => GetReferenceName().GetHashCode();

    public void BeginLastChance() => promoStateRepo.BeginLastChance(GetReferenceName());

    public void SetState(PromoRepoState promoState)
    {
        promoStateRepo.UpdatePromoStatus(this, promoState);
        if (promoState == PromoRepoState.NEW)
            promoStateRepo.SetGeneratedDate(this, utcNow);
        if (promoState != PromoRepoState.ACTIVATED)
            return;
        Log.Info($"Promo {GetReferenceName()} Activated at {utcNow}");
        // This also takes back the last-chance mark, so an offer that is activated again starts
        // without it.
        promoStateRepo.SetActivatedDate(this, utcNow);
    }

    public bool IsNewOrDefault() => state is PromoRepoState.NEW or PromoRepoState.DEFAULT;

    /// <summary>Has a side effect: a promo that is active for the first time becomes NEW.</summary>
    public bool IsActive()
    {
        if (state == PromoRepoState.PURCHASED || IsExpired() || !CanPromoBePurchased())
            return false;
        // Written after the checks have passed, so an offer that can't be bought yet stays DEFAULT
        // and can still become NEW at a later call. ACTIVATED and DISMISSED offers pass with their
        // state unchanged.
        if (state == PromoRepoState.DEFAULT)
            SetState(PromoRepoState.NEW);
        return true;
    }

    /// <summary>
    /// An offer in USD has to wait for the store, unless it is already bought; other currencies
    /// don't need it.
    /// </summary>
    public bool CanPromoBePurchased() => response.contentsList.Length > 0 && HasValidPrice()
        && (!IsCurrencyTypeUSD() || state == PromoRepoState.PURCHASED || PromoService.IsStoreInitialized());

    /// <summary>A product is paid for at the till and nowhere else; everything else needs a currency and an amount.</summary>
    public bool HasValidPrice() => GetPurchaseCurrencyType() != UserData.Currency.None && GetCurrencyCost() >= 0
        && IsCurrencyTypeUSD() == productId.Length > 0;

    /// <summary>
    /// A currency name in promoAbResource that can't be parsed gives None, not the response's
    /// currency, and HasValidPrice then refuses the offer.
    /// </summary>
    public UserData.Currency GetPurchaseCurrencyType() => promoAbResource == null
        ? BackendServiceCallManager.ParseServerCurrencyType(response.purchaseType)
        : Enum.TryParse<UserData.Currency>(promoAbResource.currencyType, out var currency) ? currency : UserData.Currency.None;

    public double GetCurrencyCost() => promoAbResource?.currencyCost ?? response.purchaseCost;
    public double GetPurchaseValueMultiplier() => promoAbResource?.purchaseValueMultiplier ?? response.priceMultiplier;
    public bool ShouldShowPromo() => promoAbResource?.showPromo ?? true;
    public bool IsCurrencyTypeUSD() => GetPurchaseCurrencyType() == UserData.Currency.USD;

    /// <summary>
    /// The fraction is cut off before the comparison: a cost of 0.6 is free, a cost of 1 is not.
    /// </summary>
    public bool IsFreePromo() =>
        GetPurchaseCurrencyType() is UserData.Currency.Liquor or UserData.Currency.DazeVodaz && Math.Truncate(GetCurrencyCost()) == 0;

    public bool HasReceipt() => productId.Length > 0 && StoreService.instance?.GetPlatformProduct(this).product is { hasReceipt: true };
}
