/*
 * Plays the reveals as routines that show a dialog or send the map into a scene of its own, and
 * wait until that is over. Most Start methods hand their routine to Present, which queues it with
 * SequenceService or plays it at once; StartBusinessUpgrade goes straight to Play. Shared flags
 * such as inCharacterPlotPoint link the routines with what they show: a routine sets one and waits
 * frame by frame until a callback clears it. The same flags make isRevealing true, which keeps
 * stories and welcomes away meanwhile.
 */
namespace Gildenrow;

// The reveal sequences on the street: a new character, a new costume, an upgraded business.
public sealed partial class ScreenManager
{
    internal readonly SwitchStack stagedScenes = new(), clearedStreets = new();
    bool _playsAtOnce;

    /// <summary>The presentations that this starts play beside the queue instead of waiting in it.</summary>
    public void PlayAtOnce(Action start)
    {
        // Put back later rather than set to false, so that a PlayAtOnce within another doesn't end
        // the outer one. Present reads the flag when it is called, so a reveal that start brings
        // about later, from a callback, isn't covered.
        var wasAtOnce = _playsAtOnce;
        _playsAtOnce = true;
        try
        {
            start();
        }
        finally
        {
            _playsAtOnce = wasAtOnce;
        }
    }

    public void StartAbstractCharacterRevealSequence(AbstractCharacterData data, Action? doneCallback = null,
        ConversionResult? conversionAfterReveal = null)
    {
        if (data is CharacterData character)
        {
            // Set now and not when the reveal plays: it may have to wait in the queue, and the
            // street would give the new payouts away before that. The clearing stands first in the
            // sum, so doneCallback runs without the overrides.
            mapScreen?.SetBusinessPayoutOverrides(character);
            doneCallback = (() => mapScreen?.ClearBusinessPayoutOverrides(character)) + doneCallback;
        }
        Present(RevealCharacter(data, conversionAfterReveal), doneCallback);
    }

    public void StartCostumeReveal(CostumeData costumeData, Action? doneCallback = null) =>
        Present(PlayCostumeRevealSequence(costumeData), doneCallback);

    public IEnumerator PlayCostumeRevealSequence(CostumeData costumeData, Action? doneCallback = null)
    {
        yield return Reveal<NewCostumeDialog>("NewCostumeDialog", dialog => dialog.Show(costumeData));
        doneCallback?.Invoke();
    }

    public void StartAvatarReveal(AvatarData avatarData, Action? doneCallback = null) =>
        Present(Reveal<NewAvatarDialog>("NewAvatarDialog", dialog => dialog.Setup(avatarData, true)), doneCallback);

    /// <summary>The HUD holds back what was paid in the avatar's place, until the player collects it.</summary>
    public void StartDuplicateAvatarReward(AvatarCrateItemData avatarCrateData, Action? doneCallback = null)
    {
        var service = UserDataService.instance;
        var heldBack = avatarCrateData.FallbackCredit is CurrencyCrateItemData paid
            ? service.AddCurrencyOffset(paid.GetCurrencyType(), -paid.generatedQuantity) : CurrencyOffset.NO_GROUP_ID;
        Present(Reveal<DuplicateAvatarDialog>("DuplicateAvatarDialog", dialog =>
        {
            dialog.Setup(avatarCrateData, true);
            dialog.onCollect += Release;
        }), Release + doneCallback);

        // Runs on collect and again when the presentation ends, which covers a dialog that closed
        // without a collect. The first run resets heldBack, so the second doesn't clear the same
        // group again.
        void Release()
        {
            service.ClearCurrencyOffset(heldBack);
            heldBack = CurrencyOffset.NO_GROUP_ID;
        }
    }

    public void StartBusinessUpgrade(Business business)
    {
        // The street keeps the old payout until the renovation has played; then the callback
        // resets the override to 0.
        mapScreen?.SetBusinessPayoutOverride(business, business.GetPreviousCardUpgradeLevelPayout());
        Play(RevealRenovation(business), () => mapScreen?.SetBusinessPayoutOverride(business, 0));
    }

    // While the queue is delayed the presentation plays at once: the caller holds the queue for that purpose.
    void Present(IEnumerator presentation, Action? done)
    {
        // The queue gets IsRoomForReveal as the condition for the start. onSequenceEnd stands
        // before done, so the queue hears of the end before the caller goes on.
        if (!_playsAtOnce && SequenceService.current is { delaySequence: false } queue)
            queue.QueueSequence(onSequenceEnd => Play(presentation, onSequenceEnd + done), IsRoomForReveal);
        else
            Play(presentation, done);
    }

    // A task also ends when its routine fails, so that nothing waits for it for ever.
    static void Play(IEnumerator presentation, Action? done)
    {
        var task = TaskManager.CreateTask(presentation);
        // Attached before Start, so that an end in the very first step is heard too.
        task.Finished += _ => done?.Invoke();
        task.Start();
    }

    IEnumerator Reveal<T>(string key, Action<T> show) where T : DialogBase
    {
        using var street = new ClearedStreet();
        yield return ShowAndWait(key, show);
    }

    IEnumerator ShowAndWait<T>(string key, Action<T> show) where T : DialogBase =>
        Until.Called(done => ShowDialogThen<T>(key, show, _ => done()));

    IEnumerator GoTo(ScreenID screen)
    {
        if (currentScreenID != screen)
            ShowScreen(screen);
        while (currentScreenID != screen)
            yield return null;
    }

    IEnumerator RevealCharacter(AbstractCharacterData data, ConversionResult? conversionAfterReveal)
    {
        using var scene = new StagedScene(this, hideHud: true);
        using var street = new ClearedStreet();
        // In these routines RevealOffTheMap alone lifts the block again; on the other path the map
        // plays the reveal.
        mapScreen?.BlockAutomatedBusinessTravellerHide();
        yield return GoTo(ScreenID.Map);

        var character = UserData.current?.GetUpgradeableFromData(data.GetAssociatedUpgradeableType(), data) as AbstractCharacter;
        // Level 1 means newly won: a character at level 3 skips the introduction and goes straight
        // to the reveal.
        if (character is { level: 1 })
            yield return Introduce(data, character);
        if (mapScreen is { } map && map.IsMapCharacter(data))
            map.ShowCharacterReveal(data);
        else
            yield return RevealOffTheMap(data, character);
        // ShowCharacterReveal isn't waited for, so these flags tell when its scene is over.
        // Leaving earlier would end the StagedScene and the ClearedStreet in the middle of it.
        while (inCharacterRevealSequence || inCharacterPlotPoint || inOffSeasonDialog)
            yield return null;
        if (conversionAfterReveal != null)
            yield return ShowAndWait<ConversionDialog>("ConversionDialog", dialog => Fill(dialog, conversionAfterReveal));
    }

    IEnumerator Introduce(AbstractCharacterData data, AbstractCharacter character)
    {
        inNewCharacterPresentation = true;
        // Either the callback given to Setup or the close ends the wait, whichever comes first;
        // the later call finds the flag cleared already.
        ShowDialogThen<NewAbstractCharacterDialog>(data is RepeaterData ? "NewRepeaterCharacterDialog" : "NewCharacterDialog",
            dialog => dialog.Setup(character, NewCharacterSequenceDone), _ => NewCharacterSequenceDone());
        while (inNewCharacterPresentation)
            yield return null;

        if (data.unlockCharacterPlotPoint is not { } story)
            yield break;
        // Set before the story is asked for: its callback clears the flag, and setting it
        // afterwards could undo that and leave the loop waiting.
        inCharacterPlotPoint = true;
        PlotPointDialog.ShowPlotPointSequence(story, null, FinishedCharacterPlotPoint, false);
        while (inCharacterPlotPoint)
            yield return null;
    }

    IEnumerator RevealOffTheMap(AbstractCharacterData data, AbstractCharacter? character)
    {
        mapScreen?.UnblockAutomatedBusinessTravellerHide();
        if (character != null && data.GetPlotPointSequenceDataForLevel(character.level) is { } story)
            yield return Until.Called(done => PlotPointDialog.ShowPlotPointSequence(story, null, done));
        if (character is not Character person || !HasBusiness(person))
            yield break;
        inOffSeasonDialog = true;
        ShowDialogThen<OffSeasonUpgradeDialog>("OffSeasonUpgradeDialog", dialog => dialog.Setup(person, null), OnOffSeasonDialogDone);
        while (inOffSeasonDialog)
            yield return null;
    }

    static bool HasBusiness(Character person) =>
        person.characterData?.upgradeBusinessData is { } business && UserData.current!.IsUnlocked(UpgradeableType.Business, business);

    public void FinishedCharacterPlotPoint() => inCharacterPlotPoint = false;
    public void NewCharacterSequenceDone() => inNewCharacterPresentation = false;
    public void OnOffSeasonDialogDone(DialogBase? dialog) => inOffSeasonDialog = false;

    IEnumerator RevealRenovation(Business business)
    {
        // The comparison with true treats a missing season like a business outside the season:
        // both go to the upgrade screen instead of the street.
        if (SeasonService.current?.currentSeasonData?.IsBusinessActive(business.businessData) != true)
        {
            yield return GoTo(ScreenID.BusinessUpgrade);
            yield return businessUpgradeScreen?.ShowBusinessUpgrade(business);
            yield break;
        }
        using var scene = new StagedScene(this, hideHud: false);
        using var street = new ClearedStreet();
        mapScreen?.upgradedBusiness = business;
        yield return GoTo(ScreenID.Map);
        yield return WatchSparkle(mapScreen?.ShowBusinessUpgrade(business));
    }

    public IEnumerator PlayBusinessBonusSequence(
        Business business, UpgradePerkType upgradePerkType, double multiplier, double oldMultiplier)
    {
        using var scene = new StagedScene(this, hideHud: true);
        using var street = new ClearedStreet();
        inBusinessSparkleSequence = true;
        try
        {
            if (currentScreenID != ScreenID.Map)
                mapScreen?.callGoalReadyOnScreenEnter = false;
            yield return GoTo(ScreenID.Map);
            yield return WatchSparkle(mapScreen?.ShowBusinessBonus(business, upgradePerkType, multiplier, oldMultiplier));
        }
        finally
        {
            // In a finally, since a flag left standing would keep isRevealing true and so hold up
            // stories and welcomes.
            inBusinessSparkleSequence = false;
        }
    }

    IEnumerator WatchSparkle(IEnumerator? sequence)
    {
        if (sequence != null)
            mapScreen!.StartRoutine(sequence);
        // The sequence runs on the map, so its end is read from the map's flag. If the map is
        // gone, the pattern fails and the wait ends.
        while (mapScreen is { businessSparkleSequenceActive: true })
            yield return null;
    }
}
