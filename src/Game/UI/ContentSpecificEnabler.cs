/*
 * Shows or hides an object by the active content and, in a time-limited event, can give its image
 * the event's art. While enabled it listens for content changes; UpdateState works out the state
 * again on each change, on enabling and when SetContextAndUpdateState pins a content. Show decides
 * what is switched on or off, and FindEventArt turns objectType into a sprite.
 */
namespace Gildenrow;

/// <summary>Dresses an object for the content that it is shown in, or hides it there.</summary>
public sealed class ContentSpecificEnabler : Component
{
    /// <summary>
    /// UpdateState compares these values as numbers with UserData.Content, so apart from All they
    /// must match that enum.
    /// </summary>
    public enum AllowedContentType { All = -1, Permanent = 0, TimeLimitedEvent = 1 }

    public enum ContentObjectType
    {
        /// <summary>
        /// From CashIcon on, the order is four kinds for each currency: plain, alt, crate, promo.
        /// FindEventArt calculates with these positions, so a new entry must not break the groups.
        /// </summary>
        None = -1, CardCorners, CashIcon, CashAltIcon, CashCrateIcon,
        CashPromoIcon, LiquorIcon, LiquorAltIcon, LiquorCrateIcon, LiquorPromoIcon,
        DazeVodazIcon, DazeVodazAltIcon, DazeVodazCrateIcon, DazeVodazPromoIcon, RarityBacking,
    }

    /// <summary>
    /// Must follow the order of the currency groups in ContentObjectType.
    /// </summary>
    static readonly UserData.Currency[] IconCurrencies = [UserData.Currency.Cash, UserData.Currency.Liquor, UserData.Currency.DazeVodaz];

    AllowedContentType allowedContent = AllowedContentType.All;
    ContentObjectType objectType = ContentObjectType.None;
    Image? image;
    SceneObject? targetObject;
    UserData.Content explicitDisplayContext = UserData.Content.None;

    protected override void OnEnabled()
    {
        if (UserDataService.current is not { } player)
            return;
        player.onContentChanged += OnContentChanged;
        UpdateState();
    }

    protected override void OnDisabled()
    {
        if (UserDataService.current is { } player)
            player.onContentChanged -= OnContentChanged;
    }

    void OnContentChanged(UserData.Content newContent, UserData.Content oldContent) => UpdateState();

    /// <summary>Keeps the look of that content, whichever is active.</summary>
    public void SetContextAndUpdateState(UserData.Content contentMode)
    {
        explicitDisplayContext = contentMode;
        UpdateState();
    }

    public void UpdateState()
    {
        if (UserData.current == null)
            return;
        // A pinned content wins over the active one; None means that nothing is pinned.
        var context = explicitDisplayContext != UserData.Content.None ? explicitDisplayContext : UserDataService.instance.contentMode;
        var isShown = allowedContent == AllowedContentType.All || (int)allowedContent == (int)context;
        Show(isShown);
        // Where no art is found, the image keeps the sprite it has.
        if (isShown && context == UserData.Content.TimeLimitedEvent && Get<Image>() is { } own && FindEventArt() is { } art)
            own.sprite = art;
    }

    void Show(bool isShown)
    {
        // Switching off the image alone would leave children visible, so an object with children
        // is switched as a whole.
        if (image != null && sceneObject.children.Count == 0)
            image.enabled = isShown;
        else
            (targetObject ?? sceneObject).SetActive(isShown);
    }

    Sprite? FindEventArt()
    {
        var theme = DataManager.instance.limitedTimeContent?.themeSettings;
        if (objectType is ContentObjectType.None or ContentObjectType.CardCorners or ContentObjectType.RarityBacking)
            return objectType switch
            {
                ContentObjectType.CardCorners => theme?.cardCorners,
                ContentObjectType.RarityBacking => theme?.rarityBacking,
                _ => null,
            };
        // LiquorCrateIcon is 7 and CashIcon is 1, which leaves 6: 6 / 4 = 1 picks Liquor, and 6 %
        // 4 = 2 picks the crate sprite.
        var icon = (int)objectType - (int)ContentObjectType.CashIcon;
        var currency = IconCurrencies[icon / 4];
        var settings = DataManager.instance.coreConfigurationData;
        return (icon % 4) switch
        {
            0 => settings.GetCurrencySpriteFromCurrency(currency),
            1 => settings.GetAltCurrencySpriteFromCurrency(currency),
            2 => theme?.GetCrateCurrencySpriteFromCurrency(currency),
            _ => theme?.GetPromoCurrencySpriteFromCurrency(currency),
        };
    }
}
