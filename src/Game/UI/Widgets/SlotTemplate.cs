namespace Gildenrow;

/// <summary>An authored layout for a fixed number of objects.</summary>
public sealed class SlotTemplate : Component
{
    TemplateSlot[] _slots = [];

    public int SlotCount => _slots.Length;

    public void Display(IReadOnlyList<SceneObject> contents)
    {
        for (var i = 0; i < Math.Min(contents.Count, SlotCount); i++)
            _slots[i].Display(contents[i]);
    }
}
