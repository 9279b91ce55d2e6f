/*
 * Checks small rules of the start of the game: what a loading bar writes, which devices are good
 * enough, and how feature switches are read from the server. The bar tests build their objects
 * through `MakeBar`, while the device tests call static functions with values on both sides of a
 * limit. The feature tests read several replies into one `FeatureSettings`, so each reply builds
 * on what the earlier ones left.
 */
namespace Gildenrow.Tests.Boot;

public sealed class SmallRulesTests : GameTest
{
    /// <summary>
    /// Halves go to the even number: 12.5 becomes 12 and 37.5 becomes 38. Both fractions are exact
    /// in binary, so no float error decides the case. Values above one stop at 100%, and NaN reads
    /// as 0%.
    /// </summary>
    [Theory]
    [InlineData(0, "0%")]
    [InlineData(0.125f, "12%")]
    [InlineData(0.375f, "38%")]
    [InlineData(1.2f, "100%")]
    [InlineData(float.NaN, "0%")]
    public void A_bar_says_whole_percent(float fraction, string expected)
    {
        var (bar, percent, megabytes) = MakeBar();
        bar.SetProgressBar(fraction);
        Assert.Equal(expected, percent.text);
        bar.Initialize(0);
        Assert.False(megabytes.sceneObject.activeSelf);
        // The size was given as zero, so a full bar can't come from dividing by it.
        bar.SetFileProgressFull();
        Assert.Equal("100%", percent.text);
    }

    /// <summary>
    /// Megabytes are counted in millions of bytes, not in 1024 squared: 48,000,000 bytes read as
    /// 48.00.
    /// </summary>
    [Fact]
    public void A_bar_of_a_download_says_megabytes()
    {
        var (bar, percent, megabytes) = MakeBar();
        bar.Initialize(48_000_000);
        bar.SetFileProgress(12_000_000);
        Assert.Equal(("25%", "12.00/48.00 MB"), (percent.text, megabytes.text));
        Assert.True(megabytes.sceneObject.activeSelf);
    }

    static (LoadingBar bar, Text percent, Text megabytes) MakeBar()
    {
        var (percent, megabytes) = (new SceneObject("percent").Add<Text>(), new SceneObject("megabytes").Add<Text>());
        var filling = new SceneObject("filling").Add<ProgressBar>(made => Authored.With(made, ("progressBar", made.placement)));
        var bar = new SceneObject("bar").Add<LoadingBar>(made => Authored.With(made,
            ("_loadingImage", filling), ("_loadingPercentageText", percent), ("_fileProgressText", megabytes)));
        return (bar, percent, megabytes);
    }

    /// <summary>
    /// Only the version that follows the OpenGL name counts, not later numbers such as those of a
    /// driver. 2.0 is too old, 3 is enough, and no number at all is refused. Other interfaces
    /// aren't measured by it, so Vulkan 1.1 passes.
    /// </summary>
    [Theory]
    [InlineData("OpenGL ES 2.0 Somebody's GPU", false)]
    [InlineData("OpenGL ES 3.2 v1.r9", true)]
    [InlineData("OpenGL 4.6.0 Driver 12", true)]
    [InlineData("OpenGL 3", true)]
    [InlineData("OpenGL", false)]
    [InlineData("Vulkan 1.1", true)]
    public void Only_an_old_OpenGL_is_too_little(string device, bool isEnough) =>
        Assert.Equal(isEnough, MinimumSpecUtility.IsGraphicsDeviceSufficient(device));

    [Theory]
    [InlineData(979, false)]
    [InlineData(980, true)]
    public void The_system_may_keep_some_memory(int megabytes, bool isEnough) =>
        Assert.Equal(isEnough, MinimumSpecUtility.IsRamSufficient(megabytes));

    [Fact]
    public void The_server_switches_features_and_silence_leaves_them_as_they_are()
    {
        var features = new FeatureSettings();
        Assert.True(features.TryRead(JsonData.Parse("{}")));
        Assert.True(features.GetFeature(FeatureSettings.Feature.discountCallout));
        Assert.False(features.GetFeature(FeatureSettings.Feature.seasonPassEnabled));

        // Keys are matched with their case: the one with a capital N is passed over, and its
        // feature stays on. `loadingTimeout` isn't in the reply and keeps its 10 seconds.
        Assert.True(features.TryRead(JsonData.Parse("""
            {"seasonPassEnabled": true, "nonFriendLeaderboardShow": false, "NonFriendLeaderboardEnabled": false,
            "mainReturnAdSettings": {"multiplier": 3, "minimumTime": 60}}
            """)));
        Assert.True(features.GetFeature(FeatureSettings.Feature.seasonPassEnabled));
        Assert.False(features.GetFeature(FeatureSettings.Feature.NonFriendLeaderboardShow));
        Assert.True(features.GetFeature(FeatureSettings.Feature.NonFriendLeaderboardEnabled));
        Assert.Equal((3, 60f, 10f),
            (features.mainReturnAdSettings.multiplier, features.mainReturnAdSettings.minimumTime,
                features.mainReturnAdSettings.loadingTimeout));

        // A false result doesn't mean that nothing was read. The switch is still applied, and only
        // the settings of the wrong type keep their earlier values.
        Assert.False(features.TryRead(JsonData.Parse("""{"fanEnabled": false, "mainReturnAdSettings": "soon"}""")));
        Assert.False(features.GetFeature(FeatureSettings.Feature.fanEnabled));
        Assert.Equal(3, features.mainReturnAdSettings.multiplier);
    }

    [Theory]
    [InlineData(FeatureSettings.Feature.discountCallout, true, true)]
    [InlineData(FeatureSettings.Feature.seasonPassEnabled, true, false)]
    [InlineData(FeatureSettings.Feature.SubscriptionEnabled, false, null)]
    [InlineData((FeatureSettings.Feature)13, false, null)]
    public void Most_features_have_a_default(FeatureSettings.Feature feature, bool isKnown, bool? expected)
    {
        // Both starting values are tried, because a single one couldn't tell a value left alone
        // from the same value written. A null `expected` means that the given value must come
        // back.
        foreach (var given in (bool[])[true, false])
        {
            var value = given;
            Assert.Equal((isKnown, expected ?? given), (FeatureSettings.TryGetFeatureDefault(feature, ref value), value));
        }
    }
}
