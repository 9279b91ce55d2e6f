/*
 * Answers questions of balance from the configured tables: upgrade and unlock costs, hard currency
 * prices, button unlocks, rewards and names. Most lookups pick a table by type and rarity and then
 * read one entry. A gap usually yields null, zero or a default, while a type that makes no sense
 * for the question throws. Button rules and currency names also depend on the current content
 * mode. PreloadAssets loads the art settings and then lets them preload their own pictures.
 */
namespace Gildenrow;

public partial class CoreConfigurationData
{
    /// <summary>The costs of an upgrade; none at the end of the upgrade path.</summary>
    public UpgradeCosts? GetUpgradeCostsByRarity(ItemRarity rarity, int upgradeLevel, UpgradeableType type)
    {
        // A pair without an arm, such as a legendary business, gives null. Callers can't tell that
        // from the end of the upgrade path.
        var costs = (type, rarity) switch
        {
            (UpgradeableType.Business, ItemRarity.Common) => _commonBusinessUpgradeCosts,
            (UpgradeableType.Business, ItemRarity.Rare) => _rareBusinessUpgradeCosts,
            (UpgradeableType.Business, ItemRarity.Epic) => _epicBusinessUpgradeCosts,
            (UpgradeableType.Character, ItemRarity.Common) => _commonCharacterUpgradeCosts,
            (UpgradeableType.Character, ItemRarity.Rare) => _rareCharacterUpgradeCosts,
            (UpgradeableType.Character, ItemRarity.Epic) => _epicCharacterUpgradeCosts,
            (UpgradeableType.Character, ItemRarity.Legendary) => _legendaryCharacterUpgradeCosts,
            (UpgradeableType.Repeater, ItemRarity.Common) => _commonRepeaterUpgradeCosts,
            (UpgradeableType.Repeater, ItemRarity.Rare) => _rareRepeaterUpgradeCosts,
            (UpgradeableType.Repeater, ItemRarity.Epic) => _epicRepeaterUpgradeCosts,
            (UpgradeableType.Repeater, ItemRarity.Legendary) => _legendaryRepeaterUpgradeCosts,
            (UpgradeableType.Costume, ItemRarity.Common) => _commonCostumeUpgradeCosts,
            (UpgradeableType.Costume, ItemRarity.Rare) => _rareCostumeUpgradeCosts,
            (UpgradeableType.Costume, ItemRarity.Epic) => _epicCostumeUpgradeCosts,
            (UpgradeableType.Costume, ItemRarity.Legendary) => _legendaryCostumeUpgradeCosts,
            _ => null,
        };
        // The level is a zero-based index here. With 9 entries, 0 to 8 give costs, while 9 and -1
        // give null.
        return costs == null ? null : GetUpgradeCosts(costs, upgradeLevel);
    }

    // Callers pass level minus one, which is -1 for what the player doesn't own.
    public UpgradeCosts? GetUpgradeCosts(List<UpgradeCosts> costs, int index) =>
        index >= 0 && index < costs.Count ? costs[index] : null;

    public UnlockCosts? GetUnlockCostsByRarity(AbstractCharacterData character)
    {
        // Only characters and repeaters are unlocked this way, so any other type throws. An
        // unknown rarity merely gives null further down.
        var costs = character.GetAssociatedUpgradeableType() switch
        {
            UpgradeableType.Repeater => _repeaterUnlockCosts,
            UpgradeableType.Character => _characterUnlockCosts,
            _ => throw new NotImplementedException(),
        };
        return character.GetRarity() switch
        {
            ItemRarity.Common => costs.commonUnlockCosts,
            ItemRarity.Rare => costs.rareUnlockCosts,
            ItemRarity.Epic => costs.epicUnlockCosts,
            ItemRarity.Legendary => costs.legendaryUnlockCosts,
            _ => null,
        };
    }

    /// <summary>Whether hard currency may pay for what an upgrade still lacks.</summary>
    public ImpulseBuyUpgradeSettings GetImpulseBuyUpgradeSettings(IProgressData item)
    {
        var type = item.GetAssociatedUpgradeableType();
        // Picks the settings by type alone; the rarity comes in at the end, for both flags.
        var settings = type switch
        {
            UpgradeableType.Business => _businessImpulseBuyUpgradeSettings,
            UpgradeableType.Character => _characterImpulseBuyUpgradeSettings,
            UpgradeableType.Costume => _costumeImpulseBuyUpgradeSettings,
            UpgradeableType.Repeater => _repeaterImpulseBuyUpgradeSettings,
            _ => throw new NotImplementedException(),
        };
        // Read for every rarity, because reading the resource is what enrols the player in the A/B test.
        var canBuy = GetCardUpgradeResource(settings, type);
        // The two flags have different sources: cards follow the resource just read, while liquor
        // comes straight from the configured settings.
        return item.GetRarity() switch
        {
            ItemRarity.Common => new(canBuy.commonCanBuyCards, settings.commonImpulseBuyUpgradeSettings.liquor),
            ItemRarity.Rare => new(canBuy.rareCanBuyCards, settings.rareImpulseBuyUpgradeSettings.liquor),
            ItemRarity.Epic => new(canBuy.epicCanBuyCards, settings.epicImpulseBuyUpgradeSettings.liquor),
            ItemRarity.Legendary => new(canBuy.legendaryCanBuyCards, settings.legendaryImpulseBuyUpgradeSettings.liquor),
            _ => throw new NotImplementedException(),
        };
    }

    /// <summary>
    /// The type's name goes into the resource as text, so renaming a member of UpgradeableType
    /// changes what is passed. The flags go in by position, from common to legendary.
    /// </summary>
    public CardUpgradeResource GetCardUpgradeResource(RarityImpulseBuyUpgradeSettings settings, UpgradeableType type) =>
        new CardUpgradeResourceData(
            type.ToString(),
            settings.commonImpulseBuyUpgradeSettings.cards,
            settings.rareImpulseBuyUpgradeSettings.cards,
            settings.epicImpulseBuyUpgradeSettings.cards,
            settings.legendaryImpulseBuyUpgradeSettings.cards).GetResource();

    public bool CanImpulseBuyCardsForUpgrade(IProgressData item) => GetImpulseBuyUpgradeSettings(item).cards;

    /// <summary>
    /// Asks only about soft currency, yet it still reads the card resource on the way, with the
    /// effect on the A/B test noted above.
    /// </summary>
    public bool CanImpulseBuySoftCurrencyForUpgrade(IProgressData item) => GetImpulseBuyUpgradeSettings(item).liquor;

    /// <summary>
    /// Business cards share one price formula for all rarities, so the count is all that is needed.
    /// Other cards are priced by type and rarity.
    /// </summary>
    public double GetMissingBusinessCardHardCurrencyCost(int missingCards) => _businessCardHardCurrencyCost.Evaluate(missingCards);

    /// <summary>The hard currency for the cards that the next level of a character or costume still lacks.</summary>
    public double GetMissingCardHardCurrencyCost(IUpgradeable upgradeable, int missingCards) =>
        ((upgradeable.GetUpgradeableType(), upgradeable.GetRarity()) switch
        {
            (UpgradeableType.Character, ItemRarity.Common) => _commonCharacterCardHardCurrencyCost,
            (UpgradeableType.Character, ItemRarity.Rare) => _rareCharacterCardHardCurrencyCost,
            (UpgradeableType.Character, ItemRarity.Epic) => _epicCharacterCardHardCurrencyCost,
            (UpgradeableType.Character, ItemRarity.Legendary) => _legendaryCharacterCardHardCurrencyCost,
            (UpgradeableType.Repeater, ItemRarity.Common) => _commonRepeaterCardHardCurrencyCost,
            (UpgradeableType.Repeater, ItemRarity.Rare) => _rareRepeaterCardHardCurrencyCost,
            (UpgradeableType.Repeater, ItemRarity.Epic) => _epicRepeaterCardHardCurrencyCost,
            (UpgradeableType.Repeater, ItemRarity.Legendary) => _legendaryRepeaterCardHardCurrencyCost,
            (UpgradeableType.Costume, ItemRarity.Common) => _commonCostumeCardHardCurrencyCost,
            (UpgradeableType.Costume, ItemRarity.Rare) => _rareCostumeCardHardCurrencyCost,
            (UpgradeableType.Costume, ItemRarity.Epic) => _epicCostumeCardHardCurrencyCost,
            (UpgradeableType.Costume, ItemRarity.Legendary) => _legendaryCostumeCardHardCurrencyCost,
            _ => null,
        })?.Evaluate(missingCards) ?? 0;

    /// <summary>
    /// The argument is an amount of soft currency and not a number of cards; the result is the hard
    /// currency that covers it.
    /// </summary>
    public double GetHardCurrencyCostForMissingSoftCurrency(double missing) => _softCurrencyHardCurrencyCost.Evaluate(missing);

    /// <summary>How many customer figures stand at a business.</summary>
    public int GetCustomerLevel(int businessLevel) =>
        _customerAppearanceThresholds.TakeWhile(threshold => businessLevel >= threshold.threshold).Count();

    /// <summary>The name of 1000 to the power of index.</summary>
    public string GetDenomination(int index, bool shortForm)
    {
        // With 5 names, indexes 0 to 4 are found and 5 gives the question marks. A negative index
        // is not caught here, so callers must not pass one.
        if (index >= _denominations.Count)
            return "??";
        var denomination = _denominations[index];
        return (shortForm ? denomination.shortForm : denomination.longForm).GetLocalized();
    }

    /// <summary>
    /// Null for an unknown rarity, where the cost lookups by type would rather throw.
    /// </summary>
    public RandomCardWeighting? GetRandomCardWeighting(ItemRarity rarity) => rarity switch
    {
        ItemRarity.Common => _commonRandomCardWeighting,
        ItemRarity.Rare => _rareRandomCardWeighting,
        ItemRarity.Epic => _epicRandomCardWeighting,
        ItemRarity.Legendary => _legendaryRandomCardWeighting,
        _ => null,
    };

    public bool CanHudButtonBeEnabled(ScreenID screen)
    {
        // A screen without a rule is not restricted, and this answer needs no user data.
        if (FindHudButton(screen) is not { } rule)
            return true;

        // Past this point the user data must be loaded, even in an event, because the season is
        // read before the mode is checked.
        var seasonIndex = UserData.current!.seasonIndex;
        // Goals count only in the unlock season itself; a later season or an event opens the
        // button without them.
        if (seasonIndex > rule.unlockSeason || contentMode == UserData.Content.TimeLimitedEvent)
            return true;
        // With unlock season 2 and 5 goals, season 1 is refused, season 2 needs goal 5 or higher,
        // and season 3 passes above even at goal 0.
        return seasonIndex == rule.unlockSeason && UserData.current.goal >= rule.completedGoalsRequired;
    }

    /// <summary>
    /// Returns -1 for a screen without a rule, so check for it before showing the number as a
    /// season.
    /// </summary>
    public int GetHudButtonUnlockSeason(ScreenID screen) => FindHudButton(screen)?.unlockSeason ?? -1;

    /// <summary>
    /// The settings may be missing altogether, which counts as having no rule. If a screen has two
    /// rules, the first one applies.
    /// </summary>
    HudButtonSettings? FindHudButton(ScreenID screen) =>
        _hudButtonSettings?.FirstOrDefault(rule => rule.screenId == screen);

    /// <summary>
    /// Zero covers both a missing character and a rarity that has no reward entry.
    /// </summary>
    public int GetCardRewardForUnlockedCharacter(CharacterData? character) =>
        character == null
            ? 0
            : _unlockedCharacterCardRewards.FirstOrDefault(reward => reward.rarity == character.rarity)?.cardCount ?? 0;

    public CrateItemDataBase? GetFallbackForDuplicateAvatarTier(int avatarDataTier)
    {
        var fallbacks = _fallbackCreditForDuplicateAvatarTier;
        // Tiers beyond the table use its last entry: with 3 fallbacks, tier 7 reads index 2. No
        // table or an empty one gives null. Only the upper end is limited, so the tier must not be
        // negative.
        return fallbacks is { Length: > 0 } ? fallbacks[Math.Min(avatarDataTier, fallbacks.Length - 1)] : null;
    }

    /// <summary>
    /// Null if the collection itself is not there, so a null result does not prove that the name is
    /// wrong.
    /// </summary>
    public PlotPointSequenceData? GetSeasonPassPlotPointByName(string assetName) =>
        _seasonPassPlotPoints.asset?.GetAssetByName(assetName);

    /// <summary>
    /// False also when the collection is not there.
    /// </summary>
    public bool HasSeasonPassPlotPointWithName(string assetName) =>
        _seasonPassPlotPoints.asset?.HasAssetWithName(assetName) ?? false;

    /// <summary>The currency's name in capitals; events may have their own word for it.</summary>
    public string GetCurrencyNameFromCurrency(UserData.Currency currency)
    {
        string? name = null;
        if (contentMode == UserData.Content.TimeLimitedEvent)
            name = DataManager.instance.scheduledEventData?.GetStory().themeSettings?.GetAlternativeCurrency(currency)?.name;
        // An empty event name counts as none, so a theme can leave it blank and keep the usual
        // word.
        if (string.IsNullOrEmpty(name))
        {
            var texts = DataManager.instance.uiLocalizationSettings;
            // A currency of no known kind falls back to its enum name, so the result is never
            // null.
            name = CurrencyKind.Find(currency)?.name(texts) ?? currency.ToString();
        }
        // Invariant capitals don't change with the device's language; under Turkish rules, for
        // example, an i would become a dotted capital.
        return name.ToUpperInvariant();
    }

    /// <summary>
    /// An event brings its own value from its balance data, and 0 if there is none. The configured
    /// season counts only in the main game.
    /// </summary>
    public int upsellDialogSeasonActivate => contentMode switch
    {
        UserData.Content.TimeLimitedEvent => DataManager.instance.eventBalance?.upsellDialogSeasonActivate ?? 0,
        UserData.Content.Permanent => _upsellDialogSeasonActivate,
        _ => 0,
    };

    /// <summary>
    /// Read anew on each use, so a change of mode shows in the next lookup and nothing has to be
    /// reset.
    /// </summary>
    static UserData.Content contentMode => UserDataService.instance.contentMode;

    public RoutineHandle PreloadAssets() => TaskManager.CreateTask(PreloadRoutine()).Start();

    /// <summary>
    /// Works in two steps, because the pictures can only be requested through the art settings,
    /// which must be loaded first.
    /// </summary>
    IEnumerator PreloadRoutine()
    {
        yield return _artConfigurationData.LoadAsync();
        // A failed load is logged and the routine still ends normally. That the handle has
        // finished is therefore no proof that the art is there.
        if (_artConfigurationData.asset is { } art)
            yield return art.PreloadAssets();
        else
            Log.Error("The art settings could not be loaded.");
    }
}
