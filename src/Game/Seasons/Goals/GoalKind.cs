/*
 * Recognises what a goal definition asks for and supplies its amounts, text and icon from one
 * table of functions. A row's isAsked guards its other functions, which may use the tested field
 * without a null check, so call them just for a definition the row has accepted. Order matters
 * where rows share a field: with repeaterToCollectFrom set and numberOfRepeaterCollects 5, the row
 * for one repeater matches before the row for all of them. The helpers below the table look up the
 * user and the settings on each call, so the static table holds no player's data.
 */
namespace Gildenrow;

/// <summary>One kind of goal: how to recognise it in a definition, and its amounts, text and icon.</summary>
sealed record GoalKind(
    GoalTargetType type,
    Func<GoalTargetData, bool> isAsked,
    Func<GoalTargetData, (double current, double required)> amounts,
    Func<GoalTargetData, string> text,
    Func<GoalTargetData, bool, Sprite?> icon)
{
    // The first kind that a definition asks for counts, whatever else it has.
    public static readonly GoalKind[] All =
    [
        new(GoalTargetType.HaveIdleCurrency, g => g.idleCurrencyRequired > 0,
            g => (user.idleCurrency, g.idleCurrencyRequired),
            g => texts.goalCashRequired.FormatLocalized(Written(g.idleCurrencyRequired)), IconOf(UserData.Currency.Cash)),
        new(GoalTargetType.CollectIdleCurrency, g => g.idleCurrencyCollectRequired > 0,
            g => (lanes.GetGoalIdleCurrencyCollected(g), g.idleCurrencyCollectRequired),
            _ => texts.goalCashCollectRequired, IconOf(UserData.Currency.Cash)),
        new(GoalTargetType.CollectDynamicIdleCurrency, g => g.dynamicIdleCurrencyCollectRequired != null,
            g => lanes.GetGoalDynamicIdleCurrencyRequired(g) is > 0 and var required
                ? (lanes.GetGoalIdleCurrencyCollected(g), required) : (0, 0),
            _ => texts.goalCashCollectRequired, IconOf(UserData.Currency.Cash)),
        new(GoalTargetType.CollectSoftCurrency, g => g.softCurrencyCollectRequired > 0,
            g => (lanes.GetGoalSoftCurrencyCollected(g), g.softCurrencyCollectRequired),
            _ => texts.goalLiquorCollectRequired.FormatLocalized(liquorName), IconOf(UserData.Currency.Liquor)),
        new(GoalTargetType.SpendSoftCurrency, g => g.spendSoftCurrencyRequired > 0,
            g => (lanes.GetGoalSoftCurrencySpent(g), g.spendSoftCurrencyRequired),
            g => texts.goalSpendLiquorRequired.FormatLocalized(Written(g.spendSoftCurrencyRequired), liquorName),
                IconOf(UserData.Currency.Liquor)),
        new(GoalTargetType.SpendHardCurrency, g => g.spendHardCurrencyRequired > 0,
            g => (lanes.GetGoalHardCurrencySpent(g), g.spendHardCurrencyRequired),
            g => texts.goalSpendDazeVodazRequired.FormatLocalized(Written(g.spendHardCurrencyRequired)),
                (_, _) => core.hardCurrencySettings.icon),
        new(GoalTargetType.OpenCrates, g => g.numberOfCratesToOpen >= 1 && g.crateTypeToOpen != CrateType.None,
            g => (lanes.GetCrateTypeAmount(g, g.crateTypeToOpen), g.numberOfCratesToOpen),
            g => CrateOf(g)?.goalCrateDisplayName ?? "",
            (g, large) => g.crateDisplayDataType == CrateType.Breakpoint ? AllBusinesses(g, large) : CrateOf(g)?.goalIcon),
        new(GoalTargetType.CollectCards, g => g.cardsCollectRequired > 0,
            g => (lanes.GetGoalCardsCollected(g), g.cardsCollectRequired),
            _ => texts.goalCardsCollectRequired, (_, _) => core.genericCardIcon.asset),
        new(GoalTargetType.PurchaseCustomers, g => g.customersToPurchase >= 1,
            g => (lanes.GetGoalCustomersPurchased(g), g.customersToPurchase),
            g => texts.goalCustomersToPurchase.FormatLocalized(g.customersToPurchase), AllBusinesses),
        new(GoalTargetType.HaveCustomers, g => g.totalCustomersRequired >= 1,
            g => (user.GetTotalCustomers(), g.totalCustomersRequired),
            g => texts.goalTotalCustomersRequired.FormatLocalized(g.totalCustomersRequired), AllBusinesses),
        new(GoalTargetType.UpgradeBusinesses, g => g.numberOfBusinessUpgradesRequired >= 1,
            g => (lanes.GetGoalBusinessUpgradesCompleted(g), g.numberOfBusinessUpgradesRequired),
            _ => texts.goalNumberOfBusinessUpgradesRequired, AllBusinesses),
        new(GoalTargetType.UpgradeCharacters, g => g.numberOfCharacterUpgradesRequired >= 1,
            g => (lanes.GetGoalCharacterUpgradesCompleted(g), g.numberOfCharacterUpgradesRequired),
            _ => texts.goalNumberOfCharacterUpgradesRequired, AllCharacters),
        new(GoalTargetType.HaveBusinessAtCustomerLevel, g => g.businessDataForLevelGoal != null,
            g => (CustomersOf(g.businessDataForLevelGoal!), g.businessLevelToReach),
            g => texts.goalBusinessLevelRequired.FormatLocalized(NameOf(g.businessDataForLevelGoal!), g.businessLevelToReach),
            (g, large) => IconOf(g.businessDataForLevelGoal!, large)),
        new(GoalTargetType.CollectFromBusiness, g => g.businessToCollect != null,
            g => (Owned(g.businessToCollect!)?.numberOfCollect ?? 0, g.numberOfCollect),
            g => texts.goalBusinessToCollectFrom.FormatLocalized(NameOf(g.businessToCollect!)),
            (g, large) => IconOf(g.businessToCollect!, large)),
        new(GoalTargetType.OwnBusiness, g => g.businessToOwn != null,
            g => (Owned(g.businessToOwn!)?.isBuilt == true ? 1 : 0, 1),
            g => texts.goalBusinessToOwn.FormatLocalized(DataManager.instance.GetSkin(g.businessToOwn!)?.displayName),
            (g, large) => IconOf(g.businessToOwn!, large)),
        new(GoalTargetType.PurchaseAutoCollectForBusiness, g => g.businessToPurchaseAutoCollect != null,
            g => (Owned(g.businessToPurchaseAutoCollect!)?.hasAutoCollect == true ? 1 : 0, 1),
            g => texts.goalBusinessToPurchaseAutoCollect.FormatLocalized(NameOf(g.businessToPurchaseAutoCollect!)),
            (g, large) => IconOf(g.businessToPurchaseAutoCollect!, large)),
        new(GoalTargetType.UpgradeBusiness, g => g.businessToUpgrade != null,
            g => (Owned(g.businessToUpgrade!)?.GetUpgradeLevel() ?? 0, g.businessCardLevelToReach),
            g => texts.goalBusinessToUpgrade.FormatLocalized(NameOf(g.businessToUpgrade!), g.businessCardLevelToReach),
            (g, large) => IconOf(g.businessToUpgrade!, large)),
        new(GoalTargetType.UpgradeCharacter, g => g.characterToUpgrade != null,
            g => (g.characterToUpgrade!.level, g.characterCardLevelToReach),
            g => texts.goalCharacterToUpgrade.FormatLocalized(g.characterToUpgrade!.GetDisplayName(), g.characterCardLevelToReach),
            (g, _) => g.characterToUpgrade!.defaultHeadSprite),
        new(GoalTargetType.UpgradeBusinessesToLevel, g => g.numberOFBusinessesToUpgrade >= 1,
            g => (progress.businesses.Count(business => business.GetUpgradeLevel() >= g.businessCardLevelToReach),
                g.numberOFBusinessesToUpgrade),
            g => texts.goalNumberOfBusinessesToUpgrade.FormatLocalized(g.numberOFBusinessesToUpgrade, g.businessCardLevelToReach),
                AllBusinesses),
        new(GoalTargetType.HaveBusinessesAtCustomerLevel, g => g.numberOfBusinessLevelToReach >= 1,
            g => (progress.businesses.Count(business => business.level >= g.businessLevelToReach), g.numberOfBusinessLevelToReach),
            g => texts.goalNumberOfBusinessLevelRequired.FormatLocalized(g.businessLevelToReach, g.numberOfBusinessLevelToReach),
                AllBusinesses),
        new(GoalTargetType.UpgradeCharactersToLevel, g => g.numberOFCharactersToUpgrade >= 1,
            g => (progress.characters.Count(character => character.level >= g.characterCardLevelToReach), g.numberOFCharactersToUpgrade),
            g => texts.goalNumberOfCharactersToUpgrade.FormatLocalized(g.numberOFCharactersToUpgrade, g.characterCardLevelToReach),
                AllCharacters),
        new(GoalTargetType.DoTrades, g => g.numberOfTradesRequired >= 1,
            g => (lanes.GetGoalTradesCompleted(g), g.numberOfTradesRequired),
            g => texts.goalNumberOfTradesRequired.FormatLocalized(g.numberOfTradesRequired),
            (_, large) => (large ? core.tradeIconLarge : core.tradeIconSmall).asset),
        new(GoalTargetType.CollectFromRepeater, g => g.repeaterToCollectFrom != null,
            g => (lanes.GetGoalCollectFromRepeaterCount(g), g.numberOfRepeaterCollects),
            g => texts.goalCollectFromRepeater.FormatLocalized(g.repeaterToCollectFrom!.GetDisplayName(), g.numberOfRepeaterCollects),
            (g, _) => g.repeaterToCollectFrom!.defaultHeadSprite),
        new(GoalTargetType.CollectFromRepeaters, g => g.numberOfRepeaterCollects >= 1,
            g => (lanes.GetGoalCollectFromRepeaterCount(g), g.numberOfRepeaterCollects),
            _ => texts.goalCollectFromRepeaters, (_, large) => (large ? core.allRepeatersIconLarge : core.allRepeatersIconSmall).asset),
    ];

    /// <summary>
    /// Read on each use because the table is built once, while the current user can change. The
    /// isAsked tests look at the definition alone and work without a user, but most amounts need
    /// one.
    /// </summary>
    static UserData user => UserData.current!;
    /// <summary>
    /// Source for the rows that count how many businesses or characters have reached a level. With
    /// levels 2, 5 and 7 and a level of 5 to reach, the count is 2.
    /// </summary>
    static UserProgressData progress => user.currentUserDataProgress!;
    /// <summary>
    /// Supplies the amounts that are counted for a particular goal, which is why its methods take
    /// the definition. Rows named Have read the player's present state instead, so their progress
    /// can fall: 500 cash meets a goal of 400, but after spending 200 it stands at 300. A dynamic
    /// cash goal without a positive requirement reports 0 of 0.
    /// </summary>
    static UserDataService lanes => UserDataService.instance;
    /// <summary>
    /// The order of the format arguments belongs to each text and differs between similar rows. For
    /// 3 businesses at level 25, the customer-level text receives 25 and then 3, while the upgrade
    /// text receives 3 and then 25. Changing an order in the table means changing the placeholders
    /// in the text as well.
    /// </summary>
    static UILocalizationSettings texts => UILocalizationSettings.main;
    /// <summary>
    /// Holds the shared icons. The large flag matters for trades, repeaters, businesses and
    /// characters as groups; the currency and card icons ignore it.
    /// </summary>
    static CoreConfigurationData core => DataManager.instance.coreConfigurationData;
    // Within a sentence.
    static string liquorName => texts.GetCurrencyString(UserData.Currency.Liquor).ToLowerInvariant();

    /// <summary>
    /// For amounts a definition demands, not what the player holds, hence isUserValue false. Whole
    /// counts, such as customers to purchase, go into their texts unformatted.
    /// </summary>
    static string Written(double amount) => FormattingUtilities.GetFormattedNumber(amount, isUserValue: false);

    /// <summary>
    /// Null when the user has no such business. A result doesn't mean that it is built, so the row
    /// for owning one also checks isBuilt: a missing or unbuilt business gives 0 of 1, a built one
    /// 1 of 1.
    /// </summary>
    static Business? Owned(BusinessData data) => user.GetUpgradeableFromData(UpgradeableType.Business, data) as Business;

    static double CustomersOf(BusinessData data)
    {
        // The level counts as the number of customers, but only once the business is built; before
        // that the result is 0 whatever the level says.
        if (Owned(data) is { } business)
            return business.isBuilt ? business.level : 0;
        // A business the user lacks leaves the goal at 0 instead of throwing. Amounts are read
        // again on refreshes, so this warning can repeat.
        Log.Warning($"GoalTargetData.GetRequiredAmount: Failed to retrieve business from business data [{data.name}]");
        return 0;
    }

    /// <summary>
    /// Prefers the name from the user's own business and falls back to the definition, so the text
    /// can be written before the business is there. The row for owning a business takes the skin's
    /// name instead.
    /// </summary>
    static string NameOf(BusinessData data) => Owned(data)?.GetDisplayName() ?? data.GetDisplayName();
    /// <summary>
    /// Goes by crateDisplayDataType, whereas the opened crates are counted by crateTypeToOpen, so a
    /// definition has to fill both fields consistently. Without display data the text is empty and
    /// the icon null.
    /// </summary>
    static CrateDisplayData? CrateOf(GoalTargetData goal) =>
        ArtConfigurationData.GetCrateDisplayDataFromCrateDisplayType(goal.crateDisplayDataType);

    /// <summary>
    /// Called while the table is being built, but the sprite is looked up only when the returned
    /// function runs, so building the table doesn't need the configuration.
    /// </summary>
    static Func<GoalTargetData, bool, Sprite?> IconOf(UserData.Currency currency) => (_, _) => core.GetCurrencySpriteFromCurrency(currency);
    /// <summary>
    /// The nested condition first asks for a skin and then picks its large or small sprite; without
    /// a skin there is no icon.
    /// </summary>
    static Sprite? IconOf(BusinessData data, bool large) =>
        DataManager.instance.GetSkin(data) is { } skin ? large ? skin.iconSprite : skin.smallIconSprite : null;
    /// <summary>
    /// The unused definition parameter gives this the shape of a row's icon function, so rows can
    /// name it directly. The crate row calls it itself for the Breakpoint type.
    /// </summary>
    static Sprite? AllBusinesses(GoalTargetData _, bool large) => (large ? core.allBusinessesIconLarge : core.allBusinessesIconSmall).asset;
    /// <summary>
    /// For goals about characters in general; a goal for one character shows that character's head
    /// instead.
    /// </summary>
    static Sprite? AllCharacters(GoalTargetData _, bool large) => (large ? core.allCharactersIconLarge : core.allCharactersIconSmall).asset;
}
