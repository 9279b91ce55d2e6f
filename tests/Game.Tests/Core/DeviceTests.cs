using System.Numerics;

namespace Gildenrow.Tests.Core;

public sealed class DeviceTests : GameTest
{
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
    public void A_crash_report_tells_the_trail_and_the_launch()
    {
        BugSnagHelper.Initialize(new BugSnagSettings
        {
            IsEnabled = true,
            BreadcrumbEnabled = true,
            EnableLaunchInfo = true,
            MaximumBreadcrumbs = 2
        });
        try
        {
            foreach (var step in new[] { "one", "two", "three" })
                BugSnagHelper.LogBreadCrumb(step);
            clock.Advance(2.5);
            BugSnagHelper.Notify(new InvalidOperationException("no shop"));
            BugSnagHelper.MarkLaunchCompleted();
            clock.Advance(60);
            for (var frame = 0; frame < 10; frame++)
                Debug.LogError("no street");
        }
        finally
        {
            BugSnagHelper.Initialize(new BugSnagSettings());
        }
        BugSnagHelper.Notify(new InvalidOperationException("not reported"));
        var reports = System.IO.Directory.GetFiles(folder + "Reports").Order().Select(System.IO.File.ReadAllText).ToArray();
        Assert.Equal(2, reports.Length);
        Assert.Contains("status=loading launchSeconds=2.5", reports[0]);
        Assert.Contains("status=completed launchSeconds=2.5", reports[1]);
        Assert.DoesNotContain("one", reports[0].Split("LaunchInfo")[1]);
        Assert.Contains("three", reports[0]);
    }
}
