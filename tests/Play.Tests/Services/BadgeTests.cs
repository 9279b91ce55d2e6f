/*
 * Checks when the characters button and the people's cards carry a badge, and when they lose it.
 * The constructor reaches three goals so that the screens can be opened. IsMarked looks at what is
 * on screen, so marks on single cards are asked for while the characters screen is open.
 */
namespace Gildenrow.Tests.Services;

public sealed class BadgeTests : WholeGame
{
    public BadgeTests()
    {
        OpenNewStreet();
        ReachGoals(3);
    }

    static bool IsMarked(string thing) => Helper.OnScreen(thing).Any();

    [Fact]
    public void Who_is_new_and_who_can_be_upgraded_is_marked_until_it_is_done()
    {
        UserDataService.instance.cards!.AddCards(Person("dakko"), 1, false);
        // Gives the badge two reasons at once: dakko has a card and the money to use it, and
        // mossby is new. Looking at mossby removes his own mark, but the button keeps its badge
        // until dakko is upgraded.
        progress.liquors = 50;
        progress.AddCharacter(new Character((CharacterData)Person("mossby")), false, "test");
        Play(0.1f);
        Assert.True(IsMarked("characters-badge"));

        Play("""
            tap characters
            wait 1
            tap mossby/PersonCard(Clone)
            wait 1
            tap UpgradeCharacterCardDialogScroll(Clone)/close
            wait 1
            """);
        Assert.Equal((false, true, true), (IsMarked("mossby/new"), IsMarked("dakko/affordable"), IsMarked("characters-badge")));
        Play("""
            tap dakko/PersonCard(Clone)
            wait 1
            tap upgrade
            wait 6
            """);
        Assert.False(IsMarked("characters-badge"));
    }
    [Fact]
    public void Cards_of_a_claimed_goal_are_marked_too()
    {
        var hud = HudManager.instance;
        // With the screen buttons disabled, an affordable upgrade shows no badge. Enabling them
        // brings it at once, without any time played in between.
        hud.DisableScreenButtons();
        UserDataService.instance.cards!.AddCards(Person("dakko"), 1, false);
        progress.liquors = 50;
        Play(0.1f);
        Assert.False(IsMarked("characters-badge"));
        hud.ConditionalEnableScreenButtons();
        Assert.True(IsMarked("characters-badge"));
    }
}
