/*
 * Builds a small HUD with three currency bars and checks their texts and the press on a bar's add
 * button. MakeHud makes the bars first, because the HudManager is handed references to them, and
 * then initialises the manager. It returns the labels, so the tests can change the player's
 * balances and read what is shown.
 */
namespace Gildenrow.Tests;

public class HudTests : ScreenTest
{
    static SceneObject Labelled(string name, SceneObject parent, out Text text)
    {
        var thing = new SceneObject(name, parent);
        text = thing.Add<Text>();
        return thing;
    }

    (HudManager hud, Text cash, Text cider, Text coins) MakeHud()
    {
        var root = new SceneObject("hud");
        var cash = Bar<IdleCurrencyBar>(root, out var cashText);
        var cider = Bar<SoftCurrencyBar>(root, out var ciderText);
        var coins = Bar<HardCurrencyBar>(root, out var coinText);
        var hud = root.Add<HudManager>(made =>
            Authored.With(made, ("idleCurrencyBar", cash), ("softCurrencyBar", cider), ("hardCurrencyBar", coins)));
        hud.Initialize();
        return (hud, cashText, ciderText, coinText);
    }

    static T Bar<T>(SceneObject root, out Text text) where T : CurrencyBar, new()
    {
        var label = Labelled(typeof(T).Name, root, out text).Get<Text>();
        // Labelled has just added its object as the root's last child, so the bar lands on the
        // same object as its text.
        return root.children[^1].Add<T>(bar => Authored.With(bar, ("_amount", label)));
    }

    [Fact]
    public void LootInTheAirDoesNotCountYet()
    {
        var (_, cash, cider, coins) = MakeHud();
        Cash = 200;
        // The offset hides what is still flying: 1200 owned less 1000 shows 200. Adding 400 to the
        // same offset shows 600, and clearing it shows the full 1200.
        var loot = UserDataService.instance.AddCurrencyOffset(UserData.Currency.Cash, -1000);
        Cash += 1000;
        Assert.Equal("200 <size=60%></size>", cash.text);
        UserDataService.instance.AddCurrencyOffset(400, loot);
        Assert.StartsWith("600 ", cash.text);
        UserDataService.instance.ClearCurrencyOffset(loot);
        Assert.StartsWith("1200 ", cash.text);

        // Cider is cut to whole units, not rounded: 12.9 shows as 12. Coins show their digits
        // without separators or a short form.
        progress.liquors = 12.9;
        account.userData.dazeVodaz = 1_250_000;
        Assert.Equal(("12", "1250000"), (cider.text, coins.text));
    }

    [Fact]
    public void ATutorialTakesOverABar()
    {
        var (hud, _, _, _) = MakeHud();
        var taken = 0;
        // While an override is set, the press goes to it and the store stays shut. Passing null
        // gives the button its usual work back.
        hud.softCurrencyBar!.SetInteractionOverride(() => taken++);
        hud.HandleAddSoftCurrencyButtonPressed();
        Assert.Equal((1, ScreenID.None), (taken, screens.currentScreenID));
        hud.softCurrencyBar.SetInteractionOverride(null);
        hud.HandleAddSoftCurrencyButtonPressed();
        Assert.Equal((1, ScreenID.Store), (taken, screens.currentScreenID));
    }
}
