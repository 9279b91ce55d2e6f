/*
 * Tests helpers around the device and diagnostics: the bands beside the safe area, the calls to
 * the native debug bridge, timed pieces of work and crash reports. Several of them keep static
 * state, so the tests put back what they replace, in a finally block where an assertion or
 * exception could come between. Time and frames advance only through the test clock and Step,
 * which makes exact figures possible.
 */
using System.Numerics;

namespace Gildenrow.Tests.Core;

public sealed class DeviceTests : GameTest
{
    /// <summary>
    /// The screen is 2000 high. A safe area from 80 with height 1820 ends at 1900 and leaves 100
    /// below, for which the bottom band is 70. With height 1920 it reaches the end and there is no
    /// band.
    /// </summary>
    [Theory]
    [InlineData(0, 2000, 0, 0, false)]
    [InlineData(80, 1920, 95, 0, true)]
    [InlineData(80, 1820, 95, 70, true)]
    public void Bands_beside_the_safe_area(float safeY, float safeHeight, float top, float bottom, bool hasNotch)
    {
        var device = new DeviceUtilities(new Vector2(1000, 2000), new Rectangle(0, safeY, 1000, safeHeight));
        Assert.Equal((top, bottom, hasNotch), (device.TopExtraSpace.height, device.BottomExtraSpace.height, device.DoesDeviceHasANotch));
    }

    [Fact]
    public void The_home_indicator_takes_less_than_the_safe_area_leaves()
    {
        // The platform flag is static and would change the bands in other tests if it stayed set.
        // With the same safe area, iOS gives 80 and 65 instead of 95 and 70.
        PlatformUtility.isiOS = true;
        try
        {
            var device = new DeviceUtilities(new Vector2(1000, 2000), new Rectangle(0, 80, 1000, 1820));
            Assert.Equal((80, 65), (device.TopExtraSpace.height, device.BottomExtraSpace.height));
        }
        finally
        {
            PlatformUtility.isiOS = false;
        }
    }

    [Fact]
    public void A_native_bridge_is_told_until_it_has_started()
    {
        var told = new List<bool>();
        AndroidNativeDebug.setDebugOutput = told.Add;
        _ = new Task(AndroidNativeDebug.ToggleDebug());
        // Sixty steps of one second are far more than needed: the list must stop at 16 calls, so
        // the routine has to end by itself.
        Step(1, 60);
        AndroidNativeDebug.setDebugOutput = _ => { };
        Assert.Equal(Enumerable.Repeat(false, 16), told);
    }

    [Fact]
    public void Pieces_of_work_are_timed()
    {
        clock.Advance(2);
        TimeLogger.Reset();
        TimeLogger.Start("load", source: this, subSource: "street");
        // The name is still running, so a second start is refused and must leave the first start
        // time untouched.
        Assert.Throws<TimeLogger.LogNameExistsException>(() => TimeLogger.Start("load"));
        var frame = FrameTime.frameCount;
        Step(0.5f, 3);
        TimeLogger.Stop("load");
        // Started at 2 and stopped three steps of 0.5 later at 3.5, which makes 1.5 seconds and 3
        // frames. Splitting at the first line break drops the line above the entry.
        Assert.Equal($"load,2,3.5,1.5,no,DeviceTests,street,{frame},{frame + 3},3\n", TimeLogger.GetData().Split('\n', 2)[1]);
    }

    [Fact]
    public void A_crash_report_tells_the_trail_and_the_launch()
    {
        BugSnagHelper.Initialize(new BugSnagSettings
        {
            IsEnabled = true,
            BreadcrumbEnabled = true,
            EnableLaunchInfo = true,
            MaximumBreadcrumbs = 2,
            MaxPersistedEvents = 2,
        });
        // A file that is not a report. Its name sorts before the reports, so a clean-up that
        // deleted the first files in the folder would hit it.
        var letter = System.IO.Directory.CreateDirectory(folder + "Reports").FullName + "/1 letter of the player's.txt";
        System.IO.File.WriteAllText(letter, "");
        try
        {
            foreach (var step in new[] { "one", "two", "three" })
                BugSnagHelper.LogBreadCrumb(step);
            clock.Advance(2.5);
            BugSnagHelper.Notify(new InvalidOperationException("no shop"));
            // Stops the launch time at 2.5 seconds, so the later report still shows 2.5 although
            // another 60 have passed.
            BugSnagHelper.MarkLaunchCompleted();
            clock.Advance(60);
            // With the exception above these make eleven errors, but only two reports may remain,
            // and the first of them is still the one from loading.
            for (var frame = 0; frame < 10; frame++)
                Log.Error("no street");
        }
        finally
        {
            // Default settings turn reporting off, so the next Notify must not add a file.
            BugSnagHelper.Initialize(new BugSnagSettings());
        }
        BugSnagHelper.Notify(new InvalidOperationException("not reported"));
        BugSnagHelper.reporter.Finish();
        // The pattern leaves the letter out, and ordering by name puts the report from loading
        // first.
        var reports = System.IO.Directory.GetFiles(folder + "Reports", "2026*").Order().Select(System.IO.File.ReadAllText).ToArray();
        Assert.Equal((2, true), (reports.Length, System.IO.File.Exists(letter)));
        Assert.Contains("status=loading launchSeconds=2.5", reports[0]);
        Assert.Contains("status=completed launchSeconds=2.5", reports[1]);
        // Only two breadcrumbs are kept, so the third step pushes out "one".
        Assert.DoesNotContain("one", reports[0].Split("LaunchInfo")[1]);
        Assert.Contains("three", reports[0]);
    }
}
