/*
 * Sorts its child layouts by slot count, hides them, and shows one at a time filled with the given
 * objects. Both public overloads only choose a layout; the private one swaps and fills it.
 */
namespace Gildenrow;

/// <summary>Picks the smallest of its layouts that has room for everything.</summary>
public sealed class TemplateGroup : Component
{
    SlotTemplate[] _templates = [];
    SlotTemplate? _currentTemplate;

    protected override void OnCreated()
    {
        _templates = sceneObject.GetAllInChildren<SlotTemplate>(true).OrderBy(t => t.SlotCount).ToArray();
        foreach (var template in _templates)
            template.sceneObject.SetActive(false);
    }

    /// <summary>
    /// With layouts of 2, 4 and 6 slots, 3 objects take the 4. Eight take the 6, and the last two
    /// are not placed.
    /// </summary>
    public void DisplayTemplate(IReadOnlyList<SceneObject> contents) =>
        DisplayTemplate(contents, _templates.FirstOrDefault(t => t.SlotCount >= contents.Count) ?? _templates.LastOrDefault());

    /// <summary>
    /// An unknown name hides the current layout and shows none.
    /// </summary>
    public void DisplayTemplate(IReadOnlyList<SceneObject> contents, string templateName) =>
        DisplayTemplate(contents, _templates.FirstOrDefault(t => t.name == templateName));

    void DisplayTemplate(IReadOnlyList<SceneObject> contents, SlotTemplate? template)
    {
        // Hidden first, so that choosing the same layout again leaves it shown.
        _currentTemplate?.sceneObject.SetActive(false);
        _currentTemplate = template;
        template?.sceneObject.SetActive(true);
        template?.Display(contents);
    }
}
