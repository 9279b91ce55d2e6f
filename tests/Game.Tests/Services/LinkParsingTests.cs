/*
 * Checks the two steps of handling a link: LocalLinks.Read splits and decodes it or returns null,
 * and DeeplinkParseUtility.ParseURL turns the query into content and actions by the configured
 * rules.
 */
namespace Gildenrow.Tests;

public class LinkParsingTests
{
    static readonly DeeplinkConfigurationData Configuration = new()
    {
        deeplinkHost = [new() { scheme = "gildenrow://fair", category = UserData.Content.TimeLimitedEvent }],
        deeplinkArgs =
        [
            new() { arg = "ads", compatibleQueryPosition = [1], compatibleMode = UserData.Content.Permanent,
                actions = [DeeplinkAction.WatchAds] },
            new() { arg = "screen", actions = [DeeplinkAction.DirectPlayerToWindow] },
        ],
    };

    /// <summary>
    /// Positions count from 0, so ads works as the second key, while screen, which sets no
    /// position, does not. The fair link drops WatchAds, which is limited to Permanent. Actions
    /// follow the order of the configuration, not of the link.
    /// </summary>
    [Theory]
    [InlineData("gildenrow://open", "Permanent")]
    [InlineData("gildenrow://open?from=x&screen=Store", "Permanent")]
    [InlineData("gildenrow://open?screen=Store&ads=x", "Permanent WatchAds DirectPlayerToWindow")]
    [InlineData("gildenrow://fair?screen=Store&ads=x", "TimeLimitedEvent DirectPlayerToWindow")]
    public void KeysCountByPositionAndContent(string uri, string expected)
    {
        var link = DeeplinkParseUtility.ParseURL(uri, LocalLinks.Read(uri)!.query, Configuration);
        Assert.Equal(expected, $"{link.type} {string.Join(' ', link.actions)}".Trim());
    }

    [Fact]
    public void ValuesAreDecodedTheFirstCountsAndStrangeLinksAreDropped()
    {
        Assert.Equal([new("a", "b=c d"), new("e", "")], LocalLinks.Read("gildenrow://open?a=b%3Dc%20d&a=2&&e#f")!.query.ToList());
        // The last link is 12 + 1989 = 2001 characters long and is refused for its length.
        Assert.All(["https://open?screen=Store", "gildenrow://a\nb", "gildenrow://" + new string('x', 1989)],
            uri => Assert.Null(LocalLinks.Read(uri)));
    }
}
