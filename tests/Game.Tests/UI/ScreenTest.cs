namespace Gildenrow.Tests;

/// <summary>The street with its screens: a map, a store, people, and two dialogs that can be opened by name.</summary>
public abstract class ScreenTest : StreetTest
{
    protected readonly ScreenManager screens;
    protected readonly SequenceService queue;
    protected readonly SceneObject overlay, container, effects;

    protected ScreenTest()
    {
        var services = new SceneObject("Presentations");
        queue = services.Add<SequenceService>();
        services.Add<SafeForDialogSequenceService>();
        container = new SceneObject("dialogs");
        effects = new SceneObject("effects");
        overlay = new SceneObject("overlay", container, active: false);
        overlay.Add<DialogOverlay>();
        screens = new SceneObject("screens").Add<ScreenManager>(made => Authored.With(made,
            ("dialogContainer", container), ("effectsContainer", effects), ("overlay", overlay.Add<Box>()),
            ("mapScreenTemplate", Screen<MapScreen>()), ("storeScreenTemplate", Screen<StoreScreen>()), ("characterScreenTemplate", Screen<CharacterScreen>())));
        AddDialogs();
        GoOn(screens.Initialize());
    }

    static AssetReferenceTemplate Screen<T>() => new() { asset = new Template(typeof(T).Name, $"<object><{typeof(T).Name}/></object>") };

    // The screen manager lets go of a dialog's template when it closes.
    protected void AddDialogs(params string[] more)
    {
        AuthoredTypes.Include(typeof(DataManager).Assembly);
        Authored.With(DataManager.instance, ("_dialogTemplateMap", more.Concat(["BasicDialog", "YesNoDialog", "ExitConfirmDialog"])
            .ToDictionary(name => name.ToLowerInvariant(), name => new AssetReferenceTemplate { asset = new Template(name, $"<object><{name}/></object>") })));
    }

    protected void GoOn(IEnumerator routine)
    {
        var handle = TaskManager.CreateTask(routine).Start();
        for (var frame = 0; frame < 100 && handle.isRunning; frame++)
            Step();
        Assert.False(handle.isRunning);
    }

    protected T Open<T>(string? key = null, bool showOverlay = true, int layer = -1) where T : DialogBase
    {
        T? opened = null;
        screens.ShowDialogAsync<T>(key ?? typeof(T).Name, showOverlay, false, dialog => opened = dialog, layer);
        Step(frames: 3);
        return opened!;
    }

    protected void PressBack()
    {
        Input.Press(Key.Escape);
        Step();
    }
}
