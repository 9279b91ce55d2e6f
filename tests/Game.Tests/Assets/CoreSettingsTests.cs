/*
 * Checks the lookups in the core settings: customers by level, names for powers of a thousand,
 * upgrade costs, and when a HUD button opens. Each test writes the private fields it needs into a
 * fresh CoreConfigurationData through Authored and asks one question of it. Only the HUD test also
 * needs a game, a user and a user data service in the scene, because its answer depends on
 * progress and content.
 */
namespace Gildenrow.Tests.Assets;

public sealed class CoreSettingsTests : GameTest
{
    readonly CoreConfigurationData _core = Authored.Make<CoreConfigurationData>("core");

    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 1)]
    [InlineData(24, 2)]
    [InlineData(30, 4)]
    public void Customers_come_at_their_thresholds_until_one_is_too_high(int level, int customers)
    {
        // The thresholds are unsorted on purpose, as counting stops at the first one above the
        // level. Level 24 passes 1 and 10 and stops at 25, giving 2, although 20 and 5 come later.
        // Level 30 passes 1, 10, 25 and 20 and stops at 50, giving 4.
        Authored.With(_core, ("_customerAppearanceThresholds",
            new[] { 1, 10, 25, 20, 50, 5 }.Select(threshold => Authored.With(new CustomerThresholds(), ("_threshold", threshold)))
                .ToList()));
        Assert.Equal(customers, _core.GetCustomerLevel(level));
    }

    [Theory]
    [InlineData(0, true, "")]
    [InlineData(1, true, "K")]
    [InlineData(1, false, "thousand")]
    [InlineData(2, true, "??")]
    public void Powers_of_a_thousand_have_names(int index, bool shortForm, string name)
    {
        Denomination Named(string shortName, string longName) =>
            Authored.With(new Denomination(), ("_shortForm", new LocalizableString(shortName)),
                ("_longForm", new LocalizableString(longName)));
        // The index is the place in the list: 0 has an empty name, 1 is the thousand, and 2 lies
        // past the end and gives question marks.
        Authored.With(_core, ("_denominations", new List<Denomination> { Named("", ""), Named("K", "thousand") }));
        Assert.Equal(name, _core.GetDenomination(index, shortForm));
    }

    [Theory]
    [InlineData(UpgradeableType.Character, ItemRarity.Common, 0, 2)]
    [InlineData(UpgradeableType.Character, ItemRarity.Common, 1, 4)]
    [InlineData(UpgradeableType.Character, ItemRarity.Common, 2, null)]
    [InlineData(UpgradeableType.Character, ItemRarity.Common, -1, null)]
    [InlineData(UpgradeableType.Character, ItemRarity.None, 0, null)]
    [InlineData(UpgradeableType.Business, ItemRarity.Legendary, 0, null)]
    public void Upgrade_costs_end_with_the_path(UpgradeableType type, ItemRarity rarity, int index, int? cards)
    {
        // Two steps make indexes 0 and 1 valid; -1 and 2 give null instead of throwing. Legendary
        // costs are set for characters only, so the business row proves that the type counts as
        // well as the rarity.
        List<UpgradeCosts> costs = [new(2), new(4)];
        Authored.With(_core, ("_commonCharacterUpgradeCosts", costs), ("_legendaryCharacterUpgradeCosts", costs));
        Assert.Equal(cards, _core.GetUpgradeCostsByRarity(rarity, index, type)?.cards);
    }

    [Theory]
    [InlineData(ScreenID.Map, 0, UserData.Content.Permanent, true)]
    [InlineData(ScreenID.Store, 0, UserData.Content.Permanent, false)]
    [InlineData(ScreenID.Store, 0, UserData.Content.TimeLimitedEvent, true)]
    [InlineData(ScreenID.Store, 1, UserData.Content.Permanent, false)]
    [InlineData(ScreenID.Store, 2, UserData.Content.Permanent, true)]
    public void Hud_buttons_open_by_season_and_goals(ScreenID screen, int season, UserData.Content mode, bool isOpen)
    {
        HudButtonSettings Rule(int unlockSeason) =>
            Authored.With(new HudButtonSettings(), ("_screenId", ScreenID.Store),
                ("_unlockSeason", unlockSeason), ("_completedGoalsRequired", 1));
        // The first rule for a screen decides. At season 1 the second rule, for season 0, would
        // open the store, but the first wants a completed goal in season 1 and there is none.
        // Season 2 is past it and opens the button without goals.
        Authored.With(_core, ("_hudButtonSettings", new[] { Rule(1), Rule(0) }));

        var game = new SceneObject("Game").Add<GameController>();
        game.user = new User();
        // Both contents share one progress object, so the rows for season 0 differ only in the
        // content mode: the event opens the button regardless of the rule.
        game.permanentContentProgression = game.eventContentProgression = new UserProgressData { seasonIndex = season };
        game.user.userData.currentUserDataProgress = game.permanentContentProgression;
        Authored.With(new SceneObject("Services").Add<UserDataService>(), ("_contentMode", mode));
        Assert.Equal(isOpen, _core.CanHudButtonBeEnabled(screen));
        // A screen without a rule, such as the map here, has no unlock season and gives -1.
        Assert.Equal(screen == ScreenID.Store ? 1 : -1, _core.GetHudButtonUnlockSeason(screen));
    }
}
