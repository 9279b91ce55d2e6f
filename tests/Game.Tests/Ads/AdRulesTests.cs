/*
 * Checks the rules around advertisements: which devices are shut out, in what order films are
 * dealt, how the timer's window is read and how the video facade passes through its states. The
 * first three use plain objects, while the facade needs stepped time and is judged by the errors
 * logged and the events heard.
 */
namespace Gildenrow.Tests.Ads;

public sealed class AdRulesTests : GameTest
{
    [Theory]
    [InlineData("Good", "Android OS 12", 4000, false)]
    [InlineData("Brick", "Android OS 12", 4000, true)]
    [InlineData("Good", "Android OS 12", 999, true)]
    [InlineData("Good", "Android OS 7", 4000, true)]
    [InlineData("Good", "Android OS 9", 1500, true)]
    [InlineData("Good", "Android OS 10", 1500, false)]
    [InlineData("Good", "Unknown", 1999, true)]
    [InlineData("Good", "An odd system", 2000, false)]
    public void The_gate_judges_by_model_memory_and_version(string model, string system, long memory, bool isBlocked)
    {
        // Falling below either minimum blocks, as does a listed model. Between minimum and
        // expected memory the version decides: with 1500, version 9 is blocked and 10 passes. A
        // system without a readable version passes only from 2000 upwards.
        var gate = new AdMediationDeviceSettings
        {
            IsEnabled = true,
            DisabledDevices = ["Brick"],
            MinDeviceMemory = 1000,
            MinDeviceVersion = "8.0",
            ExpectedDeviceMemory = 2000,
            ExpectedDeviceVersion = "10.0",
        };
        Assert.Equal(isBlocked, AdDeviceGate.IsBlocked(gate, model, system, memory));
        gate.IsEnabled = false;
        Assert.False(AdDeviceGate.IsBlocked(gate, model, system, memory) || AdDeviceGate.IsBlocked(null, model, system, memory));
    }

    [Fact]
    public void Every_film_comes_before_any_comes_again_and_none_twice_running()
    {
        var (shuffle, films) = (new FilmShuffle(), new Film[] { new(), new(), new() });
        var dealt = Enumerable.Range(0, 60).Select(_ => shuffle.Next(films)).ToArray();
        Assert.All(dealt.Chunk(3), round => Assert.Equal(3, round.Distinct().Count()));
        // Comparing neighbours across the whole row also covers the seams, where the last film of
        // one round could open the next.
        Assert.All(dealt.Zip(dealt.Skip(1)), pair => Assert.NotSame(pair.First, pair.Second));
    }

    [Fact]
    public void A_reply_without_a_date_keeps_the_last_one_and_a_null_fails()
    {
        var parser = new AdTimerParser();
        AdTimerData Read(string window) => parser.Read(JsonData.Parse($$"""{"eventUrls": {{window}} }"""));

        Assert.Equal(new(default, Start, true), Read("""{"alternateAdTimerEnd": "02/03/2026 08:00:00"}"""));
        // The parser remembers the end from the reply before. Dates are read day first, so this
        // start lies one day before the end, not a month.
        Assert.Equal(new(Start.AddDays(-1), Start, true), Read("""{"alternateAdTimerStart": "01/03/2026 08:00:00"}"""));
        Assert.All(new[] { "{}", "null", """{"alternateAdTimerEnd": null}""" }, window => Assert.False(Read(window).success));
        Assert.Empty(errors);
    }

    [Fact]
    public void The_facade_plays_one_video_at_a_time_with_its_first_provider()
    {
        var (ads, heard) = (new VideoAds(), new List<string>());
        ads.OnVideoAdReady += () => heard.Add("ready");
        ads.OnVideoAdExit += status => heard.Add(status.ToString());
        ads.PlayAdvertisement();
        ads.Setup(new ZoneAdsProvider("quay"));
        ads.Setup(new DefaultAdsProvider());
        ads.PlayAdvertisement();
        Assert.Equal(["provider is null.", "a provider is already set.", "provider has no video ad ready to play."],
            errors.Select(error => error.Split(": ")[1]));

        // After 2.1 s the video is ready. The second call comes 2 s into playback and must not
        // bring a second completion.
        Step(0.1f, 21);
        ads.PlayAdvertisement();
        Step(0.1f, 20);
        ads.PlayAdvertisement();
        Step(0.1f, 60);
        Assert.Equal(["ready", "FULL_PLAYBACK_COMPLETION"], heard);
        Assert.Equal("<defaultProvider> (<defaultAppId>)", ads.ProviderInfo);
    }
}
