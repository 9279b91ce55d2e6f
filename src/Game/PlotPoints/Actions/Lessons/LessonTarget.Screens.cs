/*
 * Looks up the scene objects that lessons point at on the street, the HUD and the full screens.
 * The table hands these methods to its entries, and a LessonAction calls them through its target
 * with itself as argument, so one finder serves many steps and reads what it needs from the step.
 * Null means that the object is missing right now: Find then reports nothing, and IsInSight
 * doesn't hold the step back. The scroll helpers return a routine for Find to wait for, or null to
 * go on at once.
 */
namespace Gildenrow;

// How the table finds what lies on the street, the HUD and the screens.
public sealed partial record LessonTarget
{
    /// <summary>
    /// Read anew on each access, so the static table never keeps a manager, HUD or map beyond its
    /// time.
    /// </summary>
    static ScreenManager screens => ScreenManager.instance;
    static HudManager? hud => HudManager.current;
    static MapScreen? map => screens.GetMapScreen();
    static RewardTrackerDisplay? tracker => map?.rewardTrackerDisplay;

    /// <summary>
    /// Without a manager or a map the patterns fail, so this is false and a dim that asks for quiet
    /// keeps waiting.
    /// </summary>
    static bool isMapQuiet =>
        ScreenManager.current is { inCharacterRevealSequence: false, inBusinessSparkleSequence: false }
        && map is { businessSparkleSequenceActive: false };

    static bool IsOnQuietMap(LessonAction lesson) => screens.currentScreenID == ScreenID.Map && isMapQuiet;

    static SceneObject? FindPanel(LessonAction lesson) => map?.GetMapPanelItem(lesson.business)?.sceneObject;

    /// <summary>
    /// The null panel must stay the first case, as the later ones use the panel unchecked. The last
    /// case takes the collect bubble and whatever has no case of its own.
    /// </summary>
    static SceneObject? FindMapButton(LessonAction lesson) => (map?.GetMapPanelItem(lesson.business), lesson.mapButton) switch
    {
        (null, _) => null,
        (var panel, MapButtons.AddCustomerButton) => panel.upgradeButton.sceneObject,
        (var panel, MapButtons.BuyBusinessButton) => panel.buyButton.sceneObject,
        // Hidden once the business is automated.
        (var panel, MapButtons.AutomateBusinessButton) =>
            panel.autoCollectBuyButton is { sceneObject: { activeSelf: true } button } ? button : null,
        (var panel, _) => panel.collectButton,
    };

    // Who has MAX already isn't sent there, where the next press would take it back.
    static SceneObject? FindMultiplierButton(LessonAction lesson) =>
        lesson.verb == Finger && MultiBuyService.instance.multiBuyState == MultiBuyState.Max ? null : map?.multiplierButton?.sceneObject;

    // The street hides its collect bubbles during a story. This one stays for the steps that follow, until a dim puts it back.
    static Action? KeepCollectBubble(LessonAction lesson)
    {
        // Must run before the press is awaited, which is why it hangs on prepareForPress; other
        // map buttons pass through untouched.
        if (lesson.mapButton == MapButtons.CollectBubble)
            map?.AddPlotPointButton(FindMapButton(lesson));
        // WaitForPress adds this result to the glow's undo, and null adds nothing to it.
        return null;
    }

    static MapCharacterSlot? FindSlot(LessonAction lesson) =>
        lesson.character is { } person ? map?.GetMapMainCharacterContainerForCharacter(person) : null;

    /// <summary>
    /// A CharacterData with a panel on the map is found by the upgrade button of that panel. Other
    /// kinds of character, and one without a panel, fall back to their slot.
    /// </summary>
    static SceneObject? FindPerson(LessonAction lesson) =>
        lesson.character is CharacterData person && map?.GetMapPanelForCharacter(person) is { } panel
            ? panel.upgradeButton.sceneObject
            : FindSlot(lesson)?.sceneObject;

    // The finger rides along with the panel, so nobody waits for the street to arrive.
    static RoutineHandle? ScrollMap(SceneObject panel)
    {
        map?.ScrollToFrame(panel);
        // With null, Find hands over the panel while the map may still be moving.
        return null;
    }

    // What is lifted lies above everything, also above the goals. A panel in full view stays where it is.
    static RoutineHandle? ScrollMapToButton(SceneObject button)
    {
        if (map is not { notificationsPanel: { } window } street || button.GetInParents<MapPanelItem>() is not { } panel)
            return null;
        // Both are world rects, so their edges can be compared although the panel lies deeper in
        // the hierarchy.
        var (view, place) = (window.placement.worldRect, panel.placement.worldRect);
        // Touching edges count as in view: in a window from 100 to 900, a panel from 700 to 900
        // stays, while one from 750 to 950 is scrolled to, and Find waits for that routine.
        return place.yMin >= view.yMin && place.yMax <= view.yMax
            ? null
            : street.StartRoutine(Until.Called(done => street.ScrollToFrame(panel.sceneObject, done)));
    }

    static SceneObject? FindBottomHudButton(LessonAction lesson) => lesson.bottomHudButton switch
    {
        BottomHudButtons.BusinessUpgradeScreenButton => hud?.businessScreenButton,
        BottomHudButtons.CharacterUpgradeScreenButton => hud?.characterScreenButton,
        _ => hud?.storeScreenButton,
    };

    static SceneObject?[] FindPurses(LessonAction lesson)
    {
        // The order must match the numbers of CurrencyBars, which index this array: the value 1
        // picks the soft currency.
        SceneObject?[] purses = [hud?.idleCurrencyBar?.sceneObject, hud?.softCurrencyBar?.sceneObject, hud?.hardCurrencyBar?.sceneObject];
        // All is sorted out before the cast, since it stands for the whole array and not for a
        // place in it.
        return lesson.currencyBar == CurrencyBars.All ? purses : [purses[(int)lesson.currencyBar]];
    }

    static SceneObject? FindPromoSlot(LessonAction lesson) =>
        SeasonPromoController.instance.HasAnActivePromo() ? hud?.promoAttractButton?.GetPlotPointPromoSlot()?.sceneObject : null;

    static SceneObject? FindGlobalPromoButton(LessonAction lesson) =>
        GlobalPromoController.instance.HasAnActivePromo() && hud?.globalPromoButton?.container is { activeSelf: true } shown ? shown : null;

    static BusinessUpgradePanelItemSlot? FindRow(LessonAction lesson) =>
        screens.businessUpgradeScreen?.GetBusinessPanelItemFromBusinessData(lesson.business);

    static SceneObject? FindCharacterCard(LessonAction lesson) =>
        lesson.character is { } person ? screens.characterScreen?.GetCardDisplayFromAbstractCharacter(person)?.sceneObject : null;

    /// <summary>
    /// Trunks are found by crate, the other cards by index, so a trunk step without a crate finds
    /// nothing.
    /// </summary>
    static SceneObject? FindStoreCard(LessonAction lesson) => lesson.storeCardType switch
    {
        StoreCardType.Trunks => lesson.crate is { } crate ? screens.storeScreen?.GetTrunkCard(crate) : null,
        StoreCardType.Liquor => screens.storeScreen?.GetLiquorCard(lesson.index),
        StoreCardType.DazeVodaz => screens.storeScreen?.GetDazeVodazCard(lesson.index),
        _ => screens.storeScreen?.GetTimeSkipCard(lesson.index),
    };

    static ScreenBase? FindScreen(LessonAction lesson) => lesson.screenID switch
    {
        ActionableCloseButtonScreens.BusinessUpgradeScreen => screens.businessUpgradeScreen,
        ActionableCloseButtonScreens.StoreScreen => screens.storeScreen,
        _ => screens.characterScreen,
    };

    /// <summary>
    /// Chosen by the type of the screen found, so a screen that isn't there ends in the last case
    /// as null.
    /// </summary>
    static SceneObject? FindCloseButton(LessonAction lesson) => FindScreen(lesson) switch
    {
        BusinessUpgradeScreen businesses => businesses.closeButton.sceneObject,
        StoreScreen store => store.closeButton?.sceneObject,
        CharacterScreen people => people.closeButton.sceneObject,
        _ => null,
    };
}
