/*
 * Edits a single line of text, of which at most one has the focus, held in a static field that the
 * static entry points for keys and text act on. Edits run through Replace, which makes them fit,
 * to Change, which stores text and caret, shows them and tells listeners. The caret is drawn as a
 * "|" inside the displayed text, so Show has to follow whatever alters text, caret, selection or
 * focus. A selection covers the whole line or nothing.
 */
using System;
using System.Linq;
using System.Numerics;

namespace Gildenrow.Engine;

/// <summary>A line that the player types.</summary>
public sealed class InputField : Component, IPointerClick
{
    const float SelectionGlow = 14;

    static readonly Colour SelectionColour = new(.35f, .65f, 1);

    static InputField? _focused;

    string _text = "";
    /// <summary>
    /// Index into _text from 0 to its length, the place before which typed text goes in.
    /// </summary>
    int _caret;
    bool _isSelected;

    public Text? display, placeholder;
    /// <summary>What the line is typed for: Enter presses it.</summary>
    public Button? submit;
    /// <summary>
    /// Counted in chars, so a sign made of a surrogate pair uses up two.
    /// </summary>
    public int maxLength = 64;
    public bool interactable = true;
    /// <summary>For a dialog's only line: it can be typed at once, and Escape closes the dialog as well.</summary>
    public bool isFocusedAtStart;
    public event Action<string>? onChanged, onEnd;

    public bool isFocused => _focused == this;
    public static bool isTyping => _focused.Exists();

    /// <summary>
    /// Setting it puts the caret at the end and tells onChanged if the text differs, just as typing
    /// does.
    /// </summary>
    public string text { get => _text; set => Change(value, value.Length); }

    public void Focus()
    {
        if (!interactable || isFocused)
            return;
        // The line typed before ends first and tells its onEnd while this one isn't focused yet.
        Blur(null);
        _focused = this;
        _caret = _text.Length;
        Show();
    }

    public static void StopTyping() => Blur(null);

    public void OnPointerClick(PointerEvent e)
    {
        // Measured before Focus, which moves the caret to the end and thereby changes the shown
        // text that the point refers to.
        var place = PlaceAt(e.position);
        Focus();
        if (isFocused)
            MoveCaret(place);
    }

    int PlaceAt(Vector2 point)
    {
        if (display == null)
            return _text.Length;
        var gap = display.GapAt(display.placement.ToLocal(Screen.ToWorld(point)));
        // The shown "|" takes up a place too. With "abcd" and the caret at 2, "ab|cd" is shown,
        // and a tap between c and d gives gap 4, which is place 3 in the text.
        return showsCaret && gap > _caret ? gap - 1 : gap;
    }

    protected override void OnCreated()
    {
        if (display != null)
            display.tags = false;
        Show();
    }

    protected override void OnEnabled()
    {
        if (isFocusedAtStart)
            Focus();
    }

    protected override void OnDisabled()
    {
        // Otherwise a line that is switched off would go on taking the keys.
        if (isFocused)
            Blur(null);
    }

    void Change(string value, int caret)
    {
        value = value.Length > maxLength ? value[..maxLength] : value;
        // Compared after the cut, so typing at the end of a full line tells nobody.
        var isNew = _text != value;
        (_text, _caret, _isSelected) = (value, Math.Min(caret, value.Length), false);
        Show();
        if (isNew)
            onChanged?.Invoke(value);
    }

    void MoveCaret(int place)
    {
        (_caret, _isSelected) = (place, false);
        Show();
    }

    void Select()
    {
        _isSelected = _text != "";
        Show();
    }

    // It is a letter of the shown text.
    bool showsCaret => isFocused && !_isSelected;

    void Show()
    {
        if (display != null)
        {
            display.text = showsCaret ? _text.Insert(_caret, "|") : _text;
            (display.glow, display.glowColour) = (isFocused && _isSelected ? SelectionGlow : 0, SelectionColour);
        }
        placeholder?.sceneObject.SetActive(_text == "");
    }

    internal static void Blur(SceneObject? unlessIn)
    {
        if (_focused is not { } field)
            return;
        // A line keeps the focus when the given object is its own or lies below it.
        for (var at = unlessIn; at != null; at = at.parent)
            if (at == field.sceneObject)
                return;
        // Cleared before Show, which then leaves out the caret, and before onEnd, whose listeners
        // may focus a line again.
        _focused = null;
        field._isSelected = false;
        field.Show();
        field.onEnd?.Invoke(field._text);
    }

    /// <summary>True when the key was meant for the line being typed.</summary>
    internal static bool Take(Key key)
    {
        if (!isTyping || _focused is not { } field)
            return false;
        switch (key)
        {
            case Key.Enter:
                // What isn't ready to be pressed may need another word, or another Enter once it is checked.
                var isEarly = field.submit is { interactable: false };
                // Readiness was read before this, since listeners of onEnd may change it. An early
                // Enter therefore still tells onEnd, then focuses the line again with the caret at
                // its end.
                Blur(null);
                if (isEarly)
                    field.Focus();
                else
                    field.submit?.Click();
                return true;
            case Key.Escape:
                Blur(null);
                // False passes the key on to Input, where it counts as a back press in the next
                // frame.
                return !field.isFocusedAtStart;
            // The debug key's sign arrives right after the key, and must not end up in the line.
            case Key.BackQuote when !Machine.isProduction:
                Blur(null);
                return false;
            default:
                return field.Edit(key);
        }
    }

    bool Edit(Key key)
    {
        switch (key)
        {
            // With a selection the whole text goes. At place 0 the range is empty and nothing
            // changes.
            case Key.Backspace: Replace(_isSelected ? 0 : Before(_caret), _isSelected ? _text.Length : _caret, ""); break;
            case Key.Delete: Replace(_isSelected ? 0 : _caret, _isSelected ? _text.Length : After(_caret), ""); break;
            case Key.Left: MoveCaret(_isSelected ? 0 : Before(_caret)); break;
            case Key.Right: MoveCaret(_isSelected ? _text.Length : After(_caret)); break;
            case Key.Home: MoveCaret(0); break;
            case Key.End: MoveCaret(_text.Length); break;
            case Key.SelectAll: Select(); break;
            case Key.Paste: TakeText(Machine.readClipboard()); break;
            case Key.Copy or Key.Cut when _isSelected:
                Machine.writeClipboard(_text);
                if (key == Key.Cut)
                    Change("", 0);
                break;
            // Keys without a use here, such as Copy with nothing selected, are left to the game.
            default: return false;
        }
        return true;
    }

    void Replace(int from, int to, string typed)
    {
        // An accent may belong to the letter that stands there already, and needs no room then.
        var before = Accents.Join(_text[..from] + typed);
        // What stands after the caret is kept and the new text is cut instead: with maxLength 10
        // and 6 chars behind the caret, 4 fit before it. The cut falls one char earlier where it
        // would split a surrogate pair.
        var room = Math.Max(0, maxLength - (_text.Length - to));
        if (before.Length > room)
            before = before[..(room > 0 && char.IsHighSurrogate(before[room - 1]) ? room - 1 : room)];
        Change(before + _text[to..], before.Length);
    }

    // Some signs take two places, of which none can stand alone.
    int Before(int place) => Math.Max(0, place - (place > 1 && char.IsLowSurrogate(_text[place - 1]) ? 2 : 1));
    int After(int place) => Math.Min(_text.Length, place + (place < _text.Length && char.IsHighSurrogate(_text[place]) ? 2 : 1));

    internal static void TakeText(string typed)
    {
        // Typed and pasted text both come here. Control characters are dropped, so a pasted line
        // break can't get into the single line.
        if (isTyping && _focused is { } field)
            field.Replace(field._isSelected ? 0 : field._caret, field._isSelected ? field._text.Length : field._caret,
                string.Concat(typed.Where(static letter => !char.IsControl(letter))));
    }
}
