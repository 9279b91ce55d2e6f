/*
 * Checks how dialogs, cards and lists about people deal with unusual data: a price in cash, a
 * discount, a stranger at the fair, a blank row. A test brings the game to a chosen season and
 * time with PlayTo and OpenAt, then alters authored values by reflection through Set before the
 * screen that reads them is opened. It acts by script or by direct call and compares texts, or the
 * sprites gathered by Pictures, with what the settings or PerkGain give for the same data.
 */
using System.Numerics;
using System.Reflection;

namespace Gildenrow.Tests.Characters;

/// <summary>What the dialogs about people make of data and art that the shipped content seldom has.</summary>
public sealed class PeopleRulesTests : WholeGame
{
    static CoreConfigurationData settings => DataManager.instance.coreConfigurationData;

    /// <summary>
    /// Looks the field up on the object's runtime type, so a private field declared in a base class
    /// isn't found and the call throws. The value must suit the field's type: reflection widens a
    /// float to a double but refuses the reverse, hence 1e9 in one place and 3f in another.
    /// </summary>
    static void Set(object authored, string field, object value) =>
        authored.GetType().GetField(field, BindingFlags.Instance | BindingFlags.NonPublic)!.SetValue(authored, value);

    /// <summary>
    /// Images without a sprite give null entries, so the count is that of the images and not of the
    /// pictures.
    /// </summary>
    static List<Sprite?> Pictures(Component view) => view.GetAllInChildren<Image>().ConvertAll(image => image.sprite);

    [Fact]
    public void Cash_in_a_price_is_needed_and_not_for_sale()
    {
        PlayTo(2);
        OpenAt(Start.AddHours(1));
        var (user, dakko) = (UserData.current!, Person("dakko"));
        var costs = user.GetUpgradeableFromData(UpgradeableType.Character, dakko)!.GetUpgradeCosts()!;
        // Cards and cider are then given to the exact amount, which leaves cash as the one thing
        // missing.
        Set(costs, "_idleCurrency", 1e9);
        UserDataService.instance.cards!.AddCards(dakko, costs.cards, false);
        user.permanentUserDataProgress!.liquors = costs.softCurrency;

        Play("tap characters\nwait 0.5\ntap dakko/PersonCard\nwait 0.5");
        var button = Dialog<UpgradeCharacterCardDialog>()!.upgradeButton;
        // Calls the handler itself, so the press arrives although the button is not interactable.
        // The level must stay at 1 and no second dialog may open to offer the missing part.
        button.OnPressed();
        Play(0.3f);

        Assert.Equal((false, 1, 1), (button.button.interactable, dakko.level, ScreenManager.instance.GetDialogs().Count));
    }

    [Fact]
    public void Dialogs_tell_the_true_season_the_first_level_and_a_discount()
    {
        PlayTo(2);
        OpenAt(Start.AddHours(1));
        var dakko = Person("dakko");
        // Multiplier and level are both changed before the dialog opens. With dakko at level 5,
        // values equal to those of the first level show that the dialog does not take them from
        // the player's own progress.
        Set(dakko.upgradeBonuses[0], "_discountMultiplier", 3f);
        ((Character)UserData.current!.GetUpgradeableFromData(UpgradeableType.Character, dakko)!).level = 5;

        DialogUtility.ShowAbstractCharacterInfoDialog(dakko, UserData.Content.Permanent);
        Play(0.5f);
        var info = Dialog<CharacterInfoDialog>()!;
        var values = info.GetAllInChildren<Text>().Where(text => text.name == "now").Select(text => text.text);
        Assert.Equal(PerkGain.AtFirstLevel(dakko).Select(gain => gain.now), values);
        Assert.Contains(settings.discountPerkIcon.asset, Pictures(info));

        Play("key Escape\nwait 0.3\ntap characters\nwait 0.5\ntap mossby/LockedPersonCard\nwait 0.5\nexpect season-number 3");
    }

    [Fact]
    public void Strangers_at_the_fair_are_locked_and_its_people_tell_their_rarity()
    {
        PlayTo(6);
        OpenAt(FairOpens.AddHours(1));
        var townsman = (CharacterData)Person("tobben");
        // Tobben is added before the fair is entered, so he belongs to the town when the fair's
        // presents are looked at further down.
        UserData.current!.AddUpgradeable(new Character(townsman), false, "Test", "");
        EnterFair();
        Play("tap characters\nwait 1");
        var stranger = ScreenManager.instance.characterScreen!.GetCardDisplayFromAbstractCharacter(Person("corvin"))!;
        Assert.Contains(settings.GetPermanentModeCardBackingForRarity(UpgradeableType.Character, ItemRarity.None), Pictures(stranger));
        Play("expect odda/rarity-text Fair\ntap odda/PersonCard\nwait 1\nexpect UpgradeCharacterCardDialogScroll/rarity-text Common");

        // Who lives in the town is no stranger among the presents for it.
        Play("key Escape\nwait 0.5\nkey Escape\nwait 1\ntap fair-info\nwait 1");
        // The tile is found by the data it carries and touched directly, as a script would need a
        // name for it.
        ObjDriver.Touch(Dialog<EventInfoDialog>()!.GetAllInChildren<EventRewardTile>().First(tile => tile.progressData == townsman).sceneObject);
        Play("wait 1\nexpect CharacterInfoDialog/heading BONUSES");
    }

    [Fact]
    public void A_new_costume_stands_on_the_authored_backing()
    {
        PlayTo(2);
        OpenAt(Start.AddHours(1));
        var costume = Person("pimbo").allCostumeData[^1];
        ScreenManager.instance.StartCostumeReveal(costume);
        Play(0.5f);
        Assert.Contains(settings.GetPanelBackingForRarity(UpgradeableType.Costume, costume.rarity)!, Pictures(Dialog<NewCostumeDialog>()!));
    }

    [Fact]
    public void The_street_and_the_list_bear_what_no_button_asks_for_yet()
    {
        PlayTo(2);
        OpenAt(Start.AddHours(1));
        var map = ScreenManager.instance.mapScreen!;
        var dakko = (Character)UserData.current!.GetUpgradeableFromData(UpgradeableType.Character, Person("dakko"))!;
        // Called directly, as no button leads here. The text has to end by itself, or PlayUntil
        // would not get past it.
        map.ShowAllBusinessUpgradeFloatingText([UpgradePerkType.Payout], dakko);
        Assert.True(map.isFloatingTextActive);
        PlayUntil(() => !map.isFloatingTextActive);

        Play("tap characters\nwait 0.5");
        var screen = ScreenManager.instance.characterScreen!;
        var (bar, list) = (new SceneObject("bar", screen.sceneObject), screen.GetInChildren<ScrollView>()!);
        Set(screen, "_topBars", new[] { bar });
        list.movement = ScrollMovement.Elastic;
        // Pushes the elastic list 300 units from its resting place. The bar must be hidden one
        // frame later and return once the list has sprung back.
        list.content.position -= new Vector2(0, 300);
        Play(FastRun.Frame);
        Assert.False(bar.activeSelf);
        PlayUntil(() => bar.activeSelf);

        var template = new AssetReferenceTemplate();
        template.SetText("BonusListRow");
        var row = Stage.Create<PerkItem>(template.asset!, screen.sceneObject);
        // A blank row carries no image at all, and its box is half transparent.
        row.SetupAsBlank();
        Assert.Equal((0, 0.5f), (Pictures(row).Count, MathF.Round(row.Get<Box>()!.colour.a, 1)));

        screen.HandleGalleryPressed();
        Assert.Equal(ScreenID.Swag, ScreenManager.instance.currentScreenID);
        Play("key Escape\nwait 0.3");
        Assert.True(IsOnTheStreet());
    }

    [Fact]
    public void A_holder_asks_for_the_width_of_its_text()
    {
        PlayTo(2);
        OpenAt(Start.AddHours(1));
        var holder = Stage.Create(new Template("sample", """
            <object id="it"><DynamicTextLayoutWidth _text="it" _layoutElement="it"/><LayoutElement/><Text wrap="false"/></object>
            """));
        var text = holder.Get<Text>()!;
        text.text = "Gildenrow";

        // Rules out that the next line passes by comparing 0 with 0. No frame is played after the
        // text is set, so the width must be right as soon as it is asked for.
        Assert.True(text.preferredSize.X > 0);
        Assert.Equal(text.preferredSize.X, holder.Get<LayoutElement>()!.preferredWidth);
    }
}
