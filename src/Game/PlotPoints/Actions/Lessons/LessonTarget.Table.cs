/*
 * Describes, by name, each object a lesson can point at: how to find it, when it is ready, and how
 * dim, finger and highlight treat it. A LessonAction gets its entry through Get whenever it reads
 * its target, then calls the entry's delegates with itself as argument. Entries are shared by all
 * steps with the same name, so they hold nothing about a single step. Building the table touches
 * no screen, because lookups sit in delegates that run only when a step asks. Dim reads lifted,
 * hold and isReadyForDim; Highlight reads glow, button and prepareForPress, and releases the hold.
 */
namespace Gildenrow;

// The one table of targets: the street, the HUD, the screens, the dialogs.
public sealed partial record LessonTarget
{
    /// <summary>
    /// Inside this record these names mean the verbs, not the lesson classes Dim and Highlight.
    /// They are flags: scrollsFor and ignoresDim join several with a bar and are tested with
    /// HasFlag.
    /// </summary>
    const LessonVerbs Dim = LessonVerbs.Dim, Finger = LessonVerbs.Finger, Highlight = LessonVerbs.Highlight;

    public static IEnumerable<string> names => All.Keys;

    /// <summary>
    /// An unknown name throws when a step first reads its target, so a misspelt name doesn't pass
    /// for an object that is merely missing.
    /// </summary>
    public static LessonTarget Get(string name) =>
        All.GetValueOrDefault(name) ?? throw new KeyNotFoundException($"Lessons know no {name}.");

    /// <summary>
    /// A step's target name must equal a key exactly, case included, so renaming a key breaks the
    /// steps that use it. A scroll runs only for the verbs in scrollsFor: MapButton scrolls for dim
    /// and finger, but not for highlight. A verb in ignoresDim may use its target under a dim that
    /// hasn't lifted it; otherwise Find reports nothing, unless the dim has lifted something from
    /// its surroundings. When the target is missing, Highlight removes dim and finger and releases
    /// the hold, but with keepsDimWhenMissing it leaves all of them as they are.
    /// </summary>
    static readonly Dictionary<string, LessonTarget> All = new()
    {
        ["MapButton"] = new(FindMapButton)
        {
            isOnTheStreet = true,
            scroll = ScrollMapToButton,
            scrollsFor = Dim | Finger,
            surroundings = FindPanel,
            // Nobody is kept in the dark before a button that is still too dear.
            isReadyForDim = static lesson => FindMapButton(lesson)?.Get<Button>() is not { interactable: false },
            glow = GlowTriggers.Control,
            prepareForPress = KeepCollectBubble,
        },
        ["Business"] = new(FindPanel) { scroll = ScrollMap, scrollsFor = Finger, ignoresDim = Finger, isFingerAlwaysShown = true },
        ["MapCharacter"] = new(FindPerson) { darkensFirst = lesson => lesson.character != null },
        ["RepeaterCollectButton"] = new(lesson => (FindSlot(lesson) as IRepeaterSlot)?.CollectButton?.sceneObject)
        {
            // Darkening first puts the dim up before the target is looked for. Without a character
            // FindSlot finds nothing, and the dim would then stay up with nothing lifted out of
            // it; this way Dim ends without creating one.
            darkensFirst = lesson => lesson.character != null,
            ignoresDim = Finger,
        },
        ["BossFightButton"] = new(_ => map?.goalDisplay?.bossFightButton.sceneObject)
        {
            isOnTheStreet = true,
            ignoresDim = Finger | Highlight,
            glow = GlowTriggers.Control,
        },
        ["GoalDisplay"] = new(lesson => lesson.goal is { } goal ? map?.goalDisplay?.GetGoalDisplayFromData(goal)?.claimButton : null)
        {
            // Ties the steps to the map: IsInSight then also demands that the map is the current
            // screen, and the highlight's wait is given ScreenID.Map in place of the entry's own
            // screen.
            isOnTheStreet = true,
            isReadyForDim = lesson => isMapQuiet && (lesson.goal == null || GoalService.instance.CanClaimGoal(lesson.goal)),
        },
        ["MultiplierButton"] = new(FindMultiplierButton) { isOnTheStreet = true, glow = GlowTriggers.Control },
        ["EventButton"] = new(_ => map?.eventButtonContainer) { isOnTheStreet = true, glow = GlowTriggers.Control },
        ["EventTracker"] = new(_ => tracker is { isActiveAndEnabled: true } shown ? shown.sceneObject : null)
        {
            // Highlight waits for a tap here instead of a press on the target, and Dim lifts the
            // tracker without letting it glow. A tap on the dim invokes the info button's onClick
            // through button below, and the glow goes to that info button alone, not to the whole
            // tracker.
            isForShow = true,
            isReadyForDim = _ => isMapQuiet,
            hold = isHeld => screens.mapScreen?.rewardTrackerDisplay?.ElevateRewardLayer(isHeld),
            glow = GlowTriggers.Control,
            glowing = _ => [tracker?.infoButton?.sceneObject],
            button = _ => tracker?.infoButton,
        },

        ["BottomHudButton"] = new(FindBottomHudButton) { glow = GlowTriggers.Control },
        ["CurrencyBar"] = new(lesson => FindPurses(lesson).First())
        {
            isForShow = true,
            ignoresDim = Highlight,
            lifted = FindPurses,
            glow = GlowTriggers.Control,
            glowing = FindPurses,
        },
        ["SeasonPassButton"] = new(_ => SeasonPassButton.buttonObject) { isReadyForDim = IsOnQuietMap, ignoresDim = Finger },
        ["PlayerProfileButton"] = new(_ => hud?.playerProfileButton?.sceneObject) { ignoresDim = Finger, isFingerAlwaysShown = true },
        ["PromoButton"] = new(FindPromoSlot)
        {
            isOnTheStreet = true,
            isReadyForDim = IsOnQuietMap,
            glow = GlowTriggers.Offer,
            prepareForPress = _ => () => hud?.promoAttractButton?.ShowSlotsForPlotPoint(),
            keepsDimWhenMissing = true,
        },
        ["GlobalPromoButton"] = new(FindGlobalPromoButton)
        {
            isOnTheStreet = true,
            isReadyForDim = IsOnQuietMap,
            glow = GlowTriggers.Control,
            keepsDimWhenMissing = true,
        },

        ["BusinessCard"] = new(lesson => FindRow(lesson)?.sceneObject)
        {
            screen = ScreenID.BusinessUpgrade,
            scroll = row => screens.businessUpgradeScreen?.ScrollToFrame(row),
            scrollsFor = Dim,
            prepareForFinger = lesson =>
                FindRow(lesson)?.GetInChildren<BusinessUpgradePanelItem>(includeInactive: true)?.HideAllStatsButton(),
            button = lesson => FindRow(lesson)?.GetInChildren<RenovateButton>()?.renovateButton,
        },
        ["CharacterCard"] = new(FindCharacterCard)
        {
            screen = ScreenID.Character,
            scroll = card => screens.characterScreen?.ScrollToFrame(card),
            scrollsFor = Dim,
            glow = GlowTriggers.Card,
        },
        ["StoreCard"] = new(FindStoreCard)
        {
            screen = ScreenID.Store,
            scroll = card => screens.storeScreen?.ScrollToFrame(card),
            scrollsFor = Dim | Finger | Highlight,
        },
        ["ScreenCloseButton"] = new(FindCloseButton)
        {
            isReady = lesson => FindScreen(lesson) is { canInteract: true },
            ignoresDim = Finger,
            surroundings = lesson => FindScreen(lesson)?.sceneObject,
            glow = GlowTriggers.CloseButton,
            keepsDimWhenMissing = true,
        },

        ["DialogConfirmButton"] = new(FindConfirmButton)
        {
            isReady = _ => HasOpened<IConfirmPurchaseDialog>(),
            darkensFirst = _ => true,
            needsDimForFinger = true,
            glow = GlowTriggers.DialogButton,
            prepareForPress = lesson => Enable(FindConfirmButton(lesson)),
            keepsDimWhenMissing = true,
        },
        ["EventDialogButton"] = new(FindEventDialogButton)
        {
            isReady = IsEventDialogReady,
            ignoresDim = Finger,
            glow = GlowTriggers.DialogButton,
            prepareForPress = lesson => Enable(FindEventDialogButton(lesson)),
            keepsDimWhenMissing = true,
        },
        ["EndSeasonDialogButton"] = MainButtonOf<EndSeasonDialog>(dialog => dialog.yesButton),
        ["UpgradeBusinessButton"] = MainButtonOf<UpgradeBusinessDialog>(dialog => dialog.upgradeButton.sceneObject),
        ["UpgradeCharacterButton"] = MainButtonOf<UpgradeCharacterCardDialog>(dialog => dialog.upgradeButton.sceneObject),
        ["UpgradeCostumeButton"] = MainButtonOf<UpgradeCostumeDialog>(dialog => dialog.upgradeButton.sceneObject) with
        {
            isReady = _ => Open<UpgradeCostumeDialog>() != null,
            ignoresDim = Finger | Highlight,
            keepsDimWhenMissing = false,
        },
        ["UnlockWithShardsButton"] = new(_ => Open<UnlockReadyDialog>()?.unlockButton.sceneObject)
        {
            darkensFirst = _ => Open<UnlockReadyDialog>() != null,
            secondsBeforeLift = 1,
            ignoresDim = Finger | Highlight,
            prepareForPress = GrantUnlockOnPress,
        },
        ["CostumeCard"] = new(lesson => RequireCostumeCard(lesson)?.sceneObject)
        {
            isReady = _ => Open<UpgradeCharacterCardDialog>() != null,
            isReadyForDim = _ => HasOpened<UpgradeCharacterCardDialog>(),
            lifted = _ => [wardrobe?.sceneObject],
            hold = HoldWardrobe,
            ignoresDim = Highlight,
            glow = GlowTriggers.Card,
            button = lesson => FindCostumeButtons(lesson).asked,
            prepareForPress = DisableOtherCostumeButtons,
        },
        ["CostumeSelector"] = new(FindCostumeSelector) { isReady = _ => Open<UpgradeCharacterCardDialog>() != null, ignoresDim = Finger },
        ["SeasonPassActivateButton"] = new(_ => Open<SeasonPassDialog>()?.ActivateButton)
        {
            hold = isHeld => HighlightSeasonPassActivateButton.SetBobbing(!isHeld),
            isLiftAwaited = false,
            ignoresDim = Finger,
        },
        ["ChallengeGoalRewardDisplay"] = new(FindPassClaimButton)
        {
            darkensFirst = _ => Open<SeasonPassDialog>() != null,
            isLiftAwaited = false,
            ignoresDim = Finger,
            keepsDimWhenMissing = true,
        },
    };

    // With a dim up, finger and highlight take the lifted button or nothing, so they have no dialog to wait for.
    static LessonTarget MainButtonOf<T>(Func<T, SceneObject> button) where T : class =>
        new(_ => Open<T>() is { } dialog ? button(dialog) : null)
        {
            // Without a dim, an open dialog is enough, even if its opening still plays. For a Dim
            // step that means: the dialog opens, darkensFirst puts the dim up, and isReadyForDim
            // holds back the lift until the opening has been played. A finger or highlight that
            // follows finds the dim active and goes on at once; if the dialog has closed by then,
            // its button is null and the highlight leaves the dim alone.
            isReady = _ => DimScreen.IsActive() || Open<T>() != null,
            darkensFirst = _ => true,
            isReadyForDim = _ => HasOpened<T>(),
            keepsDimWhenMissing = true,
        };
}
