/*
 * Plays a user's taps, drags and keys on input fields, buttons, sliders, toggles and long lists.
 * Put places a control at canvas coordinates, so a test can work out where to tap. Input then goes
 * through the same static Input and Pointer for all of them, and a field takes keys only while it
 * has the focus. Results are read from the shown text, from callbacks or from the control's value.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Gildenrow.Engine;
using Xunit;

namespace Gildenrow.Tests;

public sealed class ControlTests : StageTest
{
    readonly SceneObject _root;

    public ControlTests() => _root = Screen.CreateRoot("root");

    // Placed from the canvas's lower left.
    SceneObject Put(string name, float x, float y, float width, float height)
    {
        var made = new SceneObject(name, _root);
        // With anchors and pivot all at zero, position is the lower left corner: a field at 100,
        // 100 of 400 by 80 is hit by a tap at 200, 140.
        made.placement.anchorMin = made.placement.anchorMax = made.placement.pivot = Vector2.Zero;
        made.placement.position = new Vector2(x, y);
        made.placement.sizeDelta = new Vector2(width, height);
        made.Add<Box>();
        return made;
    }

    [Fact]
    public void A_line_is_typed_until_the_player_taps_elsewhere()
    {
        var thing = Put("field", 100, 100, 400, 80);
        var display = new SceneObject("display", thing).Add<Text>();
        var field = thing.Add<InputField>(it => (it.display, it.maxLength) = (display, 5));
        var ended = new List<string>();
        field.onEnd += ended.Add;

        // Nothing has the focus yet, so this text must go nowhere.
        Input.Type("lost");
        Tap(200, 140);
        Input.Type("<b>street");
        Input.Press(Key.Backspace);
        Tap(900, 900);

        // Five characters fit, so "<b>street" is cut to "<b>st" and Backspace leaves "<b>s". The
        // player's "<b>" must be shown as typed and not be taken for markup.
        Assert.Equal(["<b>s"], ended);
        Assert.Equal("<b>s", display.plainText);
        Assert.False(InputField.isTyping);

        // While typing, Escape ends the line and nothing else.
        Tap(200, 140);
        Input.Press(Key.Escape);
        Stage.Step(.1f);
        Assert.Equal((false, false), (InputField.isTyping, Input.backPressed));
    }

    /// <summary>
    /// The "|" in the expected text is the caret. "Left Left Delete" goes from 1234| to 12|34 and
    /// then 12|4. Eight characters fit, so a third Paste after 1234ABCD adds nothing.
    /// </summary>
    [Theory]
    [InlineData("Left Left Delete", "12|4")]
    [InlineData("Home Delete End Backspace Backspace", "2|")]
    [InlineData("Left Paste", "123ABCD|4")]
    [InlineData("SelectAll Paste Left Right Right", "ABCD|")]
    [InlineData("SelectAll Cut Paste Paste", "12341234|")]
    [InlineData("SelectAll Backspace Left Right Delete", "|")]
    [InlineData("Paste Paste Paste", "1234ABCD|")]
    public void A_line_is_edited_by_keys(string keys, string shown)
    {
        // The machine's clipboard is replaced by this variable, so Cut changes what the next Paste
        // gives. Pasting drops the line breaks and leaves "ABCD". The hooks are static, which is
        // why they are set back at the end.
        var clipboard = "AB\nCD\r\n";
        (Machine.readClipboard, Machine.writeClipboard) = (() => clipboard, text => clipboard = text);
        var thing = Put("field", 100, 100, 400, 80);
        var display = new SceneObject("display", thing).Add<Text>();
        thing.Add<InputField>(it => (it.display, it.maxLength, it.text) = (display, 8, "1234"));
        Tap(200, 140);
        // Puts the caret behind the 4, wherever the tap has set it.
        Input.Press(Key.End);
        foreach (var key in keys.Split(' '))
            Input.Press(Enum.Parse<Key>(key));
        Assert.Equal(shown, display.plainText);
        (Machine.readClipboard, Machine.writeClipboard) = (static () => "", static _ => { });
    }

    /// <summary>
    /// Six letters fit, counted with their accents joined: "Nguyễn" typed with separate accents is
    /// full, so "!" is refused, while the accent on the full "Street" still finds room.
    /// </summary>
    [Theory]
    [InlineData("Jose", "\u0301", "José|")]
    [InlineData("Viê", "\u0323t", "Việt|")]
    [InlineData("Nguye\u0302\u0303n", "!", "Nguyễn|")]
    [InlineData("Street", "\u030c", "Streeť|")]
    public void An_accent_joins_its_letter_and_needs_no_room(string first, string then, string shown)
    {
        var display = new SceneObject("display", Put("field", 100, 100, 400, 80)).Add<Text>();
        display.sceneObject.parent!.Add<InputField>(it => (it.display, it.maxLength) = (display, 6));
        Tap(200, 140);
        // The accent comes in a second call and must join the letter that already stands before
        // the caret.
        Input.Type(first);
        Input.Type(then);
        Assert.Equal(shown, display.plainText);
    }

    [Fact]
    public void The_only_line_of_a_dialog_is_ready_Enter_presses_its_button_and_Escape_goes_on()
    {
        var pressed = new List<string>();
        var button = Put("button", 600, 100, 100, 80).Add<Button>();
        // The button's action needs the field, which is made after the button because it needs the
        // button in turn. The action reads the variable when it is pressed, and by then it is set.
        InputField field = null!;
        button.onClick.Add(() => pressed.Add(field.text));
        field = Put("field", 100, 100, 400, 80).Add<InputField>(it => (it.submit, it.isFocusedAtStart) = (button, true));
        Input.Type("street");
        Input.Press(Key.Enter);
        // The second Enter must not press the button again, so "street" is noted once.
        Input.Press(Key.Enter);
        Assert.Equal(["street"], pressed);

        field.Focus();
        // While the button can't be pressed, Enter does nothing and leaves the line open, so the
        // "s" still arrives and makes "streets".
        button.interactable = false;
        Input.Press(Key.Enter);
        Input.Type("s");
        button.interactable = true;
        Input.Press(Key.Enter);
        Assert.Equal(["street", "streets"], pressed);

        field.Focus();
        Input.Press(Key.Escape);
        Stage.Step(.1f);
        // Here Escape ends the line and also counts as the back key, unlike in the field that
        // isn't focused at the start.
        Assert.Equal((false, true), (InputField.isTyping, Input.backPressed));
    }

    [Fact]
    public void A_slider_follows_the_finger_and_a_switch_the_tap()
    {
        var slider = Put("slider", 100, 300, 400, 60).Add<Slider>(static it => it.max = 10);
        var toggle = Put("switch", 100, 500, 100, 60).Add<Toggle>();
        Pointer.Press(new Vector2(200, 330));
        // The slider runs from x 100 to 500, so 200 is a quarter of the way and gives 2.5 of 10.
        // At 800 the finger is past the end, and the value stops at 10.
        Assert.Equal(2.5f, slider.value, .01f);
        Pointer.Move(new Vector2(800, 330));
        Pointer.Release(new Vector2(800, 330));
        Assert.Equal(10, slider.value);

        Tap(150, 530);
        Assert.True(toggle.isOn);
    }

    [Fact]
    public void A_long_list_has_rows_only_where_they_are_seen()
    {
        var window = Put("window", 0, 0, 600, 500);
        var content = new SceneObject("content", window);
        content.placement.anchorMin = content.placement.anchorMax = content.placement.pivot = new Vector2(.5f, 1);
        var scroll = window.Add<ScrollView>(view => view.content = content.placement);
        // Rows of 100 without spacing in a window of 500 mean that about five are seen at a time.
        var list = window.Add<ListView>(it =>
            (it.scroll, it.row, it.spacing) = (scroll, new Template("row", "<object size=\"500 100\"/>"), 0));
        var filled = new List<int>();
        list.Show(1000, (_, index) => filled.Add(index));
        // 1 is the top of the list and 0 its end.
        scroll.verticalPosition = 1;
        Stage.Step(.1f);
        Assert.Equal([0, 1, 2, 3, 4, 5], list.rows.Keys.Order());

        scroll.verticalPosition = 0;
        Stage.Step(.1f);
        Assert.Equal(999, list.rows.Keys.Max());
        // After the jump to the end, the rows of the top must have been used again or removed
        // rather than piled up. About six rows are filled at each end, far from all 1000.
        Assert.InRange(content.children.Count, 5, 12);
        Assert.InRange(filled.Count, 10, 20);
    }
}
