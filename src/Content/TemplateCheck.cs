/*
 * Checks a template by building a sample of it under an inactive object and looking at its
 * components. Run is the whole check: Build makes the sample, hands it to a callback and destroys
 * it, while Check throws a ContentException at the first thing that is wrong. The styles are
 * looked up in StyleSheet.current, so the style sheet has to be loaded before.
 */
using System;
using System.Linq;
using System.Reflection;
using Gildenrow.Engine;

namespace Gildenrow.Content;

/// <summary>Builds a template without waking it and looks for styles that don't exist and fields that nobody bound.</summary>
static class TemplateCheck
{
    /// <summary>
    /// DeclaredOnly because Check climbs the base classes itself; otherwise it would meet inherited
    /// fields again at each level.
    /// </summary>
    const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    public static void Run(Template template, TrackCheck tracks) => Build(template, made =>
    {
        tracks.Look(made);
        foreach (var component in made.GetAllInChildren<Component>(includeInactive: true))
            Check(template.name + ".template", component);
    });

    /// <summary>
    /// The sample lives only as long as the call, so the callback must not keep it.
    /// </summary>
    public static void Build(Template template, Action<SceneObject> look)
    {
        var sleeping = new SceneObject("check", active: false);
        try
        {
            look(Stage.CreateSample(template, sleeping));
        }
        finally
        {
            // In a finally block because the callback throws when a check fails, and the sample
            // would otherwise stay behind.
            sleeping.DestroyNow();
        }
    }

    static void Check(string file, Component component)
    {
        // An empty style names nothing and is passed over.
        if (component is Box { style: not "" } box && !StyleSheet.current.boxes.ContainsKey(box.style))
            throw new ContentException(file, component.name, $"there is no box style \"{box.style}\".");
        if (component is Text { style: not "" } text && !StyleSheet.current.texts.ContainsKey(text.style))
            throw new ContentException(file, component.name, $"there is no text style \"{text.style}\".");
        // A padding that is null doesn't match this pattern and passes; only one of another length
        // is refused.
        if (component is LayoutGroup { padding.Length: not 4 })
            throw new ContentException(file, $"{component.name}, {component.GetType().Name}.padding",
                "needs four numbers: left, top, right, bottom.");
        // Components of the engine's own assembly needn't have their fields bound. The checks
        // above stand before this return so that they reach those components too.
        if (component.GetType().Assembly == typeof(Component).Assembly)
            return;
        // Reflection doesn't show the private fields of a base class on the derived one, so each
        // class is asked in turn, up to but without Component. Fields for which MayStayEmpty says
        // yes are let through.
        for (var type = component.GetType(); type != typeof(Component) && type != null; type = type.BaseType)
            foreach (var field in type.GetFields(Own).Where(field =>
                IsReference(field) && field.GetValue(component) == null && !FieldFiller.MayStayEmpty(field)))
                throw new ContentException(file, $"{component.name}, {component.GetType().Name}.{field.Name}", "isn't bound.");
    }

    /// <summary>
    /// Subclasses of Component and Asset count, but SceneObject and Placement only as exactly these
    /// types. An array or list of references is not looked into.
    /// </summary>
    static bool IsReference(FieldInfo field) =>
        typeof(Component).IsAssignableFrom(field.FieldType) || typeof(Asset).IsAssignableFrom(field.FieldType)
        || field.FieldType == typeof(SceneObject) || field.FieldType == typeof(Placement);
}
