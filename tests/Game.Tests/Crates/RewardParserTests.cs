/*
 * Checks how RewardParserUtility turns raw item data into crate contents, and which broken data it
 * refuses. The tests build items by hand, parse them and compare short texts of quantity and
 * reward id, in the order of the input. People added through the base class count as already
 * owned, so the same items can give different contents before and after Add.
 */
namespace Gildenrow.Tests;

public class RewardParserTests : PeopleTest
{
    static ItemResponseData Item(string type, string id = "", double count = 1, string cards = "") =>
        new(type, cards, "main", id, "", count);

    static readonly ItemResponseData Tobben = Item("character", "tobben"), TobbensCards = Item("card", "tobben", 10, "character");

    static Dictionary<Reward, Reward> Table(params (ItemResponseData reward, ItemResponseData instead)[] pairs) =>
        RewardParserUtility.ParseFallbackData(pairs.Select(pair => KeyValuePair.Create(pair.reward, pair.instead)), 1);

    static string[] Contents(ItemResponseData[] items, Dictionary<Reward, Reward>? table = null, int limit = 0) =>
        [.. RewardParserUtility.ParseCrateData(items, UserData.Content.Permanent, table, limit).contents
            .Select(item => $"{item.generatedQuantity} {item.GetRewardId()}")];

    [Fact]
    public void WhoIsThereAlreadyMakesWayForTheFallback()
    {
        ItemResponseData[] items = [Tobben, Item("softCurrency", count: 5)];
        Assert.Equal(["1 Unlock_tobben", "5 Currency_Liquor"], Contents(items, Table((Tobben, TobbensCards))));
        Add(tobben);
        Assert.Equal(["10 Card_tobben", "5 Currency_Liquor"], Contents(items, Table((Tobben, TobbensCards))));
        // Without a table, or with an empty one, an owned character is dropped with nothing in its
        // place.
        Assert.Equal(["5 Currency_Liquor"], Contents(items));
        Assert.Equal(["5 Currency_Liquor"], Contents(items, Table()));
        // The count is part of the key: a table entry for 2 of the character does not serve an
        // item with 1, and a filled table without a match throws instead of dropping the item.
        Assert.Throws<KeyNotFoundException>(() => Contents(items, Table((Item("character", "tobben", 2), TobbensCards))));
        // Types are read without regard to case, so both pairs make the same key and the second is
        // a duplicate.
        Assert.Throws<ArgumentException>(() => Table((Tobben, TobbensCards), (Item("Character", "tobben"), TobbensCards)));
    }

    [Fact]
    public void UnknownIdsAreLeftOutBeforeTheMainItemsAreCounted()
    {
        ServiceLocator.instance.SetService(new SceneObject("Shards").Add<ShardService>());
        ItemResponseData[] items =
        [
            Item("character", "nobody"), Item("card", "nobody", 3, "character"), Item("shard", "nothing"), Item("costume", "rags"),
            TobbensCards, Item("hardCurrency", count: 2), Item("idleCurrency", count: 9),
        ];
        // The four unknown ids come first but use up none of the limit of 2, so idleCurrency is
        // the item cut off. A limit of 0 means no limit.
        Assert.Equal(["10 Card_tobben", "2 Currency_DazeVodaz"], Contents(items, limit: 2));
        Assert.Equal(3, Contents(items).Length);
        Assert.Throws<NotImplementedException>(() => Contents([Item("gems")]));
    }

    [Theory]
    [InlineData("\"count\": 5, \"dataId\": 7", true)]
    [InlineData("\"count\": \"5\", \"dataId\": \"7\"", true)]
    [InlineData("\"count\": 5", false)]
    [InlineData("\"count\": 5, \"dataId\": null", false)]
    [InlineData("\"count\": \"many\", \"dataId\": 7", false)]
    public void AllSixKeysAreReadAsText(string keys, bool isWhole)
    {
        var json = JsonData.Parse($$"""{"rewardType": "card", "cardType": "Business", "gameType": "Main", "displayName": "x", {{keys}}}""");
        if (isWhole)
            Assert.Equal(new(RewardType.Card, CardType.Business, UserData.Content.TimeLimitedEvent, "7", "x", 5),
                RewardParserUtility.ParseReward(json));
        else
            Assert.ThrowsAny<SystemException>(() => new ItemResponseData(json));
    }
}
