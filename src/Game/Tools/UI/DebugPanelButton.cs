namespace Gildenrow;

/// <summary>A button in the debug screen's row. It shows its panel, or leaves the debug screen for a screen of the game.</summary>
public sealed class DebugPanelButton : Component
{
    const string PlainStyle = "button-paper", ChosenStyle = "button-gold";

    Template? _panel;
    ScreenID _screen;
    bool _needsGame = true;

    public static bool isGameLoaded => BaseGameController.current is { isInitialized: true, isMainSceneFinishLoading: true };

    // Buttons that change the screen need a quiet street: a story or dialog above it would lose its target.
    bool isGameReady => isGameLoaded && (_panel != null || GameController.IsInNeutralGameplayState());

    public void HandlePressed()
    {
        var screen = GetInParents<DebugScreen>()!;
        if (_needsGame && !isGameReady)
        {
            screen.WarnOfBusyGame();
        }
        else if (_panel == null)
        {
            screen.Close();
            ScreenManager.instance.ShowScreen(_screen);
        }
        else
        {
            screen.ShowPanel(_panel);
            foreach (var button in sceneObject.parent!.GetAllInChildren<DebugPanelButton>())
                button.Get<Box>()!.style = button == this ? ChosenStyle : PlainStyle;
        }
    }
}
