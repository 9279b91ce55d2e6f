/*
 * Turns JSON into gifts and checks what they add to the account, which ones are refused and that a
 * gift is claimed once. Make parses a single credit, while the queue test goes through
 * QueueCreditsFromJSON, which fills waiting, and CreditService.Give, which hands out an entry and
 * returns the credits it gave. Tests set Cash to zero first, so the sums they read come from the
 * gift alone.
 */
namespace Gildenrow.Tests;

public class CreditTests : TwoContentsTest
{
    readonly CreditService credits;

    public CreditTests()
    {
        credits = new SceneObject("Credits").Add<CreditService>();
        credits.Initialize();
    }

    static Credit Make(string type, string value) => Credit.Create(type, JsonData.Parse(value), "gift");

    [Fact]
    public void AGiftGivesEachOfItsItems()
    {
        Cash = 0;
        foreach (var credit in new[] { Make("hardCurrency", "5"), Make("cash", "10"), Make("character", "\"tobben\"") })
        {
            Assert.True(credit.isValid);
            credit.Give(account.userData);
        }
        Assert.Equal((5, 10), (account.userData.dazeVodaz, Cash));
        Assert.True(progress.HasUnlockedCharacter(tobben));
    }

    [Theory]
    [InlineData("cash", "0")]
    [InlineData("eventCash", "5")]
    [InlineData("character", "\"nobody\"")]
    [InlineData("card", """{"card":"","amount":3}""")]
    [InlineData("card", """{"card":"tobben","amount":3}""")]
    [InlineData("goal", """{"type":"Impossible","level":0}""")]
    public void WhatCantBeGivenIsNoGift(string type, string value) => Assert.False(Make(type, value).isValid);

    [Fact]
    public void AGiftComesOnceAndInOrder()
    {
        var reply = JsonData.Parse("""
            {
              "a": {"message": "Hello", "creditItems": {"cash": [1, 2], "hardCurrency": 3, "Unknown": 1}},
              "broken": {"creditItems": {"cash": "much"}},
              "empty": {}
            }
            """);
        Cash = 0;
        credits.QueueCreditsFromJSON(reply);
        credits.QueueCreditsFromJSON(reply);
        // The same reply came twice, yet one entry waits. "broken" has an amount that is no number
        // and "empty" has no items, so neither becomes an entry.
        var gift = Assert.Single(credits.waiting);
        // The cash list [1, 2] becomes two credits, 3 in all. The hard currency comes first
        // although the reply lists it after the cash, and "Unknown" is dropped without costing the
        // rest.
        Assert.Equal(["DazeVodazCredit", "CurrencyCredit", "CurrencyCredit"],
            CreditService.Give(gift).Select(credit => credit.GetType().Name));

        Assert.Equal(["a"], account.userData.claimedCreditIDs);
        Assert.Equal((3, 3), (Cash, account.userData.dazeVodaz));
    }

    [Fact]
    public void AnItemThatFailsCostsOnlyItself()
    {
        Cash = 0;
        var entry = new CreditService.CreditEntry("b", [new Broken(), Make("cash", "4")], "", "");
        // The throwing item is listed first. It is logged and left out of the result, and the cash
        // behind it still arrives.
        Assert.Single(CreditService.Give(entry));
        Assert.Equal(4, Cash);
        Assert.Single(errors);
    }

    sealed class Broken : Credit
    {
        public override int priority => 0;
        public override bool isValid => true;
        public override void Initialize(JsonData jsonData) { }
        public override void Give(UserData userData) => throw new InvalidOperationException();
        public override Sprite? GetCreditIcon() => null;
        public override string GetCreditText() => "";
    }
}
