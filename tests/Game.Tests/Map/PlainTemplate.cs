/*
 * Writes the XML of a template by reflection, so tests needn't spell out the parts a component
 * requires. Of starts at the root, and Make adds an element for each component and, for each field
 * found by NeededBy, either points to an object further up or makes a child and goes on there.
 */
using System.Reflection;
using System.Xml.Linq;

namespace Gildenrow.Tests;

/// <summary>Templates with everything that their components can't do without, each part in an object of its own.</summary>
public static class PlainTemplate
{
    /// <summary>
    /// DeclaredOnly because NeededBy climbs the base types itself. Without it, inherited public and
    /// protected fields would come up more than once.
    /// </summary>
    const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    public static Template Of(params Type[] components) => Of(components[0].Name, components);

    /// <summary>What is made from it bears the name as its layer.</summary>
    public static Template Of(string name, params Type[] components)
    {
        AuthoredTypes.Include(typeof(DataManager).Assembly);
        var root = Make("root", components, []);
        root.Add(new XAttribute("layer", name));
        return new Template(name, root.ToString());
    }

    /// <summary>
    /// Ids spell out the path: a field _icon of a component on the root gets the object
    /// "root._icon", and a field _label of that one gets "root._icon._label".
    /// </summary>
    static XElement Make(string id, Type[] components, Dictionary<Type, string> above)
    {
        var made = new XElement("object", new XAttribute("id", id));
        // A copy for each level, so a branch sees what stands above it but not what its siblings
        // added. It also ends the recursion when a part refers back to a type above it.
        above = components.Aggregate(above, (all, type) => new(all) { [type] = id });
        foreach (var type in components)
        {
            var component = new XElement(type.Name);
            made.Add(component);
            foreach (var field in NeededBy(type))
            {
                // What stands further up is meant itself.
                if (above.TryGetValue(field.FieldType, out var known))
                {
                    component.Add(new XAttribute(field.Name, known));
                    continue;
                }
                var part = $"{id}.{field.Name}";
                component.Add(new XAttribute(field.Name, part));
                // A field of type SceneObject or Placement gets an object without components.
                made.Add(Make(part, typeof(Component).IsAssignableFrom(field.FieldType) ? [field.FieldType] : [], above));
            }
        }
        return made;
    }

    static IEnumerable<FieldInfo> NeededBy(Type type)
    {
        // Stops at the first type from Component's own assembly, so fields of the engine's base
        // classes aren't filled.
        for (; type != typeof(Component) && type.Assembly != typeof(Component).Assembly; type = type.BaseType!)
            foreach (var field in type.GetFields(Own))
                if ((typeof(Component).IsAssignableFrom(field.FieldType) || field.FieldType == typeof(SceneObject)
                    || field.FieldType == typeof(Placement)) && !FieldFiller.MayStayEmpty(field))
                    yield return field;
    }
}
