namespace Gildenrow;

/// <summary>The templates of the debug tools. Their bundle lies apart from the game's, and is opened at its first use.</summary>
public static class DebugBundle
{
    public const string Name = "debug", FileName = Name + ".bundle";

    public static bool isOpen => opened != null;

    static Bundle? opened => Bundle.open.FirstOrDefault(static bundle => bundle.name == Name);

    public static Bundle? Open() => opened ?? Bundle.Open(System.IO.Path.Combine(Machine.contentFolder, FileName));

    /// <summary>Closes the bundle; objects that were made from it live on.</summary>
    public static void Close() => opened?.Close(destroyLoaded: false);

    public static Template Load(string template) =>
        Open()?.Load<Template>(template) ?? throw new InvalidOperationException($"{FileName} has no template {template}.");

    /// <summary>Makes a template that covers the canvas and outlives scene loads.</summary>
    public static T Show<T>(string template) where T : Component
    {
        var made = Stage.Create<T>(Load(template));
        Screen.Fit(made.sceneObject);
        made.sceneObject.KeepAcrossScenes();
        return made;
    }
}
