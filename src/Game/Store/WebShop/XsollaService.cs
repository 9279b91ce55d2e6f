/*
 * Initialize asks the shop for its packages and keeps the first that is marked as the login promo;
 * the dialogs take texts and picture from it. The user's claim flag decides which address opens:
 * one that claims the gift, or one that only logs the player in.
 */
namespace Gildenrow;

/// <summary>Knows the web shop's gift for a first visit, and the addresses that lead there.</summary>
public sealed class XsollaService : PlainService
{
    const string LoginPromo = "login_promo";

    public static XsollaService instance { get; } = new();

    public IWebShop shop { get; set; } = new PlayWebShop();
    public WebShopPackage? loginPromoPackage { get; private set; }

    /// <summary>
    /// Without a user this is false, so the gift counts as not yet taken.
    /// </summary>
    public static bool hasClaimed => UserData.current is { hasClaimedFreeReward: true };

    public static bool isOpen => FeatureSettings.instance.GetFeature(FeatureSettings.Feature.xsollaIntegration)
        && DataManager.instance.coreConfigurationData.CanHudButtonBeEnabled(ScreenID.ExternalClaim);

    public override void Initialize() => shop.GetVirtualCurrencyPackages(HandlePackages, error =>
    {
        Log.Error(error);
        base.Initialize();
    });

    public void OpenXsollaSite() => Machine.OpenAddress(hasClaimed ? GetStandardUrl() : GetFreeClaimUrl());

    public string GetFreeClaimUrl() =>
        $"{XsollaURL()}action=claim&id={uid}&item={Uri.EscapeDataString(loginPromoPackage?.sku ?? "")}&item_type=virtual_currency_package";

    public static string GetStandardUrl() => $"{XsollaURL()}action=auto_login&id={uid}";

    /// <summary>The image keeps its own picture until the gift's has come, and if that fails.</summary>
    public void ShowLoginPromoImage(Image image)
    {
        // Without a package or a picture address nothing is requested.
        if (loginPromoPackage is { imageUrl: { Length: > 0 } address })
            PictureCacheService.instance?.RequestPicture(address, Show, _ => Log.Error("Could not load image from URL: " + address));

        void Show(Sprite picture, string _)
        {
            // The picture may arrive after the dialog and its image are gone.
            if (image.isAlive)
                image.sprite = picture;
        }
    }

    public static void Report(string action) => Vantry.Instance.SendEvent(new ZRWActionEvent(action, "xsolla"));

    /// <summary>
    /// Escaped, so that a character such as &amp; in the id can't break the query apart.
    /// </summary>
    static string uid => Uri.EscapeDataString(GenericStore.instance.uid ?? "");

    static string XsollaURL()
    {
        var address = DataManager.instance.coreConfigurationData.prodXsollaUrl;
        // An address that already has a query, such as one ending in ?a=1, goes on with &action=;
        // one without starts its query with ?action=.
        return address + (address.Contains('?') ? '&' : '?');
    }

    void HandlePackages(IReadOnlyList<WebShopPackage> packages)
    {
        loginPromoPackage = packages.FirstOrDefault(package => package.attributes.Contains(LoginPromo));
        // With no gift on offer the inventory needn't be asked for, and the start ends here.
        if (loginPromoPackage == null)
        {
            base.Initialize();
            return;
        }
        shop.GetInventoryItems(items =>
        {
            if (items.Count > 0)
                base.Initialize();
        }, error => Log.Error(error));
    }
}
