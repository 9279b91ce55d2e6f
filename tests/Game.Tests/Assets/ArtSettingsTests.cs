/*
 * Checks which picture the art and core settings choose for a reward, a currency or a card backing
 * in a given content. The constructor fills private fields through Authored and gives each sprite
 * a telling name, so a test only compares names to learn which slot was chosen. The core settings
 * and the event's theme are hung on DataManager.instance, where the lookups can reach them.
 */
namespace Gildenrow.Tests.Assets;

/// <summary>Pictures by kind, in the main game and in an event with a picture of its own for cash rewards only.</summary>
public sealed class ArtSettingsTests : GameTest
{
    const UserData.Content Main = UserData.Content.Permanent, Event = UserData.Content.TimeLimitedEvent;

    readonly ArtConfigurationData _art = new();
    readonly CoreConfigurationData _core = new();

    public ArtSettingsTests()
    {
        Authored.With(_core, ("_artConfigurationData", new AssetReferenceArtConfigurationData { asset = _art }));
        // Each picture property of the interface gets a sprite named after itself, stored in the
        // field of the same name with an underscore. A property added to the interface therefore
        // needs such a field in ArtConfigurationData.
        foreach (var slot in typeof(IRepeaterRewardIconSettings).GetProperties())
            Authored.With(_art, ("_" + slot.Name, Picture(slot.Name)));
        Authored.With(_art,
            ("_cashCurrencySettings", Authored.With(new CurrencySettings(), ("_icon", Picture("cash")))),
            ("_businessRaritySettings", Authored.With(new RaritySettings(), ("_cardBackingSprite", Picture("shop")))));
        // Reset puts a new manager in place of the old one, so the two assignments must come after
        // it.
        DataManager.instance.Reset();
        DataManager.instance.coreConfigurationData = _core;
        DataManager.instance.limitedTimeContent = new LimitedTimeContent(Authored.With(new EventThemeSettings(),
            ("_repeaterRewardIcons",
                new Dictionary<string, AssetReferenceSprite> { ["idleCurrencyRepeaterRewardIcon"] = Picture("lantern") })));
    }

    static AssetReferenceSprite Picture(string name) => new() { asset = new Sprite(new LayeredPicture(1, 1, [], [])) { name = name } };

    [Theory]
    [InlineData(Main, "idleCurrencyRepeaterRewardIcon")]
    [InlineData(Event, "lantern")]
    public void An_event_may_have_its_own_picture(UserData.Content mode, string picture) =>
        Assert.Equal(picture, _art.GetRepeaterRewardIcon(new IdleCurrencyCrateItemData(), mode)?.name);

    /// <summary>
    /// Exactly one included kind gives that kind's picture; none or several give the mixed picture
    /// for the rarity. The content is the event, whose theme has none of these icons, so the main
    /// game's pictures also prove the fallback.
    /// </summary>
    [Theory]
    [InlineData("randomEpicCardsRepeaterRewardIcon")]
    [InlineData("randomEpicCardsRepeaterRewardIcon", "_includeBusinessCards", "_includeCharacterCards")]
    [InlineData("randomBusinessRepeaterRewardIcon", "_includeBusinessCards")]
    [InlineData("randomEpicRepeaterCardsRepeaterRewardIcon", "_includeRepeaterCards")]
    [InlineData("randomCostumeRepeaterRewardIcon", "_includeCharacterCostumeCards")]
    public void Random_cards_show_the_one_kind_that_they_hold(string picture, params string[] kinds)
    {
        var cards = Authored.With(new RandomCardCrateItemData(), ("_rarity", ItemRarity.Epic));
        // Each flag is written, the unnamed ones as false, so the defaults of the item can't sway
        // the result.
        foreach (var kind in new[] { "_includeBusinessCards", "_includeCharacterCards",
            "_includeRepeaterCards", "_includeRepeaterCostumeCards", "_includeCharacterCostumeCards" })
            Authored.With(cards, (kind, kinds.Contains(kind)));
        Assert.Equal(picture, _art.GetRepeaterRewardIcon(cards, Event)?.name);
    }

    [Fact]
    public void Only_the_two_contents_have_pictures()
    {
        // A content of None, or a currency without a picture such as USD, gives null quietly. Only
        // Currency.None logs an error, so the list is checked as empty right before that call.
        Assert.Equal("cash", _core.GetCurrencySpriteFromCurrency(UserData.Currency.Cash, Main)?.name);
        Assert.Null(_core.GetCurrencySpriteFromCurrency(UserData.Currency.Cash, UserData.Content.None));
        Assert.Null(_core.GetCurrencySpriteFromCurrency(UserData.Currency.USD, Main));
        Assert.Empty(errors);
        Assert.Null(_core.GetCurrencySpriteFromCurrency(UserData.Currency.None, Main));
        Assert.Single(errors);
        Assert.Equal("shop", _core.GetCardBackingForRarity(UpgradeableType.Business, ItemRarity.Legendary, Main)?.name);
    }
}
