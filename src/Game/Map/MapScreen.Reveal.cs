/*
 * Plays the presentation of a new or upgraded character as one routine, of which a new call stops
 * the former. RevealCharacterSequence tells the story first, then reveals the character on the
 * emptied street, and may end with a dialog about a business that is out of season. RevealOnMap
 * scrolls to the character and then picks the upgrade effect by the character's kind. The waits
 * poll shared flags each frame, so whatever raises such a flag must also lower it, which is why
 * the routines do so in finally blocks.
 */
namespace Gildenrow;

// The reveal of a new or upgraded character on the street.
public sealed partial class MapScreen
{
    RoutineHandle? _revealCharacterRoutine;

    public bool inOffSeasonDialog { get; private set; }

    public void ShowCharacterReveal(AbstractCharacterData characterData)
    {
        _revealCharacterRoutine?.Stop();
        // An inactive map starts no routine, so neither the started nor the complete event follows
        // the call.
        if (isActiveAndEnabled)
            _revealCharacterRoutine = StartRoutine(RevealCharacterSequence(characterData));
    }

    IEnumerator RevealCharacterSequence(AbstractCharacterData data)
    {
        var screens = ScreenManager.instance;
        screens.inCharacterRevealSequence = true;
        onMapScreenSequenceStarted?.Invoke();
        try
        {
            yield return new WaitForEndOfFrame();
            var owned = UserData.current?.GetUpgradeableFromData(data.GetAssociatedUpgradeableType(), data) as AbstractCharacter;
            // Comes before the check for the map, so a character without a place on the street
            // still gets the story.
            if (owned != null && data.GetPlotPointSequenceDataForLevel(owned.level) is { } story)
                yield return Until.Called(done => PlotPointDialog.ShowPlotPointSequence(story, null, done));
            // The finally block below runs on this way out too, so listeners still hear that the
            // sequence is complete.
            if (owned == null || !IsMapCharacter(data))
                yield break;
            // Disposed before the off-season dialog, so the street is filled again when that
            // opens.
            using (new EmptiedStreet(this))
                yield return RevealOnMap(data, owned);
            if (owned is Character person && IsHelpingOffSeason(person.characterData!))
                yield return ShowOffSeasonDialog(person);
        }
        finally
        {
            // Undone here and not at the end of the try block, so that an exception can't leave
            // the traveller blocked or the sequence flag raised.
            UnblockAutomatedBusinessTravellerHide();
            RefreshMainPanelAutomatedBusinessTraveller(true);
            inOffSeasonDialog = screens.inCharacterRevealSequence = false;
            onMapScreenSequenceComplete?.Invoke();
        }
    }

    IEnumerator RevealOnMap(AbstractCharacterData data, AbstractCharacter owned)
    {
        while (!canInteract)
            yield return null;
        yield return new WaitForEndOfFrame();
        var person = data as CharacterData;
        // Null for a character that isn't CharacterData, and the main panel's slot is used
        // instead.
        var panel = GetMapPanelForCharacter(person);
        var slot = _mainCharacterPanel?.GetCharacterSlot(data);
        if (_mainCharacterPanel?.IsAutomatedBusinessTravellerData(data) == true)
            _mainCharacterPanel.ShowAutomatedBusinessTraveller(true, false);
        (slot as IRepeaterSlot)?.ForceShowRepeaterTimer();
        // Passes the panels that the character helps. A tap power character, or one that isn't
        // CharacterData, passes an empty list.
        yield return DimMapScreen(person is { businessInfluence: not BusinessInfluence.TapPower } ? _mapBusinessList.GetMapPanelList(person,
            true) : [], true, data);

        // The caller has checked IsMapCharacter, so without a panel the slot is taken to exist.
        ScrollToFrame(panel?.sceneObject ?? slot!.sceneObject);
        // ScrollToFrame switches a delay on and its completion switches it off, so this waits for
        // the scroll and for other delays in the queue.
        while (SequenceService.current is { delaySequence: true })
            yield return null;
        if (panel != null)
            panel.RevealCharacter(person!);
        else
            _mainCharacterPanel!.RevealCharacter(data);
        while (_characterSparkleActive)
            yield return null;

        // Tap power is matched first, because such a character is also a Character and would
        // otherwise fall into the business sparkle.
        yield return owned switch
        {
            Character { characterData.businessInfluence: BusinessInfluence.TapPower } boxer => UpgradeTapPowerSequence(boxer),
            Character worker => SparkleBusinessesSequence(worker),
            _ => UpgradeRepeaterSequence(slot, owned),
        };
    }

    /// <summary>Every business that the character helps shows what it gains.</summary>
    IEnumerator SparkleBusinessesSequence(Character character)
    {
        _businessSparkleSequenceActive = true;
        try
        {
            yield return new WaitForEndOfFrame();
            var helpsAll = character.characterData!.businessInfluence == BusinessInfluence.All;
            foreach (var panel in _mapBusinessList.GetMapPanelList(character.characterData, false))
            {
                ScrollToFrame(panel.sceneObject);
                // For a character that helps all businesses, the sparkles don't wait for each scroll to end.
                while (!helpsAll && SequenceService.current is { delaySequence: true })
                    yield return null;
                panel.HideHudElements(false);
                ShowUpgradeFloatingText(character.GetUpgradePerkTypes(), panel, character, helpsAll ? 2 : 1);
                // Panels take turns even for a character that helps all: the next scroll starts
                // when this panel's text has gone.
                while (isFloatingTextActive)
                    yield return null;
            }
            yield return new WaitSeconds(1);
        }
        finally
        {
            _businessSparkleSequenceActive = false;
        }
    }

    IEnumerator UpgradeTapPowerSequence(Character character)
    {
        if (_mainCharacterPanel?.tapPowerUpgradeTransform is { } place)
            _upgradeFloatingTextContainer?.worldPosition = place.worldPosition;
        yield return new WaitForEndOfFrame();
        yield return Until.Called(done =>
        {
            // If the text is missing or doesn't run, nothing else would call done, and the
            // sequence would wait forever.
            if (_upgradeFloatingText?.Run(character, UpgradePerkType.TapPower, done) != true)
                done();
        });
    }

    static IEnumerator UpgradeRepeaterSequence(MapCharacterSlot? slot, AbstractCharacter repeater)
    {
        // Needs both a slot with a timer and a repeater with its data. Otherwise it logs and ends,
        // and the reveal goes on to its cleanup.
        if (slot is not IRepeaterSlot { RepeaterTimer: { } timer }
            || repeater is not Repeater { abstractCharacterData: RepeaterData data } owned)
        {
            Log.Error($"#MapScreen# character slot for repeaterData: {repeater.GetDisplayName()} is not found");
            yield break;
        }
        // A gain that doesn't apply is null and is dropped by OfType. With both at this level, the
        // reward plays first and the shorter timer after it.
        UpgradePerkType?[] gains =
        [
            RepeaterUtilities.HasNewRewardUpgradePerkAtLevel(data, owned.level) ? UpgradePerkType.Reward : null,
            data.HasUpgradePerkAtLevel(UpgradePerkType.TimerReduction, owned.level) ? UpgradePerkType.TimerReduction : null,
        ];
        foreach (var gain in gains.OfType<UpgradePerkType>())
        {
            timer.PlayPermanentBonus(owned, gain);
            // A timer destroyed during its bonus also ends the wait, since its flag might never
            // change again.
            while (timer is { isAlive: true, permanentDisplayDone: false })
                yield return null;
        }
    }

    /// <summary>
    /// True for a helper of one business who stands in the main panel while that business is
    /// unlocked but has no panel on the current street.
    /// </summary>
    bool IsHelpingOffSeason(CharacterData person) =>
        person is { businessInfluence: BusinessInfluence.One, upgradeBusinessData: { } business }
            && _mainCharacterPanel?.ContainsCharacter(person) == true
        && GetMapPanelItem(business) == null && UserData.current!.IsUnlocked(UpgradeableType.Business, business);

    IEnumerator ShowOffSeasonDialog(Character person)
    {
        // Raised before the dialog is requested. Raised afterwards, it could overwrite a callback
        // that had already run, and the loop below would not end.
        inOffSeasonDialog = true;
        ScreenManager.instance.ShowDialogThen<OffSeasonUpgradeDialog>("OffSeasonUpgradeDialog", dialog => dialog.Setup(person, null),
            () => inOffSeasonDialog = false);
        // The rest of the street's signs are away as long.
        _notificationsPanel?.ShowArrows(false);
        try
        {
            while (inOffSeasonDialog)
                yield return null;
        }
        finally
        {
            _notificationsPanel?.ShowArrows(true);
        }
    }
}
