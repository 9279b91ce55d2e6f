using System;
using System.Linq;
using System.Numerics;
using System.Xml;
using System.Xml.Linq;

namespace Gildenrow.Engine;

/// <summary>
/// A tree of scene objects with their components, written by people. An object's tag holds its place, its components stand
/// inside it with their fields as attributes, and ids tie them together.
/// </summary>
public sealed class Template : Asset
{
    readonly string _text;
    XElement? _root;

    public Template(string name, string text)
    {
        this.name = name;
        _text = text;
    }

    internal Bundle? home { get; set; }

    XElement root => _root ??= Parse();

    XElement Parse()
    {
        try
        {
            return XElement.Parse(_text, LoadOptions.SetLineInfo);
        }
        catch (XmlException failure)
        {
            throw new ContentException($"{name}.template", $"line {failure.LineNumber}", failure.Message);
        }
    }

    /// <summary>The root's size, without creating it.</summary>
    public Vector2 size => TemplateBuilder.ReadPair(root.Attribute("size")?.Value, new Vector2(100), name);

    /// <summary>The first picture of the template, without creating it.</summary>
    public Sprite? firstSprite =>
        root.DescendantsAndSelf("Image").Select(static image => image.Attribute("sprite")?.Value)
            .FirstOrDefault(static sprite => !string.IsNullOrEmpty(sprite)) is { } found
            ? Bundle.FindAnywhere(home, typeof(Sprite), found) as Sprite
            : null;

    /// <summary>Has a component of that class or interface on its root.</summary>
    public bool Has(Type component) => root.Elements().Any(element => AuthoredTypes.Find(element.Name.LocalName, component) != null);

    internal SceneObject Build(SceneObject? parent, bool withSamples)
    {
        var made = new TemplateBuilder(this, withSamples).Build(root, parent);
        made.name = name + "(Clone)";
        made.Arrive();
        return made;
    }

    internal XElement content => root;
}
