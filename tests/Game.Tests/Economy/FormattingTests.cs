/*
 * Pins down the texts that FormattingUtilities makes of amounts, multipliers, percentages,
 * durations and dates. Large amounts are shortened with the denominations in the shared
 * DataManager, which the constructor fills with four entries and Dispose resets. Many rows sit on
 * a threshold or on a value that binary fractions cannot hold exactly, since cutting and rounding
 * go wrong there first.
 */
namespace Gildenrow.Tests;

public class FormattingTests : GameTest
{
    public FormattingTests()
    {
        // The position in the list stands for a power of 1000, so the first entry, for plain
        // numbers, has empty names.
        var denominations = new[] { ("", ""), ("K", "thousand"), ("M", "million"),
            ("B", "billion") }.Select(name => Authored.With(new Denomination(),
            ("_shortForm", new LocalizableString(name.Item1)), ("_longForm", new LocalizableString(name.Item2)))).ToList();
        DataManager.instance.coreConfigurationData = Authored.Make<CoreConfigurationData>("core", ("_denominations", denominations));
    }

    public override void Dispose()
    {
        DataManager.instance.Reset();
        base.Dispose();
    }

    /// <summary>
    /// Amounts are cut, not rounded, and shortened from 10,000 upwards: 12,345 becomes 12.34K. The
    /// rows 1.15M and 4.35B catch naive cutting, because 1.15 * 100 comes out just below 115 in a
    /// double. Powers of 1000 past the last denomination are still scaled but get "??", and
    /// negative amounts are not shortened.
    /// </summary>
    [Theory]
    [InlineData(0, "0")]
    [InlineData(9999.7, "9999")]
    [InlineData(10_000, "10.00K")]
    [InlineData(12_345, "12.34K")]
    [InlineData(999_999, "999.99K")]
    [InlineData(999_999.99, "999.99K")]
    [InlineData(1_000_000, "1.00M")]
    [InlineData(1_150_000, "1.15M")]
    [InlineData(4_350_000_000, "4.35B")]
    [InlineData(1e12, "1.00??")]
    [InlineData(1e33, "1.00??")]
    [InlineData(1e60, "1.00??")]
    [InlineData(1e90, "1.00??")]
    [InlineData(1e306, "1.00??")]
    [InlineData(-12_345, "-12345")]
    [InlineData(double.PositiveInfinity, "INF")]
    [InlineData(double.NaN, "NaN")]
    public void AmountOfThePlayer(double amount, string text) => Assert.Equal(text, FormattingUtilities.GetFormattedNumber(amount));

    /// <summary>
    /// With isUserValue false the amount is rounded up, so 9999.7 crosses the threshold as 10,000
    /// and 0.2 becomes 1, but a tiny excess like that of 2079.0000000005 is ignored. Leaving out
    /// the symbol does not stop the scaling. With force, 7.9 is cut to 7 before the decimals are
    /// added, and 100 gets none.
    /// </summary>
    [Theory]
    [InlineData(9999.7, false, true, 2, true, false, "10.00K")]
    [InlineData(0.2, false, true, 2, true, false, "1")]
    [InlineData(2079.0000000005, false, true, 2, true, false, "2079")]
    [InlineData(1_500_000, true, true, 2, false, false, "1.50 million")]
    [InlineData(1_500_000, true, false, 2, false, false, "1.50")]
    [InlineData(1_500_000, true, true, 0, true, false, "1M")]
    [InlineData(7.9, true, true, 2, true, true, "7.00")]
    [InlineData(100, true, true, 2, true, true, "100")]
    public void Amount(double amount, bool isUserValue, bool symbol, int decimals, bool shortForm, bool force, string text) =>
        Assert.Equal(text, FormattingUtilities.GetFormattedNumber(amount, isUserValue, symbol, decimals, shortForm, force));

    /// <summary>
    /// Unlike the amounts above, trailing zeros are dropped here (1.2M, 1B), and force keeps the
    /// real decimals: 7.899 is cut to 7.89.
    /// </summary>
    [Theory]
    [InlineData(1_234_567, false, "1.23M")]
    [InlineData(1_200_000, false, "1.2M")]
    [InlineData(1e9, false, "1B")]
    [InlineData(9999.9, false, "9999")]
    [InlineData(7.899, true, "7.89")]
    public void StrictAmount(double amount, bool force, string text) =>
        Assert.Equal(text, FormattingUtilities.FormatDoubles(amount, true, true, 2, true, force));

    /// <summary>
    /// This formatter throws on NaN, where GetFormattedNumber returns the text "NaN".
    /// </summary>
    [Fact]
    public void StrictAmountRefusesWhatIsNoNumber() => Assert.Equal("Failed to format double, value NaN is invalid",
        Assert.Throws<FormattingUtilities.NumberFormatterException>(() =>
            FormattingUtilities.FormatDoubles(double.NaN, true, true, 2, true, false)).Message);

    /// <summary>
    /// The symbol switches at 10,000 like the number does, so text and symbol match when shown
    /// apart.
    /// </summary>
    [Theory]
    [InlineData(9_999, "")]
    [InlineData(10_000, "K")]
    [InlineData(999_999, "K")]
    [InlineData(2e9, "B")]
    public void Symbol(double amount, string text) => Assert.Equal(text, FormattingUtilities.GetSymbol(amount, true));

    /// <summary>
    /// The larger the multiplier, the fewer decimals: up to two for 9.999, one for 12.37, none for
    /// 150.5. Digits are cut towards zero, so -2.7 gives -2, and 25,000 falls back to the
    /// denominations.
    /// </summary>
    [Theory]
    [InlineData(3, "3")]
    [InlineData(1.15, "1.15")]
    [InlineData(2.345, "2.34")]
    [InlineData(2.5, "2.5")]
    [InlineData(9.999, "9.99")]
    [InlineData(12.37, "12.3")]
    [InlineData(150.5, "150")]
    [InlineData(-2.7, "-2")]
    [InlineData(25_000, "25.00K")]
    public void Multiplier(double amount, string text) => Assert.Equal(text, FormattingUtilities.GetFormattedMultiplier(amount));

    /// <summary>
    /// A percentage too small for its decimals is raised to the smallest one that can be shown:
    /// 0.05 with one decimal reads 0.1. Others are cut, 2.37 to 2.3. Above hideOver the decimals go
    /// and the value is rounded up, 12.47 to 13.
    /// </summary>
    [Theory]
    [InlineData(0.3, 0, 10, "1")]
    [InlineData(0.05, 1, 10, "0.1")]
    [InlineData(0.29, 2, 10, "0.29")]
    [InlineData(2.37, 1, 10, "2.3")]
    [InlineData(12.47, 1, 10, "13")]
    public void Percentage(double percentage, int decimals, double hideOver, string text) =>
        Assert.Equal(text, FormattingUtilities.GetFormattedPercentage(percentage, decimals, hideOver));

    /// <summary>
    /// Most formats round up to the next full second first, so 59.5 seconds carries over to a full
    /// minute. The shortest one does not: it keeps the largest unit and cuts the rest, giving 59s.
    /// At 183,840 seconds the first three keep counting hours (51h), while the last two switch to
    /// days.
    /// </summary>
    [Theory]
    [InlineData(0, "0s", "0s", "0m0s", "0s", "0S")]
    [InlineData(42, "42s", "42s", "0m42s", "42s", "42S")]
    [InlineData(59.5, "1m0s", "01m 00s", "1m0s", "59s", "1M")]
    [InlineData(119.5, "2m0s", "02m 00s", "2m0s", "1m", "2M")]
    [InlineData(3599.2, "1h0m0s", "01h 00m 00s", "1h0m", "59m", "1H : 0M")]
    [InlineData(3725.2, "1h2m6s", "01h 02m 06s", "1h2m", "1h", "1H : 2M")]
    [InlineData(183_840, "51h4m0s", "51h 04m 00s", "51h4m", "2d", "2D : 3H : 4M")]
    public void Duration(double seconds, string friendly, string spaced, string medium, string shortest, string away)
    {
        var span = TimeSpan.FromSeconds(seconds);
        Assert.Equal(friendly, FormattingUtilities.GetFormattedFriendlyTime(span));
        Assert.Equal(spaced, FormattingUtilities.GetFormattedFriendlyTimeWithSpacesAndLeadingZeros(span));
        Assert.Equal(medium, FormattingUtilities.GetMediumFormattedFriendlyTime(span));
        Assert.Equal(shortest, FormattingUtilities.GetShortFormattedFriendlyTime(span));
        Assert.Equal(away, FormattingUtilities.GetFormattedAwayTime(span));
    }

    /// <summary>
    /// The time is taken as UTC and moved to the player's zone: 01:00 on 6 March is still the
    /// evening of the 5th in New York.
    /// </summary>
    [Theory]
    [InlineData("America/New_York", "5 Mar 2026")]
    [InlineData("Asia/Tokyo", "6 Mar 2026")]
    public void ADateIsThePlayersOwnDay(string zone, string day)
    {
        LiveIn(zone);
        Assert.Equal(day, FormattingUtilities.GetFormattedDate(new(2026, 3, 6, 1, 0, 0)));
    }

    [Fact]
    public void OtherTexts()
    {
        var span = new TimeSpan(2, 3, 4, 5, 6);
        Assert.Equal("02.03:04:05.006", FormattingUtilities.GetFormattedDigitalTime(span));
        // Two days and three hours are 2 * 24 + 3 = 51 hours in this format.
        Assert.Equal("51h4m", FormattingUtilities.GetShortFormattedFriendlyTimeWithMinutes(span));
        Assert.Equal("2d3h", FormattingUtilities.GetShortFormattedFriendlyTimeWithDaysAndHours(span));
        Assert.Equal("EUR 1,234.50", FormattingUtilities.GetFormattedCurrencyString(1234.5m, "EUR"));
        // A megabyte is 1,000,000 bytes here, and the result is rounded: 12.345678 becomes 12.35.
        Assert.Equal("12.35", FormattingUtilities.BytesToMegabytes(12_345_678));
    }
}
