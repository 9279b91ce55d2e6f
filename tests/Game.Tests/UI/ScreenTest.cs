/*
 * Sets up a scene in which a real ScreenManager can run, with small templates in place of full
 * screens and dialogs. The constructor builds the containers, the sequence services and the
 * manager, fills the dialog map and runs the manager's initialisation to its end. Derived tests
 * then use Open to bring up a dialog, PressBack for the escape key and GoOn for a coroutine.
 * Dialog templates are generated from the fields of the dialog classes, while the character and
 * store screens are written out by hand.
 */
using System.Reflection;

namespace Gildenrow.Tests;

/// <summary>The street with its screens: a map, a store, people, and the common dialogs.</summary>
public abstract class ScreenTest : StreetTest
{
    /// <summary>
    /// Open finds a dialog by its lower-case name in a map made from this list, so a new dialog
    /// must be added here or be put into the map by its test.
    /// </summary>
    static readonly Type[] Dialogs =
        [typeof(BasicDialog), typeof(YesNoDialog), typeof(ExitConfirmDialog),
            typeof(HelpDialog), typeof(ActivityIndicatorDialog), typeof(WelcomeBackDialog)];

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
            ("mapScreenTemplate", Screen<MapScreen>()), ("storeScreenTemplate", new AssetReferenceTemplate { asset = Store() }),
            ("characterScreenTemplate", new AssetReferenceTemplate { asset = People() })));
        AddDialogs();
        ClearShelf();
        // The dialog map and the bare shelf are ready before this runs. GoOn also asserts that the
        // initialisation comes to an end.
        GoOn(screens.Initialize());
    }

    // The plain store has no cards to set out.
    void ClearShelf() => progress.storeState.slot1CardData = progress.storeState.slot2CardData = progress.storeState.slot3CardData = null;

    protected override void FillDataManager()
    {
        base.FillDataManager();
        DataManager.instance.uiLocalizationSettings = DataAsset.Create<UILocalizationSettings>();
    }

    static AssetReferenceTemplate Screen<T>() => new() { asset = PlainTemplate.Of(typeof(T)) };

    /// <summary>
    /// Attribute values are ids of objects in the same markup. One object may serve several fields:
    /// "count" carries both the text for the number and the close button.
    /// </summary>
    static Template People() => new(nameof(CharacterScreen), """
        <object id="people">
          <CharacterScreen _list="list" _screenScroller="people" _characterCount="count" _closeButton="count"/>
          <ScrollView content="list"/>
          <object id="list"><CharacterScreenList _characterContainer="list"/></object>
          <object id="count"><Text/><Button/></object>
        </object>
        """);

    /// <summary>
    /// The four card lists share the shelf as their container, and the "text" object fills the
    /// label fields and the close button alike.
    /// </summary>
    static Template Store() => new(nameof(StoreScreen), """
        <object id="store">
          <StoreScreen _storeCardList="cards" _storeTimeSkipList="skips" _storeLiquorList="cider"
              _storeDazeVodazList="coins" _screenScroller="store"
            _cardTimerText="text" _buySoftCurrencyPanelTitle="text" _closeButton="text" _refreshCardsNotification="text"/>
          <ScrollView content="shelf"/>
          <object id="shelf"><StoreShelf/></object>
          <object id="text"><Text/><Button/></object>
          <object id="cards"><StoreCardList _cardContainer="shelf"/></object>
          <object id="skips"><TimeSkipList _timeSkipCardContainer="shelf"/></object>
          <object id="cider"><StoreSoftCurrencyList _softCurrencyCardContainer="shelf"/></object>
          <object id="coins"><StoreHardCurrencyList _hardCurrencyCardContainer="shelf"/></object>
        </object>
        """);

    // The screen manager lets go of a dialog's template when it closes.
    protected void AddDialogs() => Authored.With(DataManager.instance, ("_dialogTemplateMap",
        Dialogs.ToDictionary(type => type.Name.ToLowerInvariant(), type => new AssetReferenceTemplate { asset = Plain(type) })));

    /// <summary>The dialog with everything that it needs, each in an object of its own.</summary>
    static Template Plain(Type dialog)
    {
        AuthoredTypes.Include(typeof(DataManager).Assembly);
        var (fields, parts) = ("", "");
        // Private fields of a base class are not returned for a derived type, so the walk looks at
        // one level at a time and stops at DialogBase, from which the dialog must derive. A Text
        // field named _redButtonText, for example, yields an attribute of that name and an object
        // with that id holding a Text.
        for (var type = dialog; type != typeof(DialogBase); type = type!.BaseType)
            foreach (var field in type!.GetFields(BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.DeclaredOnly).Where(field =>
                typeof(Component).IsAssignableFrom(field.FieldType)))
            {
                fields += $" {field.Name}=\"{field.Name}\"";
                parts += $"<object id=\"{field.Name}\"><{field.FieldType.Name}/></object>";
            }
        return new Template(dialog.Name, $"<object><{dialog.Name}{fields}/>{parts}</object>");
    }

    /// <summary>
    /// Runs the routine for at most 100 frames and fails if it has not ended by then, so a stuck
    /// routine cannot hang the tests.
    /// </summary>
    protected void GoOn(IEnumerator routine)
    {
        var handle = TaskManager.CreateTask(routine).Start();
        for (var frame = 0; frame < 100 && handle.isRunning; frame++)
            Step();
        Assert.False(handle.isRunning);
    }

    /// <summary>
    /// Returns null, in spite of its type, when the dialog was refused or has not loaded within
    /// three frames; the layer test relies on this. Without a key, the name of the type is used.
    /// </summary>
    protected T Open<T>(string? key = null, bool showOverlay = true, int layer = -1) where T : DialogBase
    {
        T? opened = null;
        screens.ShowDialogAsync<T>(key ?? typeof(T).Name, showOverlay, false, dialog => opened = dialog, layer);
        Step(frames: 3);
        return opened!;
    }

    /// <summary>
    /// The press takes effect in the frame that follows, so the step belongs to it.
    /// </summary>
    protected void PressBack()
    {
        Input.Press(Key.Escape);
        Step();
    }
}
