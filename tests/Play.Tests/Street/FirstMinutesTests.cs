/*
 * Plays the opening of a new game in two ways: a fixed script checks the balance step by step, and
 * a loop presses whatever can be pressed for ten minutes of game time. The constructor opens a new
 * street, and xunit builds a new instance for each test, so neither test sees the other's
 * progress. Both act on the screen by object name and then compare the player's data.
 */
namespace Gildenrow.Tests.Street;

/// <summary>Somebody who has never seen the game presses what asks to be pressed.</summary>
public sealed class FirstMinutesTests : WholeGame
{
    public FirstMinutesTests() => OpenNewStreet();

    static bool IsThere(string name) => Helper.OnScreen(name).Any(thing => thing.Get<Button>() != null && Helper.CanBeTouched(thing));

    [Fact]
    public void TheFirstMinuteToTheCoin()
    {
        // The coins go from 10 to 4 for the second level, which therefore costs 6, and then to 8
        // with one collected payout of 4.
        Assert.Equal(10, player.idleCurrency);
        Play("""
            expect noodle-cart/level 1
            tap noodle-cart/add-customers
            expect noodle-cart/level 2
            expect cash-amount 4 <size=60%></size>
            wait-for noodle-cart/collect
            tap noodle-cart/collect
            wait 2
            expect cash-amount 8 <size=60%></size>
            expect noodle-cart/payout 4
            """);
        Assert.Equal((8.0, 2), (player.idleCurrency, player.businesses![0].level));
    }

    [Fact]
    public void TenMinutesLaterTheStreetIsAlive()
    {
        string[] shops = ["noodle-cart", "flower-stall", "bakery", "barber-shop"];
        var (longestWait, lastPress) = (0.0, 0.0);
        for (var second = 0.0; second < 600; second += 0.5)
        {
            // The order sets the priority: an earlier shop wins over a later one, and building
            // over collecting over adding customers. Stories and arrows get a press only while no
            // shop button can be touched.
            var wish = shops.SelectMany(shop => new[] { $"{shop}/build", $"{shop}/collect", $"{shop}/add-customers" }).Append("go-on").Append("continue").Append("arrow-up").Append("arrow-down").FirstOrDefault(IsThere);
            if (wish != null)
            {
                Tap(wish);
                // lastPress starts at 0, so the time before the first press counts as a wait too.
                longestWait = Math.Max(longestWait, second - lastPress);
                lastPress = second;
            }
            Play(0.5f);
            Assert.True(player.idleCurrency >= 0);
        }
        // Nobody has to wait long for the next thing to do.
        Assert.InRange(longestWait, 0, 10);
        var street = player.businesses!.Where(business => business.isBuilt).ToArray();
        // The barber shop is among the names to press, yet it must not be built within ten
        // minutes.
        Assert.Equal(["noodle-cart", "flower-stall", "bakery"], street.Select(business => business.dataName));
        Assert.All(street, business => Assert.True(business.level >= 10));
        ScreenManager.instance.mapScreen!.ScrollToBusiness(street[0].businessData);
        Play($"wait 2\nexpect noodle-cart/level {street[0].level}");
    }
}
