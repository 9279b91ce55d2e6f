/*
 * Turns game values such as currencies, rarities and versions into localized text. Callers reach
 * the settings through main, which keeps the asset it took from DataManager; the instance methods
 * then choose a text and localize it at the moment of the call. The version getters are static and
 * go through Label, which falls back to plain text if anything throws, so they work even while the
 * asset can't be had.
 */
namespace Gildenrow;

/// <summary>Every text that the game's own logic puts on the screen.</summary>
public sealed partial class UILocalizationSettings : DataAsset
{
    static UILocalizationSettings? _main;

    /// <summary>
    /// Fetched again when nothing is kept yet or the kept asset is no longer alive, so don't hold
    /// the result in a field elsewhere.
    /// </summary>
    public static UILocalizationSettings main => _main is { isAlive: true } ? _main : _main = DataManager.instance.uiLocalizationSettings;

    public LocalizableString eventString => @event;

    public string GetCurrencyString(UserData.Currency currency) => GetCurrencyString(currency, UserDataService.instance.contentMode);

    public string GetCurrencyString(UserData.Currency currency, UserData.Content contentMode) => contentMode switch
    {
        UserData.Content.TimeLimitedEvent => GetAltCurrencyString(currency),
        UserData.Content.Permanent => GetMainContentCurrencyString(currency),
        _ => "",
    };

    /// <summary>
    /// The kind's name is a function that picks a text out of these settings. An unknown currency,
    /// or a kind without a name, reads as cash.
    /// </summary>
    public string GetMainContentCurrencyString(UserData.Currency currency) =>
        (CurrencyKind.Find(currency)?.name(this) ?? currencyCash).GetLocalized();

    /// <summary>
    /// The theme of the scheduled event may rename a currency. Without event data, theme settings
    /// or a non-empty name, the permanent name is used.
    /// </summary>
    public string GetAltCurrencyString(UserData.Currency currency)
    {
        var name = DataManager.instance.scheduledEventData?.GetStory().themeSettings?.GetLocalizedAltCurrencyName(currency);
        return string.IsNullOrEmpty(name) ? GetMainContentCurrencyString(currency) : name;
    }

    /// <summary>
    /// Common is the default branch, so an undefined rarity reads as common, whereas
    /// GetUpgradableTypeString throws for a type it doesn't list.
    /// </summary>
    public string GetRarityString(ItemRarity rarity) => (rarity switch
    {
        ItemRarity.Rare => rarityRare,
        ItemRarity.Epic => rarityEpic,
        ItemRarity.Legendary => rarityLegendary,
        _ => rarityCommon,
    }).GetLocalized();

    public string GetUpgradableTypeString(UpgradeableType upgradeableType) => (upgradeableType switch
    {
        UpgradeableType.Business => itemBusiness,
        UpgradeableType.Character => itemCharacter,
        UpgradeableType.Costume => itemCostume,
        UpgradeableType.Repeater => itemRepeater,
        _ => throw new NotImplementedException(),
    }).GetLocalized();

    // Labels of the settings dialog. A version is worth showing even where the texts are not there yet.
    public static string GetClientVersion()
    {
        // Dev wins over stage; stage server 2 gives "STAGE 2 - ".
        var environment = PlatformUtility.isDev
            ? "DEV - "
            : PlatformUtility.isStage ? $"STAGE {ManifestInfoHelper.stageServerIndex} - " : "";
        return Label(texts => texts.settingsDialogVersionLabel.FormatLocalized(environment, Machine.appVersion), Machine.appVersion);
    }

    public static string GetAssetVersion() => Label(texts =>
    {
        // Asked inside the lambda, so that a failure here also ends in the fallback.
        var remote = AssetManager.Instance.GetOnlineAssetVersion("Remote");
        return texts.settingsDialogAssetVersionLabel.FormatLocalized(string.IsNullOrEmpty(remote) ? "LOCAL" : remote);
    }, BaseGameController.assetVersion);

    public static string GetServerVersion()
    {
        var server = PlatformUtility.isProd ? Constants.PROD : BaseGameController.serverMetadata;
        return Label(texts => texts.settingsDialogServerVersionLabel.FormatLocalized(server), server);
    }

    static string Label(Func<UILocalizationSettings, string> format, string fallback)
    {
        try
        {
            // Reading main belongs inside the try, since getting the asset can fail as well as
            // formatting.
            return format(main);
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
            return fallback;
        }
    }

    public string GetRandomTip() => tips.GetRandomString();
    public string GetRandomLiquorDialog() => mapScreenVideoAdsGetLiquorDialog.GetRandomString();
    public string GetRandomAwardedLiquorDialog() => mapScreenVideoAdsAwardedLiquorDialog.GetRandomString();

    /// <summary>Alternatives of one text; the same never comes twice in a row.</summary>
    public sealed class RandomLocalizedStringArray
    {
        LocalizableString[] strings = [];
        int _lastIndex = -1;

        public string GetRandomString()
        {
            // A single string must leave here: once _lastIndex was 0, the loop below would never
            // end.
            if (strings.Length < 2)
                return strings.FirstOrDefault()?.GetLocalized() ?? "";
            int index;
            // Draws until the index differs from the last one; after index 1 of three, only 0 or 2
            // is accepted. The initial -1 rules out nothing.
            do
                index = Chance.Below(strings.Length);
            while (index == _lastIndex);
            _lastIndex = index;
            return strings[index].GetLocalized();
        }
    }
}
