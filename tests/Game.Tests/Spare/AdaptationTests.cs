/*
 * Checks components that fit a scene to the screen, the device and the platform. Each test builds
 * a small scene from markup, lets frames pass or calls a component directly, and compares several
 * results at once as a tuple. The device name, screen size and drag threshold are static, so they
 * are saved when the test object is made and restored in Dispose; otherwise later tests would run
 * with changed values.
 */
using System.Numerics;

namespace Gildenrow.Tests;

public sealed class AdaptationTests : GameTest
{
    readonly string _deviceName = Machine.deviceName;
    readonly Vector2 _screenSize = Machine.screenSize;
    readonly float _dragThreshold = Pointer.dragThreshold;

    public override void Dispose()
    {
        (Machine.deviceName, Machine.screenSize, Pointer.dragThreshold) = (_deviceName, _screenSize, _dragThreshold);
        base.Dispose();
    }

    static SceneObject Make(string text) => Stage.Create(new Template("sample", text));

    /// <summary>
    /// The same scene runs on both devices. Where the device doesn't turn, the sizes keep the 10
    /// from the markup and the anchor stays at 0.5, so the second row proves that the setters leave
    /// it alone.
    /// </summary>
    [Theory]
    [InlineData("Chromebook", true)]
    [InlineData("kitchen", false)]
    public void OnlyALaptopThatTurnsGetsTheWholeScreenOnceAndItsSides(string device, bool turns)
    {
        Machine.deviceName = device;
        // Clears the stored mark, so that an earlier run can't decide whether full screen is asked
        // for.
        Preferences.Delete("FullScreenSet");
        var asked = 0;
        void Count() => asked++;
        Machine.onFullScreenAsked += Count;
        // Two managers start and the first is also reset, yet the request may be counted only
        // once.
        new SceneObject("first start").Add<ScreenSizeManager>().Reset();
        new SceneObject("second start").Add<ScreenSizeManager>();
        // The event is static and would keep the handler after the test.
        Machine.onFullScreenAsked -= Count;
        var root = Make("""
            <object id="canvas" size="2000 1000">
              <BackgroundToggleUI _backgroundLeft="left"/>
              <object id="map" size="-1500 0"/>
              <object id="left" size="10 10"><WidthSetter _canvas="canvas" _referenceRect="map"/></object>
              <object id="middle"><AnchorSetter _canvas="canvas" _referenceRect="map"/></object>
              <object id="scaled" size="10 10"><CanvasScalerSetter/></object>
            </object>
            """);
        // Components aren't children, so the index skips BackgroundToggleUI: map is 0, left 1,
        // middle 2 and scaled 3.
        var left = root.children[1];
        Assert.False(left.activeSelf);

        // The new height, 1920, is what the scaled object must take on a device that turns. The
        // frames after it give the components time to notice the change.
        Screen.Resize(new Vector2(3000, 1920));
        Step(frames: 2);

        Assert.Equal((turns ? 1 : 0, turns), (asked, left.activeSelf));
        Assert.Equal(turns ? (-250, 0.25f, 1920) : (10, 0.5f, 10),
            (left.placement.sizeDelta.X, root.children[2].placement.anchorMin.X, root.children[3].placement.size.Y));
    }

    [Fact]
    public void ThingsAdaptToShapeDensityAndSystem()
    {
        // Each position entry is a ratio followed by a point, and 9:16 wins with 30, 40. The entry
        // 9:0 has no height and must not upset the choice. The activators show both outcomes: desk
        // is switched off on a desktop system, while the image listed for Android stays enabled.
        var root = Make("""
            <object id="root">
              <AspectRatioPosition _aspectRatioPositions="9:0:1:1 3:4:2:2 9:16:30:40"/>
              <AdaptiveEventSystemDragThreshold/>
              <PlatformDependentObjectActivator _action="Deactivate" _platforms="Windows macOS Linux" _objects="desk"/>
              <PlatformDependentScriptActivator _action="Deactivate" _platforms="Android" _scripts="phone/Image"/>
              <object id="desk"/>
              <object id="phone"><Image/></object>
              <object id="shared" size="90 90"><CanvasScaleOffsetter _refRatio="3 4"/></object>
              <object id="column" size="10 10"><MaxWidthSetter maxWidth="700"/></object>
            </object>
            """);
        Step();
        root.Get<AdaptiveEventSystemDragThreshold>()!.UpdatePixelDrag(441);

        Assert.Equal((new Vector2(30, 40), 35f), (root.placement.position, Pointer.dragThreshold));
        Assert.Equal((false, true), (root.children[0].activeSelf, root.children[1].Get<Image>()!.enabled));
        // The height grows from 90 to 120, a factor of four thirds that floats can't hold exactly,
        // hence the rounding. The width rises from 10 to 700, so maxWidth doesn't merely cap the
        // old width.
        Assert.Equal((120f, 700f), (MathF.Round(root.children[2].placement.sizeDelta.Y), root.children[3].placement.sizeDelta.X));
    }

    [Fact]
    public void ANotchPushesTheUpperEdgeDownAndSwitchesWhatIsListed()
    {
        // The lists name their targets by path: part/Image is a component to disable, and
        // part/CustomScroller/Lock ends in a method to call, seen afterwards in isLocked.
        var root = Make("""
            <object id="root" fill="0 0 0 0">
              <DeviceModelTransform _device="None" _top="Additive 10 top" _disableComponents="part/Image"
                _methods="part/CustomScroller/Lock"/>
              <object id="part"><Image/><CustomScroller _contentContainer="content"/></object>
              <object id="content"/>
            </object>
            """);
        // The safe area is handed in directly, so no real device is needed. It leaves out 85 of
        // the 1920 units of height.
        root.Get<DeviceModelTransform>()!.ApplyAllTransforms(new DeviceUtilities(Screen.size, new Rectangle(0, 85, 1080, 1835)));

        Assert.Equal((-110f, false, true),
            (root.placement.offsetMax.Y, root.GetInChildren<Image>(true)!.enabled, root.GetInChildren<CustomScroller>()!.isLocked));
    }
}
