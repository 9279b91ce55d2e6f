using System.IO;

namespace Gildenrow.Tests;

/// <summary>An empty stage, a clock that goes only when told, a folder of its own and an ear on the log.</summary>
public abstract class GameTest : IDisposable
{
    protected static readonly DateTime Start = new(2026, 3, 2, 8, 0, 0, DateTimeKind.Utc);

    static readonly string? OwnZone = Environment.GetEnvironmentVariable("TZ");

    protected readonly ManualClock clock = new(Start);
    protected readonly List<string> errors = [];
    protected readonly string folder = Directory.CreateTempSubdirectory("gildenrow-").FullName + "/";

    protected GameTest()
    {
        MainThread.Claim();
        AuthoredTypes.Include(typeof(DataManager).Assembly);
        TaskManager.Reset();
        Stage.Clear();
        ThreadUtility.SetUp();
        // What made it tick ended with the stage of the test before.
        TimeService.ResetInstance();
        // So did its player.
        BaseGameController.ResetInstance();
        Chance.Seed(1);
        Clock.current = clock;
        Machine.dataFolder = folder;
        Machine.hasFocus = Machine.asksForNotices = Machine.isProduction = true;
        Log.onMessage += Listen;
        StartReportingAfresh();
    }

    /// <summary>What a new process would find of the log's policy, the analytics and their stand-ins.</summary>
    protected static void StartReportingAfresh()
    {
        (Log.isEnabled, Log.leastLevel) = (true, LogLevel.Info);
        BugSnagHelper.Initialize(new BugSnagSettings());
        BugSnagHelper.reporter = new LocalCrashReporter();
        (Vantry.Instance.deferSendingEvents, Vantry.Instance.sessionStartTime) = (false, Vantry.NO_SESSION);
        FirebaseAnalyticsLogger.ForgetUserStats();
        FirebaseAnalytics.platform = new LocalEventForwarding();
        CrashlyticsService.platform = new LocalCrashStatistics();
        RemoteConfigService.platform = new LocalRemoteConfig();
        SwrveService.platform = new LocalEngagement();
        (SingularService.platform, SingularService.pushTokens) = (new LocalAttribution(), new LocalPushTokens());
        MemoryWatcherService.platform = new LocalSystemMemory { readMachine = static () => (4000, 8000) };
    }

    public virtual void Dispose()
    {
        Vantry.Instance.Cleanup();
        BugSnagHelper.Initialize(new BugSnagSettings());
        Log.onMessage -= Listen;
        Stage.Clear();
        LiveIn(null);
        DeleteFolder();
        GC.SuppressFinalize(this);
    }

    // A worker may still be writing the last save.
    void DeleteFolder()
    {
        for (var attempt = 0; Directory.Exists(folder); attempt++)
        {
            try
            {
                Directory.Delete(folder, recursive: true);
            }
            catch (IOException) when (attempt < 50)
            {
                System.Threading.Thread.Sleep(20);
            }
        }
    }

    protected void Step(float seconds = 0.1f, int frames = 1)
    {
        for (var frame = 0; frame < frames; frame++)
        {
            clock.Advance(seconds);
            Stage.Step(seconds);
        }
    }

    /// <summary>Frames on a standing clock, for what waits on the world outside.</summary>
    protected static void StepUntil(Func<bool> condition)
    {
        for (var frame = 0; frame < 2000 && !condition(); frame++)
        {
            Stage.Step(0);
            System.Threading.Thread.Sleep(1);
        }
        Assert.True(condition());
    }

    /// <summary>Until the test ends. Null for the time zone in which the tests were started.</summary>
    protected static void LiveIn(string? zone)
    {
        Environment.SetEnvironmentVariable("TZ", zone ?? OwnZone);
        TimeZoneInfo.ClearCachedData();
    }

    void Listen(LogLevel level, string text, Exception? exception)
    {
        if (level >= LogLevel.Error)
            errors.Add(text);
    }
}
