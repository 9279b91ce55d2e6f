/*
 * Puts a list of objects into an authored layout. TemplateGroup picks a SlotTemplate, hides the
 * one before it and activates the new one, which gives its slots one object each. OnCreated has to
 * run first, since it collects and hides the layouts.
 */
using System.Numerics;

namespace Gildenrow;

/// <summary>A place in an authored layout that takes one object.</summary>
public sealed class TemplateSlot : Component
{
    public void Display(SceneObject? content)
    {
        DetachChildren();
        if (content != null)
            Place(content);
    }

    public SceneObject? InstantiateAndDisplay(Template? template)
    {
        DetachChildren();
        if (template == null)
            return null;
        var content = Stage.Create(template, sceneObject);
        Place(content);
        return content;
    }

    void DetachChildren()
    {
        // Walks a copy, because detaching changes the list of children. The old contents are
        // detached, not destroyed.
        foreach (var child in sceneObject.children.ToArray())
            child.SetParent(null, true);
    }

    void Place(SceneObject content)
    {
        content.SetParent(sceneObject, true);
        content.placement.rotation = 0;
        content.placement.scale = Vector2.One;
        content.placement.position = Vector2.One;
    }
}

/// <summary>An authored layout for a fixed number of objects.</summary>
public sealed class SlotTemplate : Component
{
    TemplateSlot[] _slots = [];

    public int SlotCount => _slots.Length;

    public void Display(IReadOnlyList<SceneObject> contents)
    {
        // Objects beyond the last slot aren't placed.
        for (var i = 0; i < Math.Min(contents.Count, SlotCount); i++)
            _slots[i].Display(contents[i]);
    }
}

/// <summary>Picks the smallest of its layouts that has room for everything.</summary>
public sealed class TemplateGroup : Component
{
    SlotTemplate[] _templates = [];
    SlotTemplate? _currentTemplate;

    protected override void OnCreated()
    {
        // Sorted by size, so that the first layout with enough slots is also the smallest.
        _templates = sceneObject.GetAllInChildren<SlotTemplate>(true).OrderBy(t => t.SlotCount).ToArray();
        foreach (var template in _templates)
            template.sceneObject.SetActive(false);
    }

    /// <summary>
    /// With layouts for 1, 3 and 6, four objects get the 6. Eight get it too, as the largest, and
    /// two are left out.
    /// </summary>
    public void DisplayTemplate(IReadOnlyList<SceneObject> contents) =>
        DisplayTemplate(contents, _templates.FirstOrDefault(t => t.SlotCount >= contents.Count) ?? _templates.LastOrDefault());

    public void DisplayTemplate(IReadOnlyList<SceneObject> contents, string templateName) =>
        DisplayTemplate(contents, _templates.FirstOrDefault(t => t.name == templateName));

    void DisplayTemplate(IReadOnlyList<SceneObject> contents, SlotTemplate? template)
    {
        // Hides before it shows, so choosing the same layout again leaves it active. An unknown
        // name leaves none shown.
        _currentTemplate?.sceneObject.SetActive(false);
        _currentTemplate = template;
        template?.sceneObject.SetActive(true);
        template?.Display(contents);
    }
}
