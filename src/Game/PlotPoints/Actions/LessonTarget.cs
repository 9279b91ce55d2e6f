/*
 * A table from names to ways of finding things on the live game, which LessonAction asks through
 * Get. An entry is a set of functions that search the open screens anew on each use, so no scene
 * object is kept and null means that it isn't there now. Reach uses screen and isReady to wait,
 * then find, then approach. Dim reads lifted, Highlight reads button and onPressed, and both use
 * isForShow and onLifted. The static methods at the end do the searching that is too long for the
 * table.
 */
namespace Gildenrow;

/// <summary>Everything on the live game that a lesson can speak of, and how it is found. Without a place there is none.</summary>
public sealed record LessonTarget(Func<LessonAction, SceneObject?> find)
{
    /// <summary>Has to be shown first.</summary>
    public ScreenID screen { get; init; }
    /// <summary>What else has to be there first.</summary>
    public Func<LessonAction, bool> isReady { get; init; } = _ => true;
    /// <summary>Moves the view there.</summary>
    public Func<SceneObject, RoutineHandle?>? approach { get; init; }
    /// <summary>What is taken out of the dark, where that is more than the thing itself.</summary>
    public Func<LessonAction, IEnumerable<SceneObject?>>? lifted { get; init; }
    /// <summary>What the player presses, where not everything there will do.</summary>
    public Func<LessonAction, Button?>? button { get; init; }
    /// <summary>What the press still lacks.</summary>
    public Action? onPressed { get; init; }
    /// <summary>Told when the dim lifts it, and when its lesson is over.</summary>
    public Action<bool>? onLifted { get; init; }
    /// <summary>Only to be looked at: a tap anywhere goes on.</summary>
    public bool isForShow { get; init; }

    /// <summary>
    /// These are properties so that the functions in the table see the managers of the moment, not
    /// those that existed when the table was built.
    /// </summary>
    static ScreenManager screens => ScreenManager.instance;
    static HudManager? hud => HudManager.instance;
    /// <summary>
    /// Null unless the map is the current screen, so things on the street can't be found behind
    /// another screen.
    /// </summary>
    static MapScreen? map => screens.currentScreenID == ScreenID.Map ? screens.mapScreen : null;
    static SceneObject? dialogs => screens.dialogContainer;

    /// <summary>
    /// Without a map the last part is true, so on another screen only the two sequences of the
    /// screen manager count.
    /// </summary>
    static bool isMapQuiet => screens is { inCharacterRevealSequence: false, inBusinessSparkleSequence: false } && map is not { businessSparkleSequenceActive: true };

    /// <summary>
    /// Built once, with names that must match exactly. MapCharacter tries the upgrade button of a
    /// CharacterData's panel first and falls back on the character's slot. GoalDisplay with a goal
    /// waits until it can be claimed, and without one only until the map is quiet. An entry that
    /// sets no isReady is ready at once, so its find must succeed straight away or the step comes
    /// up empty.
    /// </summary>
    static readonly Dictionary<string, LessonTarget> All = new()
    {
        // The street
        ["MapButton"] = new(FindMapButton),
        ["Business"] = new(lesson => map?.GetMapPanelItem(lesson.business)?.sceneObject) { approach = ScrollMap },
        ["MapCharacter"] = new(lesson => (lesson.character is CharacterData person ? map?.GetMapPanelForCharacter(person)?.upgradeButton.sceneObject : null) ?? FindSlot(lesson)?.sceneObject),
        ["RepeaterCollectButton"] = new(lesson => (FindSlot(lesson) as IRepeaterSlot)?.CollectButton?.sceneObject),
        ["BossFightButton"] = new(_ => map?.goalDisplay?.bossFightButton.sceneObject),
        ["GoalDisplay"] = new(lesson => map?.goalDisplay?.GetGoalDisplayFromData(lesson.goal!)?.claimButton)
        { isReady = lesson => isMapQuiet && (lesson.goal == null || GoalService.instance.CanClaimGoal(lesson.goal)) },
        ["MultiplierButton"] = new(_ => map?.multiplierButton?.sceneObject),
        ["EventButton"] = new(_ => map?.eventButtonContainer),
        ["EventTracker"] = new(_ => map?.rewardTrackerDisplay is { isActiveAndEnabled: true } tracker ? tracker.sceneObject : null)
        {
            // This target is for show but has a button, so a tap anywhere ends the lesson and then
            // clicks infoButton. The reward layer is raised when Dim lifts it and lowered when
            // Highlight has had its tap.
            isReady = _ => isMapQuiet,
            isForShow = true,
            button = _ => map?.rewardTrackerDisplay?.infoButton,
            onLifted = isLifted => map?.rewardTrackerDisplay?.ElevateRewardLayer(isLifted),
        },

        // Above every screen
        ["BottomHudButton"] = new(lesson => lesson.bottomHudButton switch
        {
            BottomHudButtons.BusinessUpgradeScreenButton => hud?.businessScreenButton,
            BottomHudButtons.CharacterUpgradeScreenButton => hud?.characterScreenButton,
            _ => hud?.storeScreenButton,
        }),
        ["CurrencyBar"] = new(lesson => FindPurses(lesson).FirstOrDefault()) { lifted = FindPurses, isForShow = true },
        ["SeasonPassButton"] = new(_ => SeasonPassButton.buttonObject) { isReady = _ => isMapQuiet },
        ["PlayerProfileButton"] = new(_ => hud?.playerProfileButton?.sceneObject),
        ["PromoButton"] = new(_ => hud?.promoAttractButton?.GetPlotPointPromoSlot()?.sceneObject)
        { onPressed = () => hud?.promoAttractButton?.ShowSlotsForPlotPoint() },
        ["GlobalPromoButton"] = new(_ => hud?.globalPromoButton?.container is { activeSelf: true } button ? button : null),

        // Screens
        ["BusinessCard"] = new(FindRow) { screen = ScreenID.BusinessUpgrade, approach = thing => screens.businessUpgradeScreen?.ScrollToFrame(thing), button = lesson => FindRow(lesson)?.GetInChildren<RenovateButton>()?.renovateButton },
        ["CharacterCard"] = new(lesson => lesson.character is { } person ? screens.characterScreen?.GetCardDisplayFromAbstractCharacter(person)?.sceneObject : null)
        { screen = ScreenID.Character, approach = thing => screens.characterScreen?.ScrollToFrame(thing) },
        ["StoreCard"] = new(FindStoreCard) { screen = ScreenID.Store, approach = thing => screens.storeScreen?.ScrollToFrame(thing) },
        ["ScreenCloseButton"] = new(lesson => lesson.screenID switch
        {
            ActionableCloseButtonScreens.BusinessUpgradeScreen => screens.businessUpgradeScreen?.closeButton.sceneObject,
            ActionableCloseButtonScreens.StoreScreen => screens.storeScreen?.closeButton?.sceneObject,
            _ => screens.characterScreen?.closeButton.sceneObject,
        }),

        // Dialogs
        ["DialogConfirmButton"] = new(FindConfirmButton) { isReady = _ => IsOpen<IConfirmPurchaseDialog>() },
        ["EndSeasonDialogButton"] = new(_ => Open<EndSeasonDialog>()?.yesButton) { isReady = _ => IsOpen<EndSeasonDialog>() },
        ["UpgradeBusinessButton"] = new(_ => Open<UpgradeBusinessDialog>()?.upgradeButton.sceneObject) { isReady = _ => IsOpen<UpgradeBusinessDialog>() },
        ["UpgradeCharacterButton"] = new(_ => Open<UpgradeCharacterCardDialog>()?.upgradeButton.sceneObject) { isReady = _ => IsOpen<UpgradeCharacterCardDialog>() },
        ["UpgradeCostumeButton"] = new(_ => Open<UpgradeCostumeDialog>()?.upgradeButton.sceneObject) { isReady = _ => IsOpen<UpgradeCostumeDialog>() },
        ["UnlockWithShardsButton"] = new(_ => Open<UnlockReadyDialog>()?.unlockButton.sceneObject) { isReady = _ => IsOpen<UnlockReadyDialog>(), onPressed = Unlock },
        ["CostumeCard"] = new(FindCostume)
        {
            isReady = _ => IsOpen<UpgradeCharacterCardDialog>(),
            lifted = _ => [Open<UpgradeCharacterCardDialog>()?.GetInChildren<ScrollView>()?.sceneObject],
            button = lesson => lesson.tapTarget == TapTarget.TapCardToEquip ? FindCostumeCard(lesson)?.cardButton : FindCostumeCard(lesson)?.detailsButton,
        },
        ["CostumeSelector"] = new(lesson => lesson.onDetailsButton ? FindCostumeCard(lesson)?.detailsButton.sceneObject : FindCostume(lesson)) { isReady = _ => IsOpen<UpgradeCharacterCardDialog>() },
        ["EventDialogButton"] = new(FindEventDialogButton) { isReady = IsEventDialogReady },
        ["SeasonPassActivateButton"] = new(_ => Open<SeasonPassDialog>()?.ActivateButton)
        { onLifted = isLifted => HighlightSeasonPassActivateButton.SetBobbing(!isLifted) },
        ["ChallengeGoalRewardDisplay"] = new(lesson =>
            Open<SeasonPassDialog>()?.GetGoalRewardDisplay(lesson.index, lesson.rewardSettingType, false)?.ClaimButton),
    };

    /// <summary>
    /// Throws on an unknown name, so a misspelt target fails loudly and isn't mistaken for a thing
    /// that is absent.
    /// </summary>
    public static LessonTarget Get(string name) => All.GetValueOrDefault(name) ?? throw new KeyNotFoundException($"Lessons know no {name}.");

    /// <summary>
    /// Null both when there is no dialog container and when no such dialog is in it.
    /// </summary>
    static T? Open<T>() where T : class => dialogs?.GetInChildren<T>();
    /// <summary>
    /// A dialog that isn't IDuplicatable gives null, and null != false is true, so it is ready as
    /// soon as it is open. One that is IDuplicatable must say so itself.
    /// </summary>
    static bool IsOpen<T>() where T : class => Open<T>() is { } dialog && (dialog as IDuplicatable)?.IsReadyToDuplicate() != false;

    /// <summary>
    /// A business without a panel, or a map that isn't showing, gives null. The last arm serves
    /// CollectBubble.
    /// </summary>
    static SceneObject? FindMapButton(LessonAction lesson) => map?.GetMapPanelItem(lesson.business) is not { } panel ? null : lesson.mapButton switch
    {
        MapButtons.AddCustomerButton => panel.upgradeButton.sceneObject,
        MapButtons.BuyBusinessButton => panel.buyButton.sceneObject,
        MapButtons.AutomateBusinessButton => panel.autoCollectBuyButton?.sceneObject,
        _ => panel.collectButton.sceneObject,
    };

    /// <summary>
    /// The character is checked first, so the map isn't asked about a missing one.
    /// </summary>
    static MapCharacterSlot? FindSlot(LessonAction lesson) => lesson.character is { } person ? map?.GetMapMainCharacterContainerForCharacter(person) : null;

    static RoutineHandle? ScrollMap(SceneObject target)
    {
        map?.ScrollToFrame(target);
        // There is no handle to wait for, so Reach goes on without waiting for the scroll to end.
        return null;
    }

    static IEnumerable<SceneObject?> FindPurses(LessonAction lesson)
    {
        // The order is that of CurrencyBars: SoftCurrencyBar is 1 and takes purses[1]. All is 3,
        // outside the array, so it is handled before the index is used. For All, find takes the
        // first entry, the idle bar, while Dim lifts the three together.
        SceneObject?[] purses = [hud?.idleCurrencyBar?.sceneObject, hud?.softCurrencyBar?.sceneObject, hud?.hardCurrencyBar?.sceneObject];
        return lesson.currencyBar == CurrencyBars.All ? purses : [purses[(int)lesson.currencyBar]];
    }

    /// <summary>
    /// Used twice by BusinessCard: find takes the whole row, and button goes on from it to the
    /// renovate button inside.
    /// </summary>
    static SceneObject? FindRow(LessonAction lesson) => screens.businessUpgradeScreen?.GetBusinessPanelItemFromBusinessData(lesson.business)?.sceneObject;

    /// <summary>
    /// A trunk is found by its crate and gives null without one. The other cards are found by the
    /// lesson's index.
    /// </summary>
    static SceneObject? FindStoreCard(LessonAction lesson) => lesson.storeCardType switch
    {
        StoreCardType.Trunks => lesson.crate is { } crate ? screens.storeScreen?.GetTrunkCard(crate) : null,
        StoreCardType.Liquor => screens.storeScreen?.GetLiquorCard(lesson.index),
        StoreCardType.DazeVodaz => screens.storeScreen?.GetDazeVodazCard(lesson.index),
        _ => screens.storeScreen?.GetTimeSkipCard(lesson.index),
    };

    /// <summary>
    /// The first arm takes whatever dialog there is, even null, unless the lesson asks for
    /// UpgradeBusinessAutomation. In that case only a BuyAutoCollectDialog will do, and its upgrade
    /// button is meant, not its buy button.
    /// </summary>
    static SceneObject? FindConfirmButton(LessonAction lesson) => Open<IConfirmPurchaseDialog>() switch
    {
        var dialog when lesson.confirmDialog != ActionableConfirmDialogs.UpgradeBusinessAutomation => dialog?.buyButtonObject,
        BuyAutoCollectDialog automation => automation.upgradeObject,
        _ => null,
    };

    /// <summary>
    /// Close is served by the last arm. Without an open event dialog all three give null.
    /// </summary>
    static SceneObject? FindEventDialogButton(LessonAction lesson) => lesson.eventDialogButton switch
    {
        ActionableDialogButtons.Confirm => Open<IEventDialog>()?.GetConfirmButton(),
        ActionableDialogButtons.Cancel => Open<IEventDialog>()?.GetCancelButton(),
        _ => Open<IEventDialog>()?.GetCloseButton(),
    };

    // A press while the dialog still opens would come before the lesson listens.
    static bool IsEventDialogReady(LessonAction lesson)
    {
        var isReady = IsOpen<IEventDialog>();
        // This check also changes the button: it stays disabled until the dialog is ready and is
        // enabled by the same call that answers true. It therefore has to be asked repeatedly
        // until then, as the wait in Reach does.
        FindEventDialogButton(lesson)?.Get<Button>()?.interactable = isReady;
        return isReady;
    }

    // The lesson has offered them, so it hands them over.
    static void Unlock()
    {
        // Without shard data in the dialog's reward nothing is awarded, and the dialog stays open.
        if (Open<UnlockReadyDialog>() is not { shardReward.shardData: { } shards } dialog)
            return;
        // The shards were read out by the pattern above, so the award doesn't depend on the dialog
        // after it is closed.
        dialog.Close();
        ServiceLocator.instance.GetService<ShardService>()?.AwardUnlock(shards);
    }

    /// <summary>
    /// Null without a costume or an open character dialog, and nothing is logged, so the button
    /// lookups can use it freely.
    /// </summary>
    static CostumeCardDisplay? FindCostumeCard(LessonAction lesson) => lesson.costume is { } costume ? Open<UpgradeCharacterCardDialog>()?.GetCostumeCard(costume) : null;

    static SceneObject? FindCostume(LessonAction lesson)
    {
        if (FindCostumeCard(lesson) is { } card)
            return card.sceneObject;
        // Logged because find runs after isReady has seen the dialog open, so a missing card
        // points to the lesson's costume. The step then goes on as for anything not found.
        Debug.LogError("Could not find CostumeCardDisplay for CostumeData: " + lesson.costume?.name);
        return null;
    }
}
