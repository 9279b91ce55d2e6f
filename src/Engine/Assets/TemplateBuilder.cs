/*
 * Turns a template's XML into live scene objects. Build walks the whole tree, making objects,
 * noting their ids and queuing their components, and only then fills the components from their
 * attributes, so an attribute may name an object that stands further down. A nested template gets
 * a builder of its own and comes back filled before the outer walk goes on. Parsed numbers and
 * member lookups stay as annotations on the XML, which a template keeps for its next copies.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Numerics;
using System.Reflection;
using System.Xml;
using System.Xml.Linq;

namespace Gildenrow.Engine;

/// <summary>Builds one copy of a template: first all objects, then all fields, then the hooks.</summary>
/// <param name="withSamples">Also builds what a list holds only while its template is looked at by itself.</param>
sealed class TemplateBuilder(Template template, bool withSamples)
{
    /// <summary>
    /// Holds the ids of this template's objects and of its use elements. Ids within a nested
    /// template stay with the inner builder and can't be reached from here.
    /// </summary>
    readonly Dictionary<string, SceneObject> _byId = new(StringComparer.Ordinal);
    readonly List<(Component component, XElement element)> _toFill = [];

    string file => template.name + ".template";

    /// <summary>What an attribute of a component fills, and its place for messages.</summary>
    sealed record Target(string place, FieldInfo? field, PropertyInfo? property);

    /// <summary>
    /// One builder makes one copy: nothing empties _byId and _toFill, so a second call would throw
    /// on a repeated id or fill the earlier copy's components again.
    /// </summary>
    public SceneObject Build(XElement element, SceneObject? parent)
    {
        var root = MakeObject(element, parent);
        var filler = new FieldFiller(file, Find);
        foreach (var (component, source) in _toFill)
            Fill(component, source, filler);
        return root;
    }

    SceneObject MakeObject(XElement element, SceneObject? parent)
    {
        var id = element.Attribute("id")?.Value;
        // A name need not be the only one of its template: clips find objects by it.
        var made = new SceneObject(element.Attribute("name")?.Value ?? id ?? element.Name.LocalName,
            parent, active: element.Attribute("active")?.Value != "false");
        if (id != null && !_byId.TryAdd(id, made))
            throw new ContentException(file, id, "is the id of two objects.");
        made.layer = element.Attribute("layer")?.Value ?? "Default";
        Place(made.placement, element);
        foreach (var child in element.Elements())
        {
            switch (child.Name.LocalName)
            {
                case "object":
                    MakeObject(child, made);
                    break;
                case "use":
                    var samples = (int?)child.Attribute("sample");
                    // Without the attribute there is one copy. With sample="3" there are three
                    // when withSamples is set and none otherwise.
                    for (var copies = samples == null ? 1 : withSamples ? samples : 0; copies > 0; copies--)
                        Nest(child, made);
                    break;
                default:
                    MakeComponent(child, made);
                    break;
            }
        }
        return made;
    }

    void Nest(XElement element, SceneObject parent)
    {
        var named = element.Attribute("template")?.Value ?? "";
        if (Bundle.FindAnywhere(template.home, typeof(Template), named) is not Template inner)
            throw new ContentException(file, "use", $"there is no template \"{named}\".");
        var made = new TemplateBuilder(inner, withSamples).Build(inner.content, parent);
        // The inner root already has its own placement by now, so only what is written on the use
        // element replaces it.
        Place(made.placement, element);
        if (element.Attribute("active") is { } active)
            made.SetActive(active.Value != "false");
        if (element.Attribute("id")?.Value is { } id)
        {
            made.name = id;
            // Overwrites instead of throwing, since each copy of a sample arrives with the same
            // id; the last one is found by it.
            _byId[id] = made;
        }
    }

    void MakeComponent(XElement element, SceneObject owner)
    {
        var type = AuthoredTypes.Find(element.Name.LocalName, typeof(Component))
            ?? throw new ContentException(file, Line(element), $"there is no component \"{element.Name.LocalName}\".");
        var component = (Component)Activator.CreateInstance(type, nonPublic: true)!;
        owner.AddDormant(component);
        _toFill.Add((component, element));
    }

    static string Line(XObject at) => at is IXmlLineInfo info && info.HasLineInfo() ? $"line {info.LineNumber}" : "";

    /// <summary>
    /// A field is tried before a writable property of the same name; enabled and a Button's click
    /// are taken before either. The hook follows at once, so components queued later are still
    /// unfilled when it runs.
    /// </summary>
    void Fill(Component component, XElement element, FieldFiller filler)
    {
        foreach (var attribute in element.Attributes())
        {
            var field = attribute.Name.LocalName;
            var (place, target, property) = TargetOf(attribute, component.GetType());
            if (field == "enabled")
                component.enabled = attribute.Value != "false";
            else if (component is Button button && field == "click")
                button.Bind(attribute.Value, file, place);
            else if (target != null)
                target.SetValue(component, filler.FromText(target.FieldType, attribute.Value, place));
            else if (property is { CanWrite: true })
                property.SetValue(component, filler.FromText(property.PropertyType, attribute.Value, place));
            else
                throw new ContentException(file, place, "has no such field.");
        }
        (component as ISerialisationHooks)?.OnAfterLoad();
    }

    // Kept on the attribute, as its numbers are: a list builds the same template many times in one frame.
    static Target TargetOf(XAttribute attribute, Type type)
    {
        // The annotation is found by the attribute alone, not by the type. This holds as long as
        // an element's name leads to the same component class each time.
        if (attribute.Annotation<Target>() is { } known)
            return known;
        var (element, name) = (attribute.Parent!, attribute.Name.LocalName);
        var field = AuthoredTypes.Field(type, name);
        var target = new Target($"{Line(element)}, {element.Name.LocalName}.{name}", field, field == null ? type.GetProperty(name) : null);
        attribute.AddAnnotation(target);
        return target;
    }

    /// <summary>
    /// Resolves references for FieldFiller. Assets are searched for from the template's home; other
    /// text is an id of this template. For a component type, the first component that is of it,
    /// derives from it or implements it is taken. An unknown id gives null.
    /// </summary>
    object? Find(Type type, string text)
    {
        if (typeof(Asset).IsAssignableFrom(type))
            return Bundle.FindAnywhere(template.home, type, text);
        if (!_byId.TryGetValue(text, out var thing))
            return null;
        if (type == typeof(SceneObject))
            return thing;
        if (type == typeof(Placement))
            return thing.placement;
        return thing.components.FirstOrDefault(type.IsInstanceOfType);
    }

    void Place(Placement placement, XElement element)
    {
        foreach (var attribute in element.Attributes())
        {
            // Only these attributes are parsed, because Numbers throws on text such as a name or
            // an id.
            var numbers =
                attribute.Name.LocalName is "anchor" or "pivot" or "at" or "size" or "fill" or "scale" or "turn" ? Numbers(attribute) : [];
            switch (attribute.Name.LocalName)
            {
                case "anchor":
                    placement.anchorMin = Pair(numbers, 0);
                    // "0 0 1 1" sets the anchors to (0, 0) and (1, 1), while "0.5" puts both at
                    // (0.5, 0.5).
                    placement.anchorMax = numbers.Length == 4 ? Pair(numbers, 2) : Pair(numbers, 0);
                    break;
                case "pivot":
                    placement.pivot = Pair(numbers, 0);
                    break;
                case "at":
                    placement.position = Pair(numbers, 0);
                    break;
                case "size":
                    placement.sizeDelta = Pair(numbers, 0);
                    break;
                case "fill":
                    // Left, top, right, bottom: the distances from the parent's edges.
                    placement.anchorMin = Vector2.Zero;
                    placement.anchorMax = Vector2.One;
                    // fill="10 20 30 40" gives offsetMin (10, 40) and offsetMax (-30, -20).
                    // Numbers left out count as zero here, so "10" insets only the left edge.
                    placement.offsetMin = new Vector2(numbers.ElementAtOrDefault(0), numbers.ElementAtOrDefault(3));
                    placement.offsetMax = new Vector2(-numbers.ElementAtOrDefault(2), -numbers.ElementAtOrDefault(1));
                    break;
                case "scale":
                    placement.scale = Pair(numbers, 0);
                    break;
                case "turn":
                    placement.rotation = numbers[0];
                    break;
            }
        }
    }

    /// <summary>
    /// Later copies built from this XML get the same array, so callers must not change it.
    /// </summary>
    float[] Numbers(XAttribute attribute)
    {
        if (attribute.Annotation<float[]>() is { } known)
            return known;
        var parts = attribute.Value.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var numbers = new float[parts.Length];
        for (var i = 0; i < parts.Length; i++)
            if (!float.TryParse(parts[i], NumberStyles.Float, CultureInfo.InvariantCulture, out numbers[i]))
                throw new ContentException(file, $"{Line(attribute.Parent!)}, {attribute.Name}",
                    $"\"{attribute.Value}\" isn't made of numbers.");
        // An empty attribute counts as a single zero, which keeps numbers[0] and Pair(numbers, 0)
        // within range.
        numbers = numbers.Length > 0 ? numbers : [0];
        attribute.AddAnnotation(numbers);
        return numbers;
    }

    /// <summary>
    /// A lone number serves for both axes: scale="2" gives (2, 2).
    /// </summary>
    static Vector2 Pair(float[] numbers, int from) => new(numbers[from], numbers.Length > from + 1 ? numbers[from + 1] : numbers[from]);

    /// <summary>
    /// The fallback is for an absent attribute only; empty text still goes to FieldFiller. The
    /// lookup answers null because a pair of numbers refers to nothing.
    /// </summary>
    internal static Vector2 ReadPair(string? text, Vector2 fallback, string file)
    {
        if (text == null)
            return fallback;
        return (Vector2)new FieldFiller(file, static (_, _) => null).FromText(typeof(Vector2), text, "size")!;
    }
}
