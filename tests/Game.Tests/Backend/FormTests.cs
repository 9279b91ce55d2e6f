/*
 * Pins down the form that the backend sends, to the letter, because the signature covers its
 * fields and a changed order or escape would change it. Body builds a form without sending it; the
 * other tests call the backend and read the bodies from sent, which are there as soon as the call
 * returns.
 */
using System.Text;

namespace Gildenrow.Tests;

public class FormTests : BackendTest
{
    static string Body(params (string name, string value)[] fields) =>
        Encoding.UTF8.GetString(backend.GetForm(fields.ToDictionary(field => field.name, field => field.value), null).data);

    /// <summary>
    /// Fields go by name, with the signature last. In "a b&amp;c" the space becomes + and then %2b,
    /// and &amp; becomes %26 and then %2526, while friendList is escaped only once.
    /// </summary>
    [Theory]
    [InlineData("", "", "clientVersion=1.0.0&platform=android&signature=bvpu6FyA1iYFO%2bNi%2b65x8ZDegts%3d")]
    [InlineData("text", "a b&c", "clientVersion=1.0.0&platform=android&text=a%2bb%2526c&signature=7M%2fHKBelGG3I%2bqX3oi4ufQMEOiI%3d")]
    [InlineData("friendList", "[1,2]",
        "clientVersion=1.0.0&friendList=%5b1%2c2%5d&platform=android&signature=%2btaS5o%2b8l17n92xJLA7BphjDcTw%3d")]
    public void TheFormIsSignedToTheLetter(string name, string value, string body) =>
        Assert.Equal(body, name == "" ? Body() : Body((name, value)));

    /// <summary>
    /// For example, ü is C3 BC in UTF-8, so first %C3%BC and then %25C3%25BC. An empty value still
    /// sends its field.
    /// </summary>
    [Theory]
    [InlineData("ü", "%25C3%25BC")]
    [InlineData("~*()", "%257E%252A%2528%2529")]
    [InlineData("-._", "-._")]
    [InlineData("", "")]
    public void ValuesAreEscapedTwice(string value, string sent) => Assert.Contains($"&text={sent}&signature=", Body(("text", value)));

    [Fact]
    public void TheSessionGoesWithThePlayerButNotWithWhatIsAskedInTurn()
    {
        GenericStore.instance.sessionKey = "s-1";
        backend.GetUnixTimeStamp(null, null);
        backend.GetUsername(null, null);
        backend.GetEventData("me", null, null);
        backend.GetNews(null, null);
        // Each list has one entry for each of the four calls, in their order.
        Assert.Equal([true, true, false, false], sent.Select(body => body.Contains("&sessionKey=s-1&")));
        Assert.Equal([true, false, false, false], sent.Select(body => body.Contains("&gameServiceName=playservices&")));
        Assert.Equal([true, true, true, false], sent.Select(body => body.Contains("&platformId=")));
    }

    [Fact]
    public void WhoeverPlaysThroughAGameServiceIsKnownByIt()
    {
        (GenericStore.instance.loadDataUsingGameServiceID, GenericStore.instance.gameServicesID) = (true, "g-7");
        // The service takes the place of android as the platform, and its identifier that of the
        // player.
        backend.GetUsername(null, null);
        Assert.Contains("&platform=playservices&platformId=g-7&", sent[0]);
    }

    [Fact]
    public void NumbersOfTheLeaderboardAreWrittenInFifteenDigits()
    {
        backend.UpdateLeaderboardData(
            new EventSummaryState { idleCurrencyPerSecond = 1.2345678901234567e16, progress = 0.5, updatedAt = new DateTime(12) },
            3, null, null);
        // 17 digits are rounded to 15, and the plus of the exponent is escaped as %2b. The time
        // below is written in ticks, here 12.
        Assert.Contains("&cashPerSecond=1.23456789012346E%2b16&", sent[0]);
        Assert.Contains("&lifeTimeCashEarned=0.5&", sent[0]);
        Assert.Contains("&updatedAt=12&", sent[0]);
    }
}
