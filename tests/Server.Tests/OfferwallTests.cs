/*
 * Tests the rewards for offers, whether completed in the game or reported by a provider, until
 * they are consumed. The constructor loads a store first, since the rewards belong to its uid.
 * Rewards wait on the server: Waiting reads them from an ordinary reply, and Consume takes them
 * off by id.
 */
using System.IO;

namespace Gildenrow.Tests;

public class OfferwallTests : ServerTest
{
    public OfferwallTests()
    {
        OpenStore(folder, new BackendServiceCallStoreWrapper());
        Load();
    }

    /// <summary>
    /// Returns the call without sending it, so that a test can expect success with Ask or an error
    /// with AskInVain.
    /// </summary>
    static ServerCall Completion(string offer) => (onComplete, onError) => backend.MakeUserServiceCall(
        "offerwall/complete", backend.GenerateDefaultUserAuthenticationData(), onComplete, onError, new() { ["offerId"] = offer });

    static JsonData Entrance() =>
        Ask((onComplete, onError) => backend.GetOfferWallMapScreenEntranceData(PlayerID.GetPlayerID(), onComplete, onError));

    static void Consume(string ids) => Ask((onComplete, onError) => backend.ConsumeRewards(ids, onComplete, onError));

    // Any reply carries them.
    static (string id, int coins)[] Waiting() => Entrance() is var reply && reply.ContainsKey("tapJoyRewards")
        ? [.. reply["tapJoyRewards"].elements.Select(reward => ((string)reward["id"], (int)reward["currencyAmount"]))] : [];

    void WaitUntil(DateTime time) => clock.Advance((time - Clock.utcNow).TotalSeconds);

    [Fact]
    public void AnOfferPaysOnceOrOnceADayAndWaitsUntilItIsConsumed()
    {
        foreach (var offer in new[] { "fight", "fight", "news", "news" })
            Ask(Completion(offer));
        Assert.Equal(BackendError.BackendErrorTypeKey.MISSING_PARAMETERS, AskInVain(Completion("gold")));
        // The ids show what counts as the same reward: fight has one per player, news one per
        // player and day.
        var (fight, news) = ($"{store.uid}-fight", $"{store.uid}-news-20260302");
        Assert.Equal([(fight, 20), (news, 2)], Waiting());

        Consume($"{news},made-up,{fight}");
        WaitUntil(Start.Date.AddDays(1));
        // Although its reward was consumed, fight isn't paid a second time, so the server has to
        // remember consumed rewards.
        Ask(Completion("fight"));
        Ask(Completion("news"));
        Assert.Equal([($"{store.uid}-news-20260303", 2)], Waiting());
    }

    [Theory]
    [InlineData("2026-03-06 23:59:59", false)]
    [InlineData("2026-03-07 00:00:00", true)]
    [InlineData("2026-03-08 23:59:59", true)]
    [InlineData("2026-03-09 00:00:00", false)]
    public void TheWeekendPaysDouble(string time, bool isSale)
    {
        WaitUntil(DateTime.Parse(time, System.Globalization.CultureInfo.InvariantCulture));
        var entrance = Entrance();
        // The sale runs from Saturday 00:00 up to, but not including, Monday 00:00. Outside it the
        // reply lacks both dates.
        Assert.Equal(isSale ? ["07/03/2026 00:00:00", "09/03/2026 00:00:00"] : [],
            new[] { "dateStart", "dateEnd" }.Where(entrance.ContainsKey).Select(key => (string)entrance[key]));
        Ask(Completion("people"));
        Assert.Equal(isSale ? 30 : 15, Waiting().Single().coins);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AProvidersReportCountsOnceAndOnlyWithItsSecret(bool overTheNetwork)
    {
        if (overTheNetwork)
            Listen();
        long Report(string secret, string uid)
        {
            using var request = new TapJoyRewardRequesterForTests(secret).SendReward(uid, 7);
            StepUntil(() => request.isDone);
            Step(0);
            return request.responseCode;
        }

        var secret = server.settings.offerwallSecret;
        // The right secret doesn't help a uid that no player has. The repeated report gets 200 as
        // well, yet the 7 coins wait only once.
        Assert.Equal([403, 403, 200, 200],
            [Report("guessed", store.uid), Report(secret, "99"), Report(secret, store.uid), Report(secret, store.uid)]);
        Assert.Equal(7, Waiting().Single().coins);
        Assert.DoesNotContain(errors, error => error.Contains("verifier="));
    }

    [Fact]
    public void NobodyConsumesAnotherPlayersReward()
    {
        using var database = new Database(serverFolder);
        database.Run("INSERT INTO offerwallRewards (id, uid, coins, time) VALUES ('theirs', 99, 5, 0)");
        Consume("theirs");
        Assert.Empty(Waiting());
        // An empty list for this player doesn't yet prove that the other's reward is untouched, so
        // the row itself is read.
        Assert.Equal([0], database.Read("SELECT isConsumed FROM offerwallRewards", row => row.GetInt32(0)));
    }

    [Fact]
    public void OlderSettingsGetASecretThatStays()
    {
        File.WriteAllText(Path.Combine(folder, "settings.json"), """{"secret": "old"}""");
        // The second Open has to find the secret that the first one added, and the old one must
        // survive both.
        var (first, second) = (ServerSettings.Open(folder), ServerSettings.Open(folder));
        Assert.Equal(("old", first.offerwallSecret), (second.secret, second.offerwallSecret));
    }
}
