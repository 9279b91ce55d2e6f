/*
 * Checks what a mouse adds to a finger: the shape the pointer takes over a spot, and where the
 * turns of the wheel go. Each test builds a scene with Place, runs a frame of zero seconds and
 * then calls the static Pointer directly. Place sets no anchors or position, so what it makes lies
 * around the middle of the screen, and later siblings cover earlier ones. Results are read from
 * the returned shape or from the lists after some stepped time.
 */
using System.Numerics;
using Gildenrow.Engine;
using Xunit;

namespace Gildenrow.Tests;

public sealed class MouseTests : StageTest
{
    static readonly Vector2 Middle = new(540, 960);

    static SceneObject Place(string name, SceneObject parent, float size)
    {
        var made = new SceneObject(name, parent);
        made.placement.sizeDelta = new Vector2(size);
        return made;
    }

    [Fact]
    public void The_pointer_tells_what_a_click_would_do()
    {
        var root = Screen.CreateRoot("root");
        var face = Place("button", root, 200);
        face.Add<Box>();
        var button = face.Add<Button>();
        Stage.Step(0);
        Assert.Equal((PointerShape.Hand, PointerShape.Arrow), (Pointer.ShapeAt(Middle), Pointer.ShapeAt(Vector2.Zero)));

        // No frame runs before the next question, so the shape has to follow the button's present
        // state, not one remembered from the last frame.
        button.interactable = false;
        Assert.Equal(PointerShape.Arrow, Pointer.ShapeAt(Middle));

        var field = Place("field", root, 200);
        field.Add<Box>();
        field.Add<InputField>();
        Stage.Step(0);
        Assert.Equal(PointerShape.Text, Pointer.ShapeAt(Middle));

        var lever = Place("lever", root, 200);
        lever.Add<Box>();
        // Taking the release is enough for the hand: Lever is no Button and implements only
        // IPointerUp.
        lever.Add<Lever>();
        Stage.Step(0);
        Assert.Equal(PointerShape.Hand, Pointer.ShapeAt(Middle));
    }

    // Pulled, not clicked.
    sealed class Lever : Component, IPointerUp
    {
        public void OnPointerUp(PointerEvent e) { }
    }

    [Fact]
    public void The_wheel_works_where_a_list_shows_nothing()
    {
        var window = Place("list", Screen.CreateRoot("root"), 400);
        var content = Place("cards", window, 2000);
        var list = window.Add<ScrollView>(view => view.content = content.placement);
        Stage.Step(0);
        list.verticalPosition = 1;

        // Neither the window nor the cards have a Box, so the list must be found by its area
        // alone. A negative turn lowers verticalPosition, here from 1.
        Pointer.Scroll(Middle, new Vector2(0, -3));
        Assert.True(Stage.StepUntil(() => list.verticalPosition < 0.9f, 2));

        // Whatever swing was left ends with it.
        list.verticalPosition = .5f;
        list.velocity = new Vector2(0, 3000);
        Pointer.Scroll(Middle, new Vector2(0, -2));
        Stage.StepUntil(static () => false, 2);
        Assert.True(list.verticalPosition < .5f);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_row_follows_the_ordinary_wheel_unless_it_lies_in_a_list(bool isInList)
    {
        var window = Place("list", Screen.CreateRoot("root"), 400);
        var rows = Place("rows", window, 2000);
        var row = Place("row", rows, 400);
        var cards = Place("cards", row, 2000);
        var list = window.Add<ScrollView>(view => (view.content, view.enabled) = (rows.placement, isInList));
        var across = row.Add<ScrollView>(view => (view.content, view.horizontal, view.vertical) = (cards.placement, true, false));
        Stage.Step(0);
        (list.verticalPosition, across.normalisedPosition) = (.5f, Vector2.Zero);

        // The same turn must move exactly one of the two: the list down from .5, or, with the list
        // disabled, the row sideways from 0.
        Pointer.Scroll(Middle, new Vector2(0, -3));
        Stage.StepUntil(static () => false, 2);
        Assert.Equal((isInList, !isInList), (list.verticalPosition < .4f, across.normalisedPosition.X > .1f));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Neither_wheel_nor_game_throws_a_list_that_is_held(bool byGame)
    {
        var window = Place("list", Screen.CreateRoot("root"), 400);
        var content = Place("cards", window, 8000);
        var list = window.Add<ScrollView>(view => view.content = content.placement);
        Stage.Step(0);
        list.verticalPosition = .5f;
        Pointer.Press(Middle);
        Pointer.Move(Middle + new Vector2(0, 20));
        Pointer.Scroll(Middle, new Vector2(0, 20));
        // The content is 7600 units longer than its window, so a jump from about .5 to .3 is some
        // 1520 units. Taken for the hand's speed within one frame, it would throw the list at the
        // release.
        if (byGame)
            list.verticalPosition = .3f;
        Stage.Step(1 / 60f);
        var held = list.verticalPosition;
        Pointer.Release(Middle + new Vector2(0, 20));
        Stage.StepUntil(static () => false, 2);
        Assert.Equal(held, list.verticalPosition, .05f);
    }
}
