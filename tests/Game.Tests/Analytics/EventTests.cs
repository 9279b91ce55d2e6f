namespace Gildenrow.Tests.Analytics;

public sealed class EventTests : ReportingTest
{
    string Text(VantryEvent sent)
    {
        sent.userData = this;
        return EventJson.Write(sent.GetEventData()).Replace("\"", "").Replace(",user:{id:7,level:1}", "");
    }

    [Fact]
    public void Events_write_their_keys_in_order()
    {
        var coins = new HardCurrencyCrateItemData { generatedQuantity = 2.6 };
        (VantryEvent sent, string text)[] cases =
        [
            (new ZRWActionEvent("Open", null, ""), "{event:action,name:Open,source:}"),
            (new ActionEvent(new string('a', 65), "b", "c"), $"{{event:action,name:{new string('a', 64)},source:b,subsource:c}}"),
            (new ZRWCashInEvent(2500000, "s", "", "", "", 1, true),
                "{event:eventCashIn,amount_base:2.500,amount_exp:6,source:s,subsource:,item_type:,item_name:,item_amount:1}"),
            (new ZRWCashOutEvent(999.5, "s", "", "", "", 1, false),
                "{event:cashOut,amount_base:0.999,amount_exp:3,source:s,subsource:,item_type:,item_name:,item_amount:1}"),
            (new QuestEndEvent("n", "c", 1, 2, success: false), "{event:questFail,name:n,chainName:c,chainStepNumber:1,chainTotalSteps:2}"),
            (new PurchaseEvent("USD", 2, "t", "coins", null, "bag", 1, 5), "{event:purchase,currency:USD,cost:2,revenue:1.5,"
                + "transactionId:t,itemType:coins,itemSubtype:,itemName:bag,itemAmount:1,itemCount:5,itemDisplayName:bag}"),
            (new TrunkOpenedEvent(new CrateDialogVantryData(new('s', 70), null!, "GoalGold", "", 0, [coins])),
                $"{{event:trunkOpened,source:{new string('s', 64)},subsource:,item_name:,item_type:GoalGold,reward:daze coins,3|}}"),
            (new RefundPurchaseEvent("why"),
                "{event:purchaseRefund,itemType:,itemName:,itemAmount:0,cost:,revenue:,currency:,transactionId:,refundReason:why}"),
        ];
        Assert.All(cases, it => Assert.Equal(it.text, Text(it.sent)));
    }

    [Fact]
    public void Amounts_stop_at_32_bit_and_cards_keep_their_whole_name()
    {
        var name = new string('n', 70);
        var sent = new ZRWCurrencyEvent();
        sent.AddCurrencyIn(UserData.Currency.Cash, 5e12, "s", "", "", null, name, 1, 2, null, isTimeLimitedEvent: true);
        sent.AddEconomyVariableOut("cards", 3, "s", "", "dakko", name, 1, 4);
        Assert.Equal("{event:currency,currencyIn:[{currencyName:eventCash,amount:2147483647,source:s,subsource:,itemType:,itemSubType:,"
            + $"itemName:{name[..64]},itemAmount:1,itemCount:2,itemDisplayName:}}],currencyOut:[{{currencyName:cards,amount:3,source:s,"
            + $"subsource:,itemType:dakko,itemSubType:,itemName:{name},itemAmount:1,itemCount:0,itemDisplayName:,currencyBalance:4}}]}}",
            Text(sent));
    }

    [Fact]
    public void A_session_lasts_from_its_last_beginning_and_no_time_without_one()
    {
        Assert.Contains("duration:0,", Text(new SessionEndEvent("", "", "")));
        Text(new SessionBeginEvent());
        clock.Advance(50);
        Text(new SessionBeginEvent());
        clock.Advance(12);
        Assert.Contains("duration:12,", Text(new SessionEndEvent("", "", "")));
    }

    [Fact]
    public void The_signed_text_is_agreed_to_the_byte()
    {
        Assert.Equal("a%7Eb%2A%28c%29+d%2F%C3%A9%21%2520", QueryWriter.EncodeForPHP("a~b*(c) d/é!%20"));
        Assert.Equal("a=1&b=x+y&c=%5B%221%22%5D&itemType=&item_type=2", QueryWriter.WriteData(
            new() { ["item_type"] = 2, ["b"] = "x y", ["a"] = true, ["c"] = new List<string> { "1" }, ["itemType"] = null! }));
    }

    [Fact]
    public void Forwarding_renames_events_and_tells_only_the_stats_that_changed()
    {
        Vantry.Instance.AddLogger<FirebaseAnalyticsLogger>();
        Vantry.Instance.AddLogger<FirebaseAnalyticsLogger>();
        FirebaseAnalytics.SetAnalyticsCollectionEnabled(true);
        Send(new ZRWActionEvent(" Open Store", "hud"));
        Send(new VantryEvent("error"));
        stats["level"] = 2;
        Send(new ZRWActionEvent(""));
        Send(new VantryEvent("cashIn", ("amount_exp", 6), ("share", 0.5f), ("platform", "x")));
        stats.Remove("id");
        Send(new ZRWActionEvent("Nobody"));

        var calls = ((CallRecorder)FirebaseAnalytics.platform).calls.Skip(1).ToList();
        Assert.Equal(
        [
            "SetUserId 7", "SetUserProperty level level=1", "LogEvent _open_store name= Open Store source=hud",
            "SetUserProperty level level=2", "LogEvent action name= source=", "LogEvent cashin amount_exp=6 share=0.5",
        ], calls.Select(static call => call.ToString()));
        Assert.Equal<object?>([6L, 0.5], calls[^1].values.Select(static entry => entry.value));
        Assert.Empty(errors);
    }
}
