/*
 * Holds what the player actions share: the table of object names, the starting and clearing
 * actions, and the short helpers for waiting, finding and tapping. An action passes a key through
 * Ours to get a running object's path, or names a component by its type. Waits are coroutines, so
 * they must be yielded, and their find is then read from AwaitedObj before another wait begins.
 */
using static Gildenrow.Engine.ObjDriver;

namespace Gildenrow;

/// <summary>Pieces of the game, played through the driver. Every public method is an action for a script's `do`.</summary>
public static partial class PlayerActions
{
    /// <summary>What the actions call an object, and what our templates call it.</summary>
    public static readonly IReadOnlyDictionary<string, AuthoredName> Names = new Dictionary<string, AuthoredName>
    {
        ["Claim Button"] = new("GoalItem", "claim"),
        ["OK Button"] = new("GoalClaimedDialog", "GoalClaimedDialog(Clone)/body/paper/claim"),
        ["Buy Button"] = new("MapPanelLeft", "build"),
        ["Continue button"] = new("NewBusinessDialog", "NewBusinessDialog(Clone)/scene/continue"),
        ["Settings Button"] = new("Hud", "settings"),
        ["Fight Button"] = new("GoalPanel", "boss"),
        ["Ok Button"] = new("EndSeasonDialog", "EndSeasonDialog(Clone)/body/paper/yes"),
        ["Yes Button"] = new("FinaleBossWinDialog", "FinaleBossWinDialog(Clone)/claim"),
        ["Tap Area"] = new("FinaleCrateDialog", "FinaleCrateDialog(Clone)/taps"),
        ["ScreenTap"] = new("FinaleBossFightDialog", "FinaleBossFightDialog(Clone)/taps"),
        ["FinaleBossWinDialog(Clone)"] = new("FinaleBossWinDialog", "FinaleBossWinDialog(Clone)"),
        ["SlotBubble"] = new("StoryFrame", "says-"),
        ["Dialog(Clone)"] = new("BasicDialog", "Dialog(Clone)"),
        ["QuantityMax"] = new("MapScreen", "MAX"),
        ["Characters Button"] = new("Hud", "characters"),
        ["Upgrade Button"] = new("UpgradeCharacterCardDialogScroll", "upgrade"),
        ["Automate Button"] = new("BuyAutoCollectDialog", "buy"),
    };

    /// <summary>Goes to the loading screen, as the splash does.</summary>
    public static IEnumerator InitializeGame()
    {
        Scenes.Load(GameScenes.Loading);
        yield return null;
    }

    public static IEnumerator WaitForSceneToBe(string scene) => Helper.WaitForSceneToBe(scene, 30);

    public static IEnumerator ClearScreen()
    {
        // Gives dialogs time to open before the list is taken. It is taken once, so a dialog that
        // opens during the closing stays.
        yield return Pause(3);
        var dialogs = FindObjsWhichContains(By.NAME, Ours("Dialog(Clone)"));
        Log.Info("Number of Dialogues:" + dialogs.Count);
        // Closing one may take others along.
        foreach (var dialog in dialogs.Where(static dialog => dialog.isAlive))
        {
            // Logs the name without its suffix: "GoalClaimedDialog(Clone)" becomes
            // "GoalClaimedDialog".
            Log.Info("CompName:" + dialog.name.Split('(')[0]);
            // Called on DialogBase, not by the dialog's name: several templates share one class.
            CallComponentMethod(dialog, nameof(DialogBase), nameof(DialogBase.Close));
        }
        yield return null;
    }

    public static IEnumerator TapSettingsButton()
    {
        yield return WaitAndTap(Ours("Settings Button"), 30);
        yield return null;
    }

    /// <summary>
    /// A key that isn't in Names throws, so a new object needs its entry first. Keys are
    /// case-sensitive: "OK Button" leads to the goal claimed dialog, "Ok Button" to the end of
    /// season one.
    /// </summary>
    static string Ours(string name) => Names[name].path;
    static WaitSeconds Pause(float seconds) => new(seconds);

    /// <summary>
    /// The type parameter serves only for its name, which has to equal the component's name in the
    /// scene.
    /// </summary>
    static IEnumerator WaitFor<T>(float seconds) => WaitForObject(By.COMPONENT, typeof(T).Name, seconds);
    static SceneObject Find<T>() => FindObject(By.COMPONENT, typeof(T).Name);
    static bool IsThere<T>() => Helper.ObjInScene(By.COMPONENT, typeof(T).Name);

    /// <summary>
    /// The method is called on the dialog's own class, named by T, so T must be the class that the
    /// object carries.
    /// </summary>
    static void PressBack<T>(SceneObject dialog) => CallComponentMethod(dialog, typeof(T).Name, nameof(DialogBase.HandleBackButtonPressed));

    static IEnumerator WaitAndTap(string path, float seconds)
    {
        yield return WaitForObject(By.NAME, path, seconds);
        // Runs only after the wait has finished, so AwaitedObj is the object at this path.
        Tap(AwaitedObj);
    }
}
