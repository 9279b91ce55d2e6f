/*
 * Stores only the names when the text is set and searches for the component on each use, so the
 * object need not exist earlier.
 */
namespace Gildenrow;

/// <summary>A component on or below an object, written "object/Component", or one of its methods: "object/Component/Method".</summary>
public sealed class AuthoredMember : IAuthoredText
{
    string[] _names = [];

    public void SetText(string text)
    {
        _names = text.Split('/');
        if (_names.Length is not (2 or 3))
            throw new FormatException($"\"{text}\" is neither object/Component nor object/Component/Method.");
    }

    /// <summary>
    /// Compares the exact short type name, so the name of a base class finds nothing. The first
    /// match wins, even on an inactive object.
    /// </summary>
    public Component FindComponent(SceneObject root) => root.GetAllInChildren<Component>(includeInactive: true)
        .Find(component => component.sceneObject.name == _names[0] && component.GetType().Name == _names[1])
        ?? throw new InvalidOperationException($"{root.name} has no {_names[0]} with a {_names[1]}.");

    public void Invoke(SceneObject root)
    {
        var component = FindComponent(root);
        // Takes the last name, so the text needs its third part here. Only public methods without
        // parameters are found.
        var method = component.GetType().GetMethod(_names[^1], Type.EmptyTypes) ?? throw new MissingMethodException(_names[1], _names[^1]);
        method.Invoke(component, null);
    }
}
