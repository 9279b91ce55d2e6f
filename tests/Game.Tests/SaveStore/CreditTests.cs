namespace Gildenrow.Tests;

public class CreditTests : TwoContentsTest
{
    readonly CreditService credits;

    public CreditTests()
    {
        credits = new SceneObject("Credits").Add<CreditService>(service => Authored.With(service, ("_creditTypes",
            new[] { "DazeVodazCredit", "CashCredit", "EventCashCredit", "CharacterCredit", "CardCredit", "GoalCredit" }
                .Select(type => new CreditService.CreditTypeLookup { key = type, type = type }).ToList())));
        credits.Initialize();
    }

    static Credit Make(string type, string value) => Credit.Create(type, JsonData.Parse(value), "gift");

    [Fact]
    public void AGiftGivesEachOfItsItems()
    {
        Cash = 0;
        foreach (var credit in new[] { Make("DazeVodazCredit", "5"), Make("CashCredit", "10"), Make("CharacterCredit", "\"tobben\"") })
        {
            Assert.True(credit.isValid);
            credit.Give(account.userData);
        }
        Assert.Equal((5, 10), (account.userData.dazeVodaz, Cash));
        Assert.True(progress.HasUnlockedCharacter(tobben));
    }

    [Theory]
    [InlineData("CashCredit", "0")]
    [InlineData("EventCashCredit", "5")]
    [InlineData("CharacterCredit", "\"nobody\"")]
    [InlineData("CardCredit", """{"card":"","amount":3}""")]
    [InlineData("CardCredit", """{"card":"tobben","amount":3}""")]
    [InlineData("GoalCredit", """{"type":"Impossible","level":0}""")]
    public void WhatCantBeGivenIsNoGift(string type, string value) => Assert.False(Make(type, value).isValid);

    [Fact]
    public void AGiftComesOnceAndInOrder()
    {
        var reply = JsonData.Parse("""
            {
              "a": {"message": "Hello", "creditItems": {"CashCredit": [1, 2], "DazeVodazCredit": 3, "Unknown": 1}},
              "broken": {"creditItems": {"CashCredit": "much"}},
              "empty": {}
            }
            """);
        Cash = 0;
        credits.QueueCreditsFromJSON(reply);
        credits.QueueCreditsFromJSON(reply);
        var gift = Assert.Single(credits.waiting);
        Assert.Equal(["DazeVodazCredit", "CurrencyCredit", "CurrencyCredit"], CreditService.Give(gift).Select(credit => credit.GetType().Name));

        Assert.Equal(["a"], account.userData.claimedCreditIDs);
        Assert.Equal((3, 3), (Cash, account.userData.dazeVodaz));
    }

    [Fact]
    public void AnItemThatFailsCostsOnlyItself()
    {
        Cash = 0;
        var entry = new CreditService.CreditEntry("b", [new Broken(), Make("CashCredit", "4")], "", "");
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
