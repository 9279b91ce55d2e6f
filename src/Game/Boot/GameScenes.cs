namespace Gildenrow;

/// <summary>The scenes of the game by name, each made of one or more templates. Every template is an object of its own.</summary>
public static class GameScenes
{
    public const string First = "SplashScreen", Loading = "Loading", Main = "Gildenrow", Reset = "Reset", Simulator = "Simulator";

    static readonly (string name, string[] templates)[] All =
    [
        (First, ["SplashScreen"]),
        (Loading, ["Loading", "Attribution", "GameController"]),
        (Main, ["Gildenrow"]),
        (Reset, ["Reset"]),
        (Simulator, ["HeadlessGameController", "SimulatorReports", "Simulator"]),
    ];

    public static void Register()
    {
        ThreadUtility.SetUp();
        Machine.showOwnPage = Pages.TryShow;
        foreach (var (name, templates) in All)
            Scenes.Register(name, () => Build(templates));
    }

    static void Build(string[] templates)
    {
        foreach (var name in templates)
        {
            var template = Resources.Load<Template>(name)
                ?? throw new InvalidOperationException($"The scene's template {name} is missing.");
            Screen.Fit(Stage.Create(template));
        }
    }
}
