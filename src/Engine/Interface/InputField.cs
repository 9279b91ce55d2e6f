using System;
using System.Numerics;

namespace Gildenrow.Engine;

/// <summary>A line that the player types.</summary>
public sealed class InputField : Component, IPointerClick
{
    static InputField? _focused;

    string _text = "";

    public Text? display, placeholder;
    public int maxLength = 64;
    public bool interactable = true;
    public event Action? onFocus;
    public event Action<string>? onChanged, onEnd;

    public bool isFocused => _focused == this;
    public static bool isTyping => _focused.Exists();

    public string text
    {
        get => _text;
        set
        {
            value = value.Length > maxLength ? value[..maxLength] : value;
            if (_text == value)
                return;
            _text = value;
            Show();
            onChanged?.Invoke(value);
        }
    }

    public void Focus()
    {
        if (!interactable || isFocused)
            return;
        Blur(null);
        _focused = this;
        Show();
        onFocus?.Invoke();
    }

    public static void StopTyping() => Blur(null);

    public void OnPointerClick(PointerEvent e) => Focus();

    protected override void OnCreated()
    {
        if (display != null)
            display.tags = false;
        Show();
    }

    protected override void OnDisabled()
    {
        if (isFocused)
            Blur(null);
    }

    void Show()
    {
        if (display != null)
            display.text = isFocused ? _text + "|" : _text;
        placeholder?.sceneObject.SetActive(_text == "" && !isFocused);
    }

    internal static void Blur(SceneObject? unlessIn)
    {
        if (_focused is not { } field)
            return;
        for (var at = unlessIn; at != null; at = at.parent)
            if (at == field.sceneObject)
                return;
        _focused = null;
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
            case Key.Backspace:
                if (field._text != "")
                    field.text = field._text[..^(char.IsLowSurrogate(field._text[^1]) && field._text.Length > 1 ? 2 : 1)];
                return true;
            case Key.Enter or Key.Escape:
                Blur(null);
                return true;
            // The debug key's sign arrives right after the key, and must not end up in the line.
            case Key.BackQuote when !Machine.isProduction:
                Blur(null);
                return false;
            default:
                return false;
        }
    }

    internal static void TakeText(string typed)
    {
        if (isTyping)
            _focused!.text += typed.Replace("\n", "").Replace("\r", "");
    }
}
