namespace Gildenrow;

/// <summary>One currency: its balance, how it flies, looks, sounds, and what it is called. A new currency is a row of this table.</summary>
sealed record CurrencyKind(
    UserData.Currency currency,
    string savedAs,
    Func<UserData, double> balance,
    Action<UserData, double, UserProgressData?> add,
    Action<UserData, double, UserProgressData?> remove,
    Func<LootType?> loot,
    Func<CoreConfigurationData, CurrencySettings> look,
    Func<AudioConfigurationData, AudioClip?> landingSound,
    Func<UILocalizationSettings, LocalizableString> name,
    CrateContentType contentType,
    string rewardName,
    CurrencyWords words)
{
    /// <summary>In the order in which odds list them.</summary>
    public static readonly CurrencyKind[] All =
    [
        new(UserData.Currency.Cash, UserProgressData.CASH_PROPERTY, user => user.idleCurrency,
            (user, amount, progress) => user.AddIdleCurrency(amount, progress!),
            (user, amount, progress) => user.RemoveIdleCurrency(amount, progress!),
            () => LootType.cash, core => core.idleCurrencySettings, sounds => sounds.cashHittingWallet, texts => texts.currencyCash,
            CrateContentType.Cash, "Cash!", new("cash", "cash", "idle_curr")) { isWhole = false },
        new(UserData.Currency.Liquor, UserProgressData.LIQUOR_PROPERTY, user => user.softCurrency,
            (user, amount, progress) => user.AddSoftCurrency(amount, progress!),
            (user, amount, progress) => user.RemoveSoftCurrency(amount, progress!),
            () => LootType.liquor, core => core.softCurrencySettings, sounds => sounds.liquorHittingWallet, texts => texts.currencyLiquors,
            CrateContentType.Liquors, "Liquors!", new("softCurrency", "liquors", "soft_curr")),
        new(UserData.Currency.DazeVodaz, "dazeVodaz", user => user.dazeVodaz,
            (user, amount, _) => user.AddHardCurrency(amount),
            (user, amount, _) => user.RemoveHardCurrency(amount),
            () => LootType.dazevodaz, core => core.hardCurrencySettings, sounds => sounds.dazeVodazHittingWallet,
            texts => texts.currencyDazeVodaz,
            CrateContentType.DazeVodaz, "Daze Coins!", new("hardCurrency", "daze coins", "hard_curr")) { isHard = true },
    ];

    /// <summary>Only cash has fractions.</summary>
    public bool isWhole { get; init; } = true;

    /// <summary>Belongs to the account, not to a street, and is paid in whole units.</summary>
    public bool isHard { get; init; }

    /// <summary>Null for real money, and for no currency.</summary>
    public static CurrencyKind? Find(UserData.Currency currency)
    {
        foreach (var kind in All)
            if (kind.currency == currency)
                return kind;
        return null;
    }

    public static CurrencyKind Of(UserData.Currency currency) =>
        Find(currency) ?? throw new ArgumentException($"The game has no balance of {currency}.");
}

/// <summary>What others call a currency.</summary>
/// <param name="server">In prices that the server sends.</param>
/// <param name="reward">In reports of what was handed out.</param>
/// <param name="ad">In reports of films.</param>
sealed record CurrencyWords(string server, string reward, string ad);
