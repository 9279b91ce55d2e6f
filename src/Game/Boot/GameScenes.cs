namespace Gildenrow;

/// <summary>The scenes of the game by name. Each is one template with the scene's name.</summary>
public static class GameScenes
{
    public const string First = "SplashScreen";

    static readonly string[] Names = ["SplashScreen", "Loading", "Gildenrow", "Reset"];

    public static void Register()
    {
        foreach (var name in Names)
            Scenes.Register(name, () => Build(name));
    }

    static void Build(string name)
    {
        var template = Resources.Load<Template>(name) ?? throw new InvalidOperationException($"The scene {name} is missing.");
        Screen.Fit(Stage.Create(template));
    }
}
