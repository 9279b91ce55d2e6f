/*
 * Checks how settings take remote JSON, how the logging settings gate the log and the crash
 * reporter, how free memory is graded, and what a failed fetch leads to. The first tests hand JSON
 * straight to a settings object through OverwriteSettings or Overwrite and read the fields back.
 * The last two run the services in a scene: the platform is prepared first, then the components
 * are initialized, then frames are stepped. Log, LoggingService, BugSnagHelper and the platform
 * members are static, so a test sets what it needs before it acts.
 */
using System.IO;

namespace Gildenrow.Tests.Analytics;

public sealed class RemoteSettingsTests : GameTest
{
    [Theory]
    [InlineData("""{"isEnabled": true, "_logLevel": "loud"}""")]
    [InlineData("""{"isEnabled": true, "_bugSnagSettings": {"_isEnabled": true, "_maximumBreadcrumbs": 1.5}}""")]
    [InlineData("""{"isEnabled": true, "_excludedDevices": null}""")]
    [InlineData("""{"isEnabled": true, """)]
    [InlineData("[]")]
    public void A_malformed_value_changes_no_field(string json)
    {
        // The whole object is compared as JSON, so a half-applied value would show. In the first
        // case isEnabled is valid and stands before the bad _logLevel, yet it must not be kept
        // either. Exactly one error is logged, and the settings don't count as updated.
        var settings = new LoggingSettings();
        var before = settings.SettingsJson();
        settings.OverwriteSettings(json);
        Assert.Equal((before, false), (settings.SettingsJson(), settings.SettingsUpdatedByFirebase));
        Assert.StartsWith("#RemoteConfig# Error overwriting settings - ", Assert.Single(errors));
    }

    [Fact]
    public void A_value_replaces_what_it_names_and_nothing_else()
    {
        var ad = new FloatingAdSettings { name = "asset", hideDuration = 2, rewardSettings = { soft = { weight = 20, adMultiplier = 3 } } };
        // The value is merged at every depth: weight goes from 20 to 5 while adMultiplier beside
        // it stays 3, and hideDuration keeps 2. The asset's own name is not replaced, and an
        // unknown key is passed over without spoiling the rest.
        ad.OverwriteSettings("""{"name": "other", "unknown": 1, "isEnabled": true, "rewardSettings": {"soft": {"weight": 5}}}""");
        var soft = ad.RewardSettings.soft;
        Assert.Equal(("asset", true, 2, 5, 3), (ad.name, ad.IsEnabled, ad.HideDuration, soft.weight, soft.adMultiplier));

        var slots = new PromoSlotSettings();
        // Numbers below the range are accepted but read back at its lower end: a count of 0 reads
        // as 1, a duration of -1 as 0.
        slots.OverwriteSettings("""{"_promoSlotCount": 0, "_promoSlotMoveAnimationDuration": -1}""");
        Assert.Equal((1, 0), (slots.PromoSlotCount, slots.PromoSlotMoveAnimationDuration));
    }

    /// <summary>
    /// In production isEnabled opens the log and _logLevel sets how much passes: 3 lets everything
    /// through, 2 starts at warnings, 0 at errors, and 4 leaves exceptions only. Outside production
    /// everything is heard whatever the level, unless _ignoreEnvironment makes isEnabled count
    /// there too. The last column is the level handed on to the engagement service; it has no step
    /// for exceptions only, so 4 gives Error like 0.
    /// </summary>
    [Theory]
    [InlineData(true, """ "isEnabled": true, "_logLevel": 3 """, "info warning error exception", SwrveLogLevel.Verbose)]
    [InlineData(true, """ "isEnabled": true, "_logLevel": 2 """, "warning error exception", SwrveLogLevel.Warning)]
    [InlineData(true, """ "isEnabled": true, "_logLevel": 0 """, "error exception", SwrveLogLevel.Error)]
    [InlineData(true, """ "isEnabled": true, "_logLevel": 4 """, "exception", SwrveLogLevel.Error)]
    [InlineData(true, """ "_logLevel": 3 """, "", SwrveLogLevel.Disabled)]
    [InlineData(false, """ "_logLevel": 0 """, "info warning error exception", SwrveLogLevel.Verbose)]
    [InlineData(false, """ "_ignoreEnvironment": true """, "", SwrveLogLevel.Disabled)]
    public void The_log_obeys_the_policy(bool isProduction, string fields, string expected, SwrveLogLevel engagement)
    {
        var settings = new LoggingSettings();
        settings.Overwrite("{" + fields + "}");
        LoggingService.SetupLogging(settings, isProduction);
        var heard = new List<string>();
        void Hear(LogLevel level, string text, Exception? exception) => heard.Add(text);
        // The event is static, so the handler is taken off again before the assertion, which may
        // throw.
        Log.onMessage += Hear;
        Log.Info("info");
        Log.Warning("warning");
        Log.Error("error");
        Log.Exception(new InvalidOperationException("exception"));
        Log.onMessage -= Hear;
        Assert.Equal((expected, engagement), (string.Join(' ', heard), SwrveService.platform.logLevel));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void An_excluded_device_has_no_log_and_no_reporter(bool isExact)
    {
        // Device models are matched by exact case: the upper-cased model excludes nothing, so the
        // log is on and a report folder appears. The reporter is finished before the folder is
        // looked for, since the test needs its outcome on disk.
        var settings = new LoggingSettings { isEnabled = true };
        var model = isExact ? Machine.deviceModel : Machine.deviceModel.ToUpperInvariant();
        settings.Overwrite($$"""{"_bugSnagSettings": {"_isEnabled": true}, "_excludedDevices": ["{{model}}"]}""");
        LoggingService.SetupLogging(settings, isProduction: true);
        BugSnagHelper.Notify(new InvalidOperationException());
        BugSnagHelper.reporter.Finish();
        Assert.Equal((!isExact, !isExact), (Log.isEnabled, Directory.Exists(folder + "Reports")));
    }

    /// <summary>Has the values at hand.</summary>
    sealed class KnownValues(string json) : IRemoteConfig
    {
        public DateTime lastFetchTime => default;
        public void SetDefaults(IReadOnlyDictionary<string, string> defaults) { }
        public System.Threading.Tasks.Task FetchAsync(TimeSpan cacheLifetime) => System.Threading.Tasks.Task.CompletedTask;
        public System.Threading.Tasks.Task ActivateAsync() => System.Threading.Tasks.Task.CompletedTask;
        /// <summary>
        /// Gives the same JSON for whatever parameter is asked and marks it as remote. With the
        /// tasks above already completed, a fetch has nothing to wait for.
        /// </summary>
        public (string text, bool isRemote)? GetValue(string parameterName) => (json, true);
    }

    [Theory]
    [InlineData(false, "NoRisk LowRisk MediumRisk HighRisk HighRisk", 100)]
    [InlineData(true, "NoRisk NoRisk NoRisk NoRisk HighRisk", 0)]
    public void The_free_memory_is_graded_once_a_minute(bool isNative, string expected, long total)
    {
        // The first reading is 71, and the handler below supplies the next one after each grading.
        // By machine figures 71 is no risk, 70 low, 50 medium, 20 and 2 high. With the native
        // level only 2 is a risk, and the total is 0.
        var free = new Queue<long>([70, 50, 20, 2]);
        var now = 71L;
        MemoryWatcherService.platform = new LocalSystemMemory { readMachine = () => (now, 100) };
        var native = isNative ? "true" : "false";
        RemoteConfigService.platform = new KnownValues($$"""{"isEnabled": true, "UseNativeMemoryTrimLevel": {{native}} }""");
        var services = new SceneObject("Services");
        var (remote, watcher) = (services.Add<RemoteConfigService>(), services.Add<MemoryWatcherService>());
        remote.FindSettings<MemoryWatcherSettings>();
        remote.FindSettings<FloatingAdSettings>("FloatingAd_Event");
        Assert.Single(remote.settingsList);
        var levels = new List<MemoryRiskLevel>();
        // Raised for each grading, even when the level stays the same, which is why HighRisk can
        // follow HighRisk in the expected text.
        watcher.MemoryRiskLevelChanged += level =>
        {
            levels.Add(level);
            free.TryDequeue(out now);
        };
        remote.Initialize();
        watcher.Initialize();
        Assert.Equal(MemoryRiskLevel.NotInitialized, watcher.GetMemoryRisk());

        // Gradings at 0, 60, 120, 180 and 240 seconds fit into 270, which makes the five expected
        // levels. A sixth would read 0, because a failed TryDequeue clears the variable.
        Step(1, 270);
        Assert.Equal((expected, total, true), (string.Join(' ', levels), watcher.GetTotalMemory(), watcher.IsLowMemory()));
    }

    [Theory]
    [InlineData(LateAnswer.Outcome.Fails, "#RemoteConfig# Fetch Data encountered an error.")]
    [InlineData(LateAnswer.Outcome.Cancels, "#RemoteConfig# Fetch Data was canceled.")]
    public void After_a_failed_fetch_nobody_is_told(LateAnswer.Outcome outcome, string error)
    {
        ((LocalRemoteConfig)RemoteConfigService.platform).answer.outcome = outcome;
        // The outcome is set on the platform before Initialize, which starts the fetch. The
        // handler writes into the error list, so a wrongly raised event makes a second entry and
        // Assert.Single fails.
        var remote = new SceneObject("Services").Add<RemoteConfigService>();
        remote.RemoteConfigFetched += () => errors.Add("fetched");
        remote.Initialize();
        Step(frames: 10);
        Assert.StartsWith(error, Assert.Single(errors));
    }
}
