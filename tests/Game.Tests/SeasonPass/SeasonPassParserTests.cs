/*
 * Feeds SeasonPassParser one sample pass that mixes text, numbers and missing fields, then checks
 * what is converted, dropped or refused. The failure cases are made by replacing a quoted key or
 * value in that sample. A replacement that no longer finds its text would leave the pass readable,
 * so the sample and the replaced strings must change together.
 */
namespace Gildenrow.Tests.SeasonPass;

public sealed class SeasonPassParserTests : GameTest
{
    const string Prize = """
        {"rewardType": "HardCurrency", "contentMode": 0, "dataId": "", "displayName": "", "count": 5, "cardType": "None"}
        """;

    /// <summary>
    /// Two dollar signs make double braces the insertion mark, so single ones stay JSON. The gap in
    /// the closing braces after goalsLane is needed, because two in a row would not compile here.
    /// </summary>
    const string Pass = $$"""
        {
            "challengeId": "spring", "isChallengeActive": "True", "startDate": "1000", "endDate": 2000, "ftuePlotpoint": "",
            "challengeProgressBarRewards": {
                "Free": [],
                "Paid": [
                    {"requiredPoints": 0, "rewards": [{{Prize}}, {"rewardType": "Shard"}]},
                    {"type": "Free", "requiredPoints": 5, "rewards": []}
                ]
            },
            "goalSettings": {
                "Daily": {"type": 1, "goalsLane": {"1": [
                    {"goalTargetType": 8, "contentMode": "Both", "id": "trades", "dataId": "", "description": "", "targetQuantity": 2.5,
                     "secondaryValues": 3, "rewards": []}
                ]} }
            },
            "startingQuestIds": ["a", "b"],
            "purchaseScreenData": {
                "productId": "premium", "backgroundImageUrl": "", "exclusiveRewardImageUrl": "", "description": "",
                "purchaseReminders": [{"plotpointName": "end", "tier": -1}, {"plotpointName": "half", "tier": "10"}, {"tier": 3}]
            },
            "dailyResetTimeInMinutes": 60, "gradientColor1": "", "gradientColor2": "", "questColor": "", "dailyColor": "",
            "defaultColor": "", "mainBGImage": "", "featuredReward": "", "featuredRewardTier": 2
        }
        """;

    static SeasonPassChallengeSettings? Parse(string json) => new SeasonPassParser().Parse(json);

    [Fact]
    public void WhatAServerMayWriteInSeveralWaysIsReadAlike()
    {
        var pass = Parse("{\"seasonPass\": " + Pass + "}")!;
        Assert.Equal((true, 1000, 2000), (pass.IsChallengeActive, pass.ChallengeStartDate, pass.ChallengeEndDate));
        // A tier without a type takes the name of its track, and the number is its place in the
        // list. The bare Shard entry is left out, so one of two rewards remains.
        Assert.Equal([("Paid_0", 1), ("Free_1", 0)], pass.Track(RewardSettingType.Paid).Select(tier => (tier.Id, tier.Rewards.Count)));
        // Reminders come sorted by tier: -1 turns into int.MaxValue and goes last, the text 10
        // becomes a number, and the entry without a name is dropped.
        Assert.Equal([("half", 10), ("end", int.MaxValue)],
            pass.PurchaseScreenData.PurchaseReminderPlotpoints.Select(reminder => (reminder.PlotpointName, reminder.Tier)));
        var task = pass.GoalsSettings["Daily"].GoalsLane["1"].Single();
        Assert.Equal((ChallengeGoalTargetType.DoTrades, 2.5, 0), (task.GoalTargetType, task.TargetQuantity, task.SecondaryValues.Length));
        // Writing, reading and writing again must give the same text, so the parser has to accept
        // the written form too.
        Assert.Equal(JsonMapper.ToJson(pass), JsonMapper.ToJson(Parse(JsonMapper.ToJson(pass))));
    }

    [Fact]
    public void AnIncompleteOfferSparesThePassAndAnUnreadablePrizeDoesNot()
    {
        Assert.Equal("", Parse(Pass.Replace("\"productId\"", "\"product\""))!.PurchaseScreenData.ProductId);
        Assert.ThrowsAny<Exception>(() => Parse(Pass.Replace("\"cardType\"", "\"card\"")));
        Assert.ThrowsAny<Exception>(() => Parse(Pass.Replace("\"HardCurrency\"", "\"Gold\"")));
        Assert.ThrowsAny<Exception>(() => Parse(Pass.Replace("\"Paid\"", "\"Golden\"")));
    }
}
