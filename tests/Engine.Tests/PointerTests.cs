/*
 * Checks how presses, moves and releases become clicks on buttons or motion of a list. Button and
 * List build the scene under the shared _root, and each button writes its name into _pressed when
 * clicked, so the order and number of clicks can be compared. Tap presses and releases at one
 * point and then steps .1 s, while the drag tests call Pointer themselves and choose where frames
 * fall between the calls. Time matters throughout, because a tap soon after another one, or on a
 * moving list, may be refused.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using Gildenrow.Engine;
using Xunit;

namespace Gildenrow.Tests;

public sealed class PointerTests : StageTest
{
    readonly SceneObject _root;
    readonly List<string> _pressed = [];

    /// <summary>
    /// The base constructor has cleared the stage before this runs; a root made any earlier would
    /// be lost with it.
    /// </summary>
    public PointerTests() => _root = Screen.CreateRoot("root");

    // Placed from the canvas's lower left, like the points of a finger.
    SceneObject Button(string name, float x, float y, SceneObject? parent = null)
    {
        var made = new SceneObject(name, parent ?? _root);
        made.placement.anchorMin = made.placement.anchorMax = Vector2.Zero;
        made.placement.position = new Vector2(x, y);
        // Both anchors are one point, so this is the whole size: a button at 200 reaches from 150
        // to 250 on each axis.
        made.placement.sizeDelta = new Vector2(100);
        made.Add<Box>();
        made.Add<Button>().onClick.Add(() => _pressed.Add(name));
        return made;
    }

    [Fact]
    public void The_uppermost_gets_the_tap_and_what_it_covers_gets_nothing()
    {
        Button("below", 200, 200);
        var above = Button("above", 250, 250);
        // The point 240 lies in both squares, 150 to 250 and 200 to 300, so only the order of the
        // siblings decides.
        Tap(240, 240);
        Assert.Equal(["above"], _pressed);

        above.Get<Box>()!.takesTaps = false;
        // Enough time must pass here, or the tap could be refused as the second half of a double
        // click.
        Stage.Step(.5f);
        Tap(240, 240);
        Assert.Equal(["above", "below"], _pressed);
    }

    [Fact]
    public void A_double_click_presses_nothing_that_the_first_one_opened()
    {
        // The new button reaches from 160 to 260 and so covers the point of the next two taps,
        // which come .1 and .2 s after the first.
        Button("open", 200, 200).Get<Button>()!.onClick.Add(() => Button("buy", 210, 210));
        Tap(200, 200);
        Tap(201, 200);
        Tap(200, 201);
        Assert.Equal(["open"], _pressed);
        Stage.Step(.5f);
        Tap(200, 200);
        Assert.Equal(["open", "buy"], _pressed);
    }

    [Fact]
    public void A_finger_that_taps_fast_soon_presses_what_took_the_place_of_a_button()
    {
        var goOn = Button("go-on", 200, 200);
        goOn.Get<Button>()!.onClick.Add(() =>
        {
            goOn.SetActive(false);
            Button("boss", 200, 200);
        });
        for (var tap = 0; tap < 5; tap++)
        {
            Tap(200, 200);
            Stage.Step(.05f);
        }
        // The taps come .15 s apart. The second falls too soon after the button was replaced and
        // is lost, the third at .3 s already counts, so five taps give four presses.
        Assert.Equal(["go-on", "boss", "boss", "boss"], _pressed);
    }

    [Fact]
    public void A_surface_with_a_higher_order_covers_later_siblings()
    {
        var raised = new SceneObject("raised", _root);
        raised.placement.Stretch();
        // Without its own order the raised surface would lose to the later sibling, which is
        // otherwise the one on top.
        raised.Add<Canvas>(static canvas => (canvas.overrideOrder, canvas.order) = (true, 5));
        Button("raised", 200, 200, raised);
        Button("later", 200, 200);
        Tap(200, 200);
        Assert.Equal(["raised"], _pressed);
    }

    [Theory]
    [InlineData(false, true)]
    [InlineData(true, false)]
    public void A_group_refuses_taps_or_only_presses(bool interactable, bool takesTaps)
    {
        Button("under", 200, 200);
        var group = new SceneObject("group", _root);
        group.placement.Stretch();
        group.Add<OpacityGroup>(it => (it.interactable, it.takesTaps) = (interactable, takesTaps));
        Button("grouped", 200, 200, group);
        // The grouped button stays silent in both cases. What differs is whether the tap ends at
        // the group or goes through to the button under it.
        Tap(200, 200);
        // One that takes taps without reacting still covers what lies under it.
        Assert.Equal(takesTaps ? [] : ["under"], _pressed);
    }

    [Theory]
    [InlineData(1, 0, true)]
    [InlineData(16, 0, true)] // a mouse that tells of its way a thousand times a second
    [InlineData(1, .3f, false)]
    [InlineData(16, .3f, false)]
    public void A_drag_throws_the_content_unless_it_comes_to_rest_first(int movesInAFrame, float rest, bool isThrown)
    {
        var (_, scroll) = List();
        scroll.movement = ScrollMovement.Clamped;
        Pointer.Press(new Vector2(500, 500));
        // The finger goes 20 units down in each of six frames, 120 in a tenth of a second, whether
        // told in 6 steps or in 96. The speed must come out alike, although 16 moves share one
        // frame's time.
        for (var move = 1; move <= 6 * movesInAFrame; move++)
        {
            // No hand moves quite straight.
            Pointer.Move(new Vector2(500 + 2f * move / movesInAFrame, 500 - 20f * move / movesInAFrame));
            if (move % movesInAFrame == 0)
                Stage.Step(1 / 60f);
        }
        Stage.StepUntil(static () => false, rest);
        var released = scroll.verticalPosition;
        Pointer.Release(new Vector2(500, 380));
        Stage.StepUntil(static () => false, 3);
        // The content can travel 600 units, so a throw has to carry it more than 180 units beyond
        // the point of release.
        Assert.Equal(isThrown, scroll.verticalPosition > released + .3f);
        Assert.True(isThrown || scroll.verticalPosition < released + .001f);
    }

    [Fact]
    public void A_list_that_still_swings_is_caught_by_its_buttons_too()
    {
        var (content, scroll) = List();
        Button("shop", 200, 200, content);
        scroll.velocity = new Vector2(0, 1500);
        Stage.Step(.02f);
        Pointer.Press(new Vector2(500, 500));
        var caught = scroll.verticalPosition;
        Assert.True(caught > 0);
        Stage.StepUntil(static () => false, .5f);
        Pointer.Release(new Vector2(500, 500));
        // The press that stops the swing holds the list exactly where it was caught, and its
        // release must not count as a click on the button beneath.
        Assert.Equal((caught, 0), (scroll.verticalPosition, _pressed.Count));
        Tap(500, 500);
        Assert.Equal(["shop"], _pressed);

        // Thrown against its end it is soon back, and stands still.
        foreach (var movement in Enum.GetValues<ScrollMovement>())
        {
            (scroll.movement, scroll.velocity) = (movement, new Vector2(0, -9000));
            Stage.StepUntil(static () => false, .3f);
            Tap(500, 500);
        }
        // One press from before and one for each value of ScrollMovement; a further value would
        // need a further entry here.
        Assert.Equal(["shop", "shop", "shop"], _pressed);

        // Anybody can aim at a button that only drifts by.
        scroll.velocity = new Vector2(0, 500);
        // At 500 units a second the tap still reaches the button, whereas the press at 1500 above
        // only caught the list.
        Tap(500, 500);
        Assert.Equal(4, _pressed.Count);
    }

    [Fact]
    public void A_list_takes_each_of_several_quick_pulls()
    {
        var (content, scroll) = List();
        Button("shop", 200, 200, content);
        Button("next", 200, 300, content);
        for (var pull = 1; pull <= 2; pull++)
        {
            Pointer.Press(new Vector2(500, 500));
            Pointer.Move(new Vector2(500, 400));
            // Asked without a frame in between: the move alone must make the list take hold, also
            // on the second pull, when other content has come under the finger.
            Assert.True(scroll.isTouched);
            Pointer.Release(new Vector2(500, 400));
            Stage.Step(.1f);
        }
    }

    [Fact]
    public void A_press_whose_end_is_never_told_is_let_go()
    {
        var (content, scroll) = List();
        Button("shop", 200, 200, content);
        Pointer.Press(new Vector2(500, 500));
        Pointer.LetGo();
        Pointer.Press(new Vector2(500, 500));
        Pointer.Move(new Vector2(500, 450));
        Pointer.LetGo();
        Stage.StepUntil(static () => false, 2);
        var left = scroll.verticalPosition;
        // After LetGo no finger is down, so this move must neither drag the list nor finish a
        // click.
        Pointer.Move(new Vector2(500, 300));
        Assert.Equal((left, 0), (scroll.verticalPosition, _pressed.Count));
    }

    (SceneObject content, ScrollView scroll) List()
    {
        // The window covers 300 to 700 on both axes and the content starts at its lower edge. A
        // button at (200, 200) in the content therefore appears at (500, 500), where the tests
        // press, as long as verticalPosition is 0.
        var window = new SceneObject("window", _root);
        window.placement.anchorMin = window.placement.anchorMax = Vector2.Zero;
        window.placement.position = new Vector2(500, 500);
        window.placement.sizeDelta = new Vector2(400, 400);
        window.Add<Box>();
        var content = new SceneObject("content", window);
        content.placement.anchorMin = content.placement.anchorMax = content.placement.pivot = new Vector2(.5f, 0);
        content.placement.sizeDelta = new Vector2(400, 1000);
        return (content, window.Add<ScrollView>(view => view.content = content.placement));
    }

    [Fact]
    public void A_drag_scrolls_instead_of_pressing_and_ends_inside_the_content()
    {
        var (content, scroll) = List();
        Button("shop", 200, 200, content);

        Pointer.Press(new Vector2(500, 500));
        for (var y = 500; y >= 200; y -= 50)
        {
            Pointer.Move(new Vector2(500, y));
            Stage.Step(.03f);
        }
        Pointer.Release(new Vector2(500, 200));
        Assert.Empty(_pressed);
        // The finger travels 300 of the 600 units, which would be .5; the lower limit leaves room
        // for the way that goes by before a press becomes a drag.
        Assert.True(scroll.verticalPosition > .4f, $"{scroll.verticalPosition}");

        Stage.StepUntil(static () => false, 3);
        Assert.InRange(scroll.verticalPosition, 0, 1);
        scroll.verticalPosition = 0;
        Tap(500, 500);
        Assert.Equal(["shop"], _pressed);
    }
}
