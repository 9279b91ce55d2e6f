/*
 * Plays the dialog in which a trunk is pulled open and its cards are taken one by one. Win goes
 * the usual way, granting a named trunk and showing it, and its callback sets _isOver when the
 * dialog is done. Other tests fill CrateDialog by hand with chosen items, and must grant these
 * themselves beforehand. Throughout, the rewards belong to the player before the trunk is opened,
 * so the dialog only tells of them.
 */
namespace Gildenrow.Tests.Crates;

public sealed class TrunkTests : WholeGame
{
    bool _isOver;

    public TrunkTests() => OpenNewStreet();

    static ScreenManager screens => ScreenManager.instance;
    /// <summary>
    /// Null while no trunk dialog is up, which the tests use to see that it has closed.
    /// </summary>
    static CrateDialog? dialog => screens.GetDialog<CrateDialog>();

    void Win(string crate)
    {
        // Mirelle joins first because the trunk's four cards are expected to be hers.
        progress.AddCharacter(new Character((CharacterData)Person("mirelle")), false, "test");
        screens.RewardAndShowCrateDialog(AssetManager.Instance.GetAsset<CrateData>(crate, null)!,
            "Goal", "", "Crate Reward", "", "", false, _ => _isOver = true);
        Play("wait 1");
    }

    // Cards have their amount beside them, money on itself.
    static string? ShownAmount() => Helper.OnScreen("quantity-text").Concat(Helper.OnScreen("quantity"))
        .Select(shown => shown.Get<Text>()?.text).FirstOrDefault(text => text?.StartsWith('x') == true);

    [Fact]
    public void A_trunk_is_pulled_open_and_shows_what_it_gave()
    {
        Win("goal-first");
        // Checked before the first drag: cider and cards are there while the trunk is still shut.
        Assert.Equal((30.0, 4), (progress.liquors, UserDataService.instance.cards!.GetCardAmount("mirelle")));
        // The first drag goes up by 250 and leaves the trunk closed with its name showing. The
        // second goes up by 400 and opens it.
        Play("""
            drag 900 1100 930 850
            wait 0.5
            expect trunk-name Bronze trunk
            drag 900 1100 950 700
            wait 2
            expect remaining-count 1
            """);
        var first = ShownAmount();
        Play("""
            tap taps
            tap taps
            wait 0.2
            expect continue/text Continue
            """);
        // The two finds may come in either order, so the amounts are sorted before they are
        // compared.
        Assert.Equal(["x30", "x4"], new[] { first, ShownAmount() }.Order());
        // After the last card the dialog stays until Continue is tapped.
        Assert.False(_isOver);
        Play("""
            tap continue
            wait 1
            """);
        Assert.True(_isOver && dialog == null);
    }

    [Fact]
    public void The_back_key_takes_card_after_card_but_opens_nothing()
    {
        Win("goal-first");
        // The first escape meets a closed trunk and must do nothing. If it opened the trunk or
        // took a card, the trunk would be over one key too early and the next check would fail.
        Play("""
            key escape
            wait 1
            drag 900 1100 950 700
            wait 2
            key escape
            wait 2
            """);
        Assert.False(_isOver);
        Play("""
            key escape
            wait 1
            """);
        Assert.True(_isOver);
    }

    [Fact]
    public void Whoever_leaves_early_has_everything_and_still_meets_who_is_new()
    {
        // Starts as null so that the None expected below proves that the event was raised.
        CrateType? closed = null;
        UserDataService.instance.onCrateClosed += type => closed = type;
        var calla = (CharacterData)Person("calla");
        var content = new CrateItemDataBase[] { new CharacterCrateItemData { characterData = calla } };
        content[0].RewardPlayer(1, "test", "");
        var look = ArtConfigurationData.GetCrateDisplayDataFromCrateDisplayType(new("GoalGold"));
        screens.ShowDialogAsync<CrateDialog>("CrateDialog", true, false, dialog =>
            dialog.Show(new CrateContent(content), look, new("", "", "", "", 0, content)));
        Play("wait 1");
        // Leaves before the trunk was pulled open, yet the greeting of the new character must
        // still follow.
        screens.CloseAllDialogs();
        Play("wait 2");
        Assert.Equal(CrateType.None, closed);
        Assert.NotNull(screens.GetDialog<NewCharacterDialog>());
    }

    [Fact]
    public void A_trunk_without_a_look_is_an_error_and_leaves_no_dialog_behind()
    {
        var failure = "";
        // The dialog loads asynchronously, so the message is caught in the callback and compared
        // after the wait. Should the callback never run, the empty text fails the comparison.
        screens.ShowDialogAsync<CrateDialog>("CrateDialog", true, false, dialog => failure = Assert.Throws<ArgumentException>(() =>
            dialog.Show(new CrateContent([]), null, new("", "", "", "", 0, []))).Message);
        Play("wait 1");
        Assert.Equal(("crateDisplayData argument is null.", null), (failure, dialog));
    }

    [Fact]
    public void A_card_counts_from_what_the_player_had_to_what_it_brought()
    {
        var mirelle = Person("mirelle");
        progress.AddCharacter(new Character((CharacterData)mirelle), false, "test");
        UserDataService.instance.cards!.AddCards(mirelle, 20, false);
        // All 7 cards are granted before the show, which makes 27 with the 20 from before. The
        // counter must still begin at 20, and so read 24 after the pile of four and 26 after the
        // pile of two.
        var content = new[] { 4, 2, 1 }.Select(amount => new CardCrateItemData { asset = mirelle, generatedQuantity = amount }).ToArray();
        foreach (var cards in content)
            cards.RewardPlayer(cards.generatedQuantity, "test", "");
        var look = ArtConfigurationData.GetCrateDisplayDataFromCrateDisplayType(new("GoalGold"));
        screens.ShowDialogAsync<CrateDialog>("CrateDialog", true, false, dialog =>
            dialog.Show(new CrateContent(content), look, new("", "", "", "", 0, content)));
        // The label reads as owned/needed, and the part before the slash is the count.
        string Count() => Helper.OnScreen("cards/count").Single().Get<Text>()!.text.Split('/')[0];

        Play("wait 2\ndrag 900 1100 950 700\nwait 6");
        Assert.Equal("24", Count());
        Play("tap taps\nwait 4");
        Assert.Equal("26", Count());
    }
}
