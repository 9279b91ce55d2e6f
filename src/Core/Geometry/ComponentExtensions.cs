using System.Reflection;

namespace Quenmark.Core;

public static class ComponentExtensions
{
    const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    /// <summary>Gives the target a component with the same values.</summary>
    public static T? CopyTo<T>(this T? component, SceneObject? target, bool alwaysAdd) where T : Component, new()
    {
        if (component == null || !target.Exists())
            return null;
        var copy = (alwaysAdd ? null : target!.Get<T>()) ?? target!.Add<T>();
        foreach (var field in component.GetType().GetFields(Own).Where(field =>
            field.DeclaringType != typeof(Component) && !field.IsInitOnly))
            field.SetValue(copy, field.GetValue(component));
        foreach (var property in component.GetType().GetProperties(Own).Where(IsCopied))
            property.SetValue(copy, property.GetValue(component));
        return copy;
    }

    // Of Component's own properties only "enabled" is copied: the copy keeps its own scene object.
    static bool IsCopied(PropertyInfo property) =>
        property is { CanRead: true, CanWrite: true } && property.GetIndexParameters().Length == 0
        && property.Name != "name" && (property.DeclaringType != typeof(Component) || property.Name == nameof(Component.enabled));
}
