/*
 * Turns pointer events into clicks and a pressed look. A click reaches the listeners of onClick,
 * among them the method named by Bind, which has to run before OnCreated to have an effect.
 * Between pointer down and up, _held remembers whether the press began on a button that could be
 * pressed.
 */
using System;
using System.Collections.Generic;
using System.Reflection;

namespace Gildenrow.Engine;

/// <summary>Who is told of a click, in the order in which they asked.</summary>
public sealed class ClickList
{
    readonly List<Action> _listeners = [];

    /// <summary>
    /// A listener added twice is called twice, and Remove takes away one entry at a time.
    /// </summary>
    public void Add(Action listener) => _listeners.Add(listener);
    public void Remove(Action listener) => _listeners.Remove(listener);
    public void Clear() => _listeners.Clear();

    public void Invoke()
    {
        // Runs over a copy, so a listener may add or remove others; the change counts from the
        // next click.
        foreach (var listener in _listeners.ToArray())
        {
            try
            {
                listener();
            }
            catch (Exception failure)
            {
                // One failing listener doesn't keep the rest from being called.
                Log.Exception(failure);
            }
        }
    }
}

public sealed class Button : Component, IPointerDown, IPointerUp, IPointerClick, IPointerExit, IPointerEnter
{
    string? _method;
    bool _interactable = true, _held;

    public readonly ClickList onClick = new();

    public bool interactable { get => _interactable; set => _interactable = value; }

    /// <summary>Would react to a tap now.</summary>
    public bool canBePressed => _interactable && isActiveAndEnabled && OpacityGroup.AllowsInteraction(sceneObject);

    /// <summary>Presses it by code; a button that can't be pressed does nothing.</summary>
    public void Click()
    {
        if (!canBePressed)
            return;
        onClick.Invoke();
    }

    /// <summary>The authored click: a method of the nearest component upwards that has it.</summary>
    internal void Bind(string method, string file, string place)
    {
        // Fails while the content is read, with its place, instead of leaving a button that does
        // nothing.
        if (FindMethod(method) == null)
            throw new ContentException(file, place, $"no component upwards has a method {method}().");
        _method = method;
    }

    (Component owner, MethodInfo method)? FindMethod(string name)
    {
        // Starts at the button's own object, and the first component with a method of that name
        // and no parameters wins.
        for (var at = sceneObject; at != null; at = at.parent)
            foreach (var component in at.components)
                if (AuthoredTypes.Method(component.GetType(), name) is { } method && method.GetParameters().Length == 0)
                    return (component, method);
        return null;
    }

    protected override void OnCreated()
    {
        // Searches again, as Bind kept only the name; without a match nothing is added.
        if (_method != null && FindMethod(_method) is var (owner, method))
            onClick.Add(method.CreateDelegate<Action>(owner));
    }

    public void OnPointerDown(PointerEvent e)
    {
        _held = canBePressed;
        Show(_held);
    }

    public void OnPointerUp(PointerEvent e)
    {
        _held = false;
        Show(false);
    }

    /// <summary>
    /// Leaves _held alone, so a finger that slides off and back shows the press again.
    /// </summary>
    public void OnPointerExit(PointerEvent e) => Show(false);
    public void OnPointerEnter(PointerEvent e) => Show(_held);
    /// <summary>
    /// Click checks canBePressed again, since the button may have been switched off after the
    /// pointer went down.
    /// </summary>
    public void OnPointerClick(PointerEvent e) => Click();

    /// <summary>
    /// Reaches the graphics below too, so that each can show the press in its own way.
    /// </summary>
    void Show(bool pressed)
    {
        foreach (var graphic in sceneObject.GetAllInChildren<Graphic>())
            graphic.ShowPress(pressed);
    }

    protected override void OnDisabled() => _held = false;
}
